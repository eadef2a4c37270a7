using System.Globalization;
using System.Text;

namespace Pawstead.Game;

/// <summary>Writes whole numbers in Korean words.</summary>
public static class ChangeNK
{
    const string Digits = "영일이삼사오육칠팔구", Units = " 십백천", Groups = " 만억조경";

    /// <summary>As one says it: 1201000 is 백이십만천. Nothing for 0.</summary>
    public static string Number2Hangle(ulong lngNumber)
    {
        var text = lngNumber.ToString(CultureInfo.InvariantCulture);
        var words = new StringBuilder();
        var groupHasDigit = false;
        for (var i = 0; i < text.Length; i++)
        {
            var (group, place) = Math.DivRem(text.Length - 1 - i, 4);
            var digit = text[i] - '0';
            // One hundred is just a hundred, but one ten thousand has its one.
            if (digit > 1 || digit == 1 && place == 0)
                words.Append(Digits[digit]);
            if (digit > 0 && place > 0)
                words.Append(Units[place]);
            groupHasDigit |= digit > 0;
            if (place > 0)
                continue;
            if (groupHasDigit && group > 0)
                words.Append(Groups[group]);
            groupHasDigit = false;
        }
        return words.ToString();
    }
}
