/*
 * Turns the command line into an immutable record. Read takes the arguments in pairs of name and
 * value, and each pair replaces the record with a changed copy. When an option is repeated the
 * last one counts, while switches with different names add up. Anything that fits no pair or case
 * ends in a FormatException.
 */
using System.Globalization;
using Zarn.League;

namespace Zarn.Desktop;

/// <summary>The options from the program's command line.</summary>
internal sealed record Options
{
    /// <summary>The text for <c>--help</c>. The script <c>play</c> prints the same file before anything is built.</summary>
    public static string Help => File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "help.txt"));

    public Uri? League { get; init; }
    public string? Data { get; init; }
    public string? Picture { get; init; }
    /// <summary>
    /// Program replaces Data here once the folder for the game's data is settled.
    /// </summary>
    public LeagueOptions Box { get; init; } = new() { Data = "" };

    /// <exception cref="FormatException">An option is unknown or makes no sense.</exception>
    public static Options Read(ReadOnlySpan<string> arguments)
    {
        Options options = new();
        Dictionary<string, bool> switches = [];
        for (; arguments.Length > 0; arguments = arguments[2..])
        {
            string name = arguments[0];
            // Also guarantees two elements for the slice in the loop's header. A lone --seed at
            // the end fails here.
            string value = arguments is [_, { Length: > 0 } given, ..] ? given : throw Wrong($"{name} is unknown or lacks its value.");
            // A value that fails its guard falls through to the last case. Enum.TryParse accepts
            // any number that fits, hence IsDefined for --pace. Each --switch copies the
            // dictionary, so records made earlier keep theirs.
            options = name switch
            {
                "--league" when Uri.TryCreate(value, UriKind.Absolute, out Uri? league) && league.Scheme is "http" or "https" =>
                    league.Scheme == "https" || league.IsLoopback
                        ? options with { League = league }
                        : throw new FormatException($"A league on another machine needs https, unlike {value}"),
                "--data" => options with { Data = Path.GetFullPath(value) },
                "--picture" => options with { Picture = Path.GetFullPath(value) },
                "--pace" when Enum.TryParse(value, ignoreCase: true, out Pace pace) && Enum.IsDefined(pace) => options with { Box = options.Box with { Pace = pace } },
                "--seed" when int.TryParse(value, CultureInfo.InvariantCulture, out int seed) => options with { Box = options.Box with { Seed = seed } },
                "--switch" when value.Split('=') is [var which, var state] && bool.TryParse(state, out bool on) =>
                    options with { Box = options.Box with { Switches = switches = new(switches) { [which] = on } } },
                _ => throw Wrong($"{name} {value} makes no sense."),
            };
        }
        return options;
    }

    private static FormatException Wrong(string trouble) => new($"{trouble} --help lists what there is.");
}
