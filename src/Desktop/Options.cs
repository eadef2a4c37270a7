using System.Globalization;
using Pawstead.Game;
using Pawstead.Scenarios;
using Pawstead.Server;

namespace Pawstead.Desktop;

/// <summary>What was asked for on the command line.</summary>
sealed class Options
{
    public const string Help = """
        Pawstead

          --scenario NAME    another place or a staged scene; a wrong name lists them all
          --profile NAME     its own settings, for a second player on this machine
          --server HOST      play on another machine, or HOST:PORT
          --port NUMBER      the server of this machine listens there (7420)
          --open             other machines may join this game's server
          --shot FILE        save a picture and quit
          --after SECONDS    when the picture is taken, by the game's clock (1); 2,5,8 saves three, with these numbers in their names
          --skip SECONDS     so much of the game passes at once, before anything is shown
          --language CODE    ko, ja or en; else the language of the system
          --hour H           the sky stays at this hour, from 0 to 24
          --size WxH         size of the window (1280x720, more on a dense display)
          --look X,Y,Z,X,Y,Z the camera stands at the first place and looks at the second
          --sheet ANIMAL     an animal many times: wolf stands, wolf@6 runs at 6 m/s, wolf:Howl shows that state, wolf/1 has its second coat
          --stage FILE       a picture of several animals; how such a text is written stands at Picture_Stage
          --album FOLDER     a picture of every screen and window, in both languages and two sizes
          --only WORDS       of the album only what begins so, as in user,guild
          --frames N         draw that many pictures, tell how long they took and quit
          --tell             write which buttons can be clicked, and where, whenever that changes
          --headless         no window: the world lives on its own until the program is ended
          --help             this text
        """;

    public string Scenario { get; private set; } = Travel.Beginning;
    public string Profile { get; private set; } = "default";
    public string? Shot { get; private set; }
    public float[] After { get; private set; } = [1];
    public float Skip { get; private set; }
    public Language? Language { get; private set; }
    public float? Hour { get; private set; }
    public (Vector3 From, Vector3 At)? Look { get; private set; }
    public string? Sheet { get; private set; }
    public string? Stage { get; private set; }
    public string? Album { get; private set; }
    public string Only { get; private set; } = "";
    public int? Frames { get; private set; }
    public bool Tells { get; private set; }
    public bool WantsHelp { get; private set; }

    /// <summary>None for what suits the display.</summary>
    public (int Width, int Height)? Size { get; private set; }

    /// <summary>None for this machine.</summary>
    public string? Server { get; private set; }
    public int Port { get; private set; } = PawsteadServer.UsualPort;
    public bool IsOpen { get; private set; }
    public bool IsHeadless { get; private set; }

    /// <exception cref="FormatException">The text names the fault.</exception>
    public static Options Read(ReadOnlySpan<string> words)
    {
        var options = new Options();
        for (var i = 0; i < words.Length; i++)
        {
            var name = words[i];
            if (name is "--help" or "--open" or "--tell" or "--headless")
            {
                options.IsHeadless |= name == "--headless";
                options.WantsHelp |= name == "--help";
                options.IsOpen |= name == "--open";
                options.Tells |= name == "--tell";
                continue;
            }
            var value = i + 1 < words.Length
                ? words[++i] : throw new FormatException($"{name} needs a value, or is no option. See --help.");
            options.Take(name, value);
        }
        return options;
    }

    void Take(string name, string value)
    {
        switch (name)
        {
            case "--scenario": Scenario = value; break;
            case "--profile":
                // It becomes the name of a folder.
                Profile = value.Length <= 40 && value.All(letter => char.IsLetterOrDigit(letter) || letter is '-' or '_')
                    ? value : throw new FormatException($"--profile {value}: only letters, digits, - and _ make a profile's name.");
                break;
            case "--server":
                var colon = value.LastIndexOf(':');
                Server = colon < 0 ? value : value[..colon];
                if (colon >= 0)
                    Port = (int)Number(name, value[(colon + 1)..], 1, 65535);
                break;
            case "--port": Port = (int)Number(name, value, 1, 65535); break;
            case "--shot": Shot = value; break;
            case "--after": After = [.. Numbers(name, value, value.Count(',') + 1, 0, 3600).Order()]; break;
            case "--skip": Skip = Number(name, value, 0, 3600); break;
            case "--language":
                Language = value is "ko" or "ja" or "en" ? SystemLanguage.Of(value)
                    : throw new FormatException($"--language {value}: the languages are ko, ja and en.");
                break;
            case "--frames": Frames = (int)Number(name, value, 1, 100000); break;
            case "--hour": Hour = Number(name, value, 0, 24); break;
            case "--size":
                var sides = Numbers(name, value.Replace('x', ','), 2, 64, 8192);
                Size = ((int)sides[0], (int)sides[1]);
                break;
            case "--look":
                var places = Numbers(name, value, 6, -10000, 10000);
                Look = (new(places[0], places[1], places[2]), new(places[3], places[4], places[5]));
                break;
            case "--album": (Album, Scenario) = (value, Travel.Terms); break;
            case "--only": Only = value; break;
            case "--sheet": (Sheet, Scenario) = (value, nameof(Creature_Sheet)); break;
            case "--stage": (Stage, Scenario) = (value, nameof(Picture_Stage)); break;
            default: throw new FormatException($"There is no option {name}. See --help.");
        }
    }

    static float Number(string name, string value, float least, float most) => Numbers(name, value, 1, least, most)[0];

    static float[] Numbers(string name, string value, int count, float least, float most)
    {
        var texts = value.Split(',');
        var numbers = new float[count];
        if (texts.Length != count)
            throw new FormatException($"{name} {value}: {count} numbers are needed.");
        for (var i = 0; i < count; i++)
            if (!float.TryParse(texts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i])
                || !(numbers[i] >= least && numbers[i] <= most))
                throw new FormatException($"{name} {value}: \"{texts[i]}\" is no number from {least} to {most}.");
        return numbers;
    }
}
