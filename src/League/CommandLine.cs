/*
 * Turns the arguments into LeagueOptions. Read walks through them from the left, takes one or two
 * at a time and replaces the options with a changed copy at each step. What makes no sense ends in
 * a FormatException whose text names the option; the one rule that spans two options is checked
 * after the loop.
 */
using System.Globalization;
using Zarn.League.Parameters;

namespace Zarn.League;

/// <summary>Reads the options of a league that runs alone.</summary>
internal static class CommandLine
{
    /// <summary>
    /// The defaults are repeated here by hand. Read takes the address from
    /// LeagueOptions.UsualAddress and sets "league" itself, so a change there needs one here.
    /// </summary>
    public const string Help = """
        Starts a league for the game.

          --listen URL           http://127.0.0.1:7717 unless told otherwise. Players must reach it directly:
                                 limits count for each address, and behind a proxy all share one
          --certificate FILE     PKCS#12, needed for an https address
          --data DIR             where everything is kept; "league" unless told otherwise
          --pace PACE            lively (default), test or real
          --seed NUMBER          which seasons are played
          --switch NAME=BOOL     sets a feature switch; once for each
          --maintenance TIME     closes the league for work on it from that moment of league time on
          --min-version VERSION  turns older versions of the game away
          --tools                opens the back office's writing side
        """;

    /// <summary>
    /// A time without a zone counts as UTC and one with a zone is converted: 12:00+02:00 becomes
    /// 10:00.
    /// </summary>
    private const DateTimeStyles Utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;

    /// <exception cref="FormatException">An option is unknown or makes no sense.</exception>
    public static LeagueOptions Read(ReadOnlySpan<string> arguments)
    {
        var options = new LeagueOptions { Data = "league", Listen = LeagueOptions.UsualAddress };
        Dictionary<string, bool> switches = [];
        while (arguments.Length > 0)
        {
            string name = arguments[0];
            // Handled before the value is read, because it has none and would swallow the next
            // option.
            if (name == "--tools")
            {
                options = options with { Tools = true };
                arguments = arguments[1..];
                continue;
            }
            // An option at the end without a value stops here, so the slice below has two elements
            // to drop.
            string value = arguments.Length > 1 ? arguments[1] : throw new FormatException($"{name} is unknown or lacks its value");
            arguments = arguments[2..];
            // Where a "when" fails, the option falls through to the last arm and is reported as
            // Wrong. An address with a path fails that way, as does a switch with an unknown name
            // or two equals signs. A repeated option replaces the earlier one, but switches add up
            // by name. IsDefined is needed for the pace, because TryParse alone accepts any
            // number.
            options = name switch
            {
                "--listen" when Uri.TryCreate(value, UriKind.Absolute, out Uri? url) && url is { Scheme: "http" or "https", PathAndQuery: "/" } =>
                    options with { Listen = value },
                "--certificate" => options with { Certificate = value },
                "--data" => options with { Data = value },
                "--pace" => options with { Pace = Enum.TryParse(value, true, out Pace pace) && Enum.IsDefined(pace) ? pace : throw Wrong(name, value) },
                "--seed" => options with { Seed = int.TryParse(value, CultureInfo.InvariantCulture, out int seed) ? seed : throw Wrong(name, value) },
                "--switch" when value.Split('=') is [var which, var state] && FeatureSwitches.Known(which) && bool.TryParse(state, out bool on) =>
                    options with { Switches = switches = new Dictionary<string, bool>(switches) { [which] = on } },
                "--maintenance" => options with { Maintenance = DateTime.TryParse(value, CultureInfo.InvariantCulture, Utc, out DateTime from) ? from : throw Wrong(name, value) },
                "--min-version" => options with { LeastVersion = Version.TryParse(value, out _) ? value : throw Wrong(name, value) },
                _ => throw Wrong(name, value),
            };
        }
        return options.Certificate is null && options.Listen.StartsWith(Uri.UriSchemeHttps, StringComparison.OrdinalIgnoreCase)
            ? throw new FormatException("An https address needs --certificate")
            : options;
    }

    private static FormatException Wrong(string name, string value) => new($"{name} {value} makes no sense");
}
