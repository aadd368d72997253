/*
 * Turns the command line into one unchangeable record, which the launcher reads to choose between
 * a window, a sample and a run by hand. Read starts from the defaults and replaces the record with
 * a changed copy for each argument, so a later one overrides an earlier one. Whatever it cannot
 * use ends in a FormatException, whose message the launcher prints above Usage.
 */
using System.Globalization;
using Tavro.Core;
using Tavro.DevTools;

namespace Tavro.Desktop;

/// <summary>What the command line asks for.</summary>
sealed record Options
{
    /// <summary>
    /// Nothing ties this text to the code: a new option needs a line here and a case in Read, and
    /// the defaults named here are set again in the properties below.
    /// </summary>
    public const string Usage = """
        Tavro
          --data DIR        where saves lie
          --size 1280x720   the size of the window or the picture
          --help            tells this
        For those who make the game:
          --show NAME       opens a window (UI/Name), a battle (Battle/1-5), an enemy, effect or map; "gallery" shows what there is
          --hero 0          the sample player's class,
          --level 35        level,
          --branch 0        way through the skill tree and
          --language German
          --boxes           outlines bodies and hit boxes
          --shot FILE.png   writes a picture and ends
          --after SECONDS   how long the world has run by then: 2 for a picture, else 0
          --strip FILE.png  writes a row of pictures, to judge motion on paper
          --frames 12       how many, and
          --every SECONDS   how far apart
          --drive SCRIPT    plays the input of a text file and ends; its pictures go beside --shot's name
        """;

    /// <summary>
    /// If null, the launcher takes a temporary folder for --show and for runs by hand, else the
    /// player's usual one.
    /// </summary>
    public string? Data { get; init; }
    public string? Show { get; init; }
    public int Width { get; init; } = 1280;
    public int Height { get; init; } = 720;

    /// <summary>Nobody has asked for another size, so the window may be smaller where the screen is.</summary>
    public bool HasUsualSize { get; init; } = true;

    public string? Shot { get; init; }
    /// <summary>
    /// Null means not asked for, which differs from a given 0.
    /// </summary>
    public double? After { get; init; }
    public string? Strip { get; init; }
    public int Frames { get; init; } = 12;
    /// <summary>
    /// With the defaults, twelve pictures have eleven gaps and so span .55 seconds.
    /// </summary>
    public double Every { get; init; } = .05;
    public string? Drive { get; init; }
    public SamplePlayer Player { get; init; } = new();
    public bool Boxes { get; init; }
    public bool Help { get; init; }

    /// <summary>No window opens: the world is stepped as fast as it goes.</summary>
    public bool ByHand => (Drive ?? Shot ?? Strip) is not null;

    /// <summary>Throws a <see cref="FormatException"/> that says what is wrong.</summary>
    public static Options Read(string[] arguments)
    {
        var options = new Options();
        for (var i = 0; i < arguments.Length; i++)
        {
            var name = arguments[i];
            // Returns at once: later arguments are not read and the size is not checked, but a
            // mistake before it has already thrown.
            if (name is "--help" or "-h" or "/?") return options with { Help = true };
            if (name == "--boxes")
            {
                // The only option besides help without a value, so it must leave the loop's round
                // before the next argument is taken as one.
                options = options with { Boxes = true };
                continue;
            }
            var value = ++i < arguments.Length && arguments[i] != "" ? arguments[i] : throw new FormatException($"{name} needs a value.");
            // Numbers out of range are mostly drawn in rather than refused: --frames 0 becomes 1,
            // and 500 becomes 100. Where a condition after "when" fails, as with an unsupported
            // language or a size without its x, the last case reports it as not understood.
            options = name switch
            {
                "--data" => options with { Data = value },
                "--strip" => options with { Strip = value },
                "--frames" => options with { Frames = (int)Math.Clamp(Number(name, value), 1, 100) },
                "--every" => options with { Every = Number(name, value) },
                "--drive" => File.Exists(value) ? options with { Drive = value } : throw new FormatException($"There is no script '{value}'."),
                "--show" => options with { Show = value },
                "--hero" => options with { Player = options.Player with { Hero = (int)Math.Min(Number(name, value), UtilityGame.MAX_HERO_ID) } },
                "--level" => options with { Player = options.Player with { Level = (int)Math.Clamp(Number(name, value), 1, UtilityGame.MAX_HERO_LEVEL + 1) } },
                "--branch" => options with { Player = options.Player with { Branch = (int)Number(name, value) } },
                "--language" when Enum.TryParse<LanguageType>(value, true, out var language) && LanguageManager.CheckSupport(language) =>
                    options with { Player = options.Player with { Language = language } },
                "--shot" => options with { Shot = value },
                "--after" => options with { After = Number(name, value) },
                "--size" when value.Split('x') is [var width, var height] =>
                    options with { Width = (int)Number(name, width), Height = (int)Number(name, height), HasUsualSize = false },
                _ => throw new FormatException($"'{name} {value}' is not understood."),
            };
        }
        // Checked once at the end, on the final size. Number lets 0 through, so 0x720 is refused
        // only here.
        return options.Width is > 0 and <= 16384 && options.Height is > 0 and <= 16384 ? options
            : throw new FormatException($"No picture is {options.Width} by {options.Height} pixels large.");
    }

    /// <summary>
    /// Reads the same under every system language: .5 and 1e3 are numbers, while 0,5 is refused.
    /// Negative values and NaN fail the comparison, so callers need to limit only the upper end, or
    /// a lower one above 0.
    /// </summary>
    static double Number(string name, string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && number >= 0 ? number
            : throw new FormatException($"{name} takes a number, not '{text}'.");
}
