using System.Globalization;
using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The letters that other players have written. Whoever looks at them has read them.</summary>
public sealed class Message_Manager : Window
{
    const int Fields = 3;

    Group page = null!;

    protected override void Lay_Out()
    {
        Open_Board(Icon.Letter, Texts.Letters, 700, 520);
        page = Page();
        Wait_For(UserManager.In(World).GetMail(World.Record.USER_NAME), Callback_Mail);
    }

    void Callback_Mail(Reply reply)
    {
        World.Find<UserInfo_Manager>()?.SetActive_Message(false);
        World.Find<Panel_User_Info>()?.Show_Letters(0);
        var mails = reply.Records(Fields, counted: true).ToList();
        if (mails.Count == 0)
        {
            page.Empty(Icon.Letter, reply.Is_Lost ? Texts.NotRead : Texts.NoLetters, Texts.HowLetters);
            return;
        }
        var list = page.List().Named("letters");
        foreach (var mail in mails)
            Lay_Out_Mail(list, mail[0], mail[1], mail[2]);
    }

    /// <summary>As high as what is written.</summary>
    void Lay_Out_Mail(Element list, string name, string time, string message)
    {
        var row = list.Tile().InRow(12).Padded(12, 10);
        row.Face_Of(Portraits, 42)(name);
        var words = row.Column(2).Grow();
        var heading = words.Row();
        heading.Text(name, bold: true).Grow().Named("name").OneLine = true;
        heading.Caption(Moment(time)).Named("time");
        words.Text(message).Named("message").Size = 15;
        row.Tool(Icon.Letter, Texts.Answer).Named("answer").Click = () => Letter.Write(World, name);
    }

    /// <summary>
    /// Today the hour, before that the day, as the player's clock has them. What no program of ours wrote stays as it is.
    /// </summary>
    string Moment(string sent)
    {
        if (!DateTime.TryParse(sent, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal,
            out var at))
            return sent;
        var calendar = World.Application.Calendar;
        var (here, now) = (TimeZoneInfo.ConvertTimeFromUtc(at, calendar.LocalTimeZone), calendar.GetLocalNow().DateTime);
        return here.Date == now.Date ? $"{here:HH:mm}" : $"{here:yyyy-MM-dd}";
    }
}
