using Zarn.League.World;

namespace Zarn.League;

/// <summary>Everything a league can be told when it starts.</summary>
public sealed record LeagueOptions
{
    private const int LongestLine = 4_000;

    /// <summary>The folder that holds all the league keeps. Made when it isn't there; no two leagues can share one.</summary>
    public required string Data { get; init; }

    /// <summary>The folder with the world's files; they come with the program.</summary>
    public string Content { get; init; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>Where leagues are looked for on their own machine.</summary>
    public const string UsualAddress = "http://127.0.0.1:7717";

    /// <summary>Port 0 takes a free one.</summary>
    public string Listen { get; init; } = "http://127.0.0.1:0";

    /// <summary>Where to listen instead, when clients were told of it before.</summary>
    public HeldPort? Port { get; init; }

    /// <summary>A PKCS#12 file, needed for an https address.</summary>
    public string? Certificate { get; init; }

    public Pace Pace { get; init; } = Pace.Lively;

    /// <summary>The same seed plays the same seasons.</summary>
    public int Seed { get; init; } = 1;

    /// <summary>Feature switches that differ from the league's own.</summary>
    public IReadOnlyDictionary<string, bool> Switches { get; init; } = new Dictionary<string, bool>();

    /// <summary>Opens the back office's writing side, which players never need.</summary>
    public bool Tools { get; init; }

    /// <summary>When the league closes for work on it, in league time.</summary>
    public DateTime? Maintenance { get; init; }

    /// <summary>The oldest version of the game that may play.</summary>
    public string LeastVersion { get; init; } = "0.0.0";

    /// <summary>What there is to hold and to trade, when it isn't the world's own.</summary>
    public StoreContent? Store { get; init; }

    /// <summary>Draws the pictures of the community's feed, which has none without it.</summary>
    public IStudio? Studio { get; init; }

    /// <summary>What the league's clock and every lifetime run on; tests give one that they move by hand.</summary>
    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>
    /// Gets one line for each refused or failed request and for what the league does by itself. One that can't be written, such as on
    /// a full disk, is lost, and nothing else is.
    /// </summary>
    public Action<string> Log
    {
        get;
        init => field = line =>
        {
            try
            {
                value(OneLine(line));
            }
            catch (Exception lost) when (lost is IOException or UnauthorizedAccessException or ObjectDisposedException)
            {
                // There is no other place to tell it.
            }
        };
    } = _ => { };

    /// <summary>
    /// What one player or, before login, one address may ask for in a second. Ten times as much at once is fine. Who sends much, has much
    /// kept or holds up the writes of others for long uses it up sooner.
    /// </summary>
    public int RequestsPerSecond { get; init; } = 100;

    /// <summary>What a member may say in the club's chat, with ten times as much at once too. Who is faster is heard more slowly.</summary>
    public int ChatMessagesPerSecond { get; init; } = 2;

    /// <summary>To how many subjects one connection of the live channel can listen.</summary>
    public int LiveSubjects { get; init; } = 500;

    /// <summary>How many characters of a player's reports are kept in a day.</summary>
    public int ReportsPerDay { get; init; } = 4_000_000;

    /// <summary>Whatever somebody's words are in it, nobody can write a line of their own.</summary>
    private static string OneLine(string line) =>
        string.Concat(line.Take(LongestLine).Select(letter => char.IsControl(letter) || letter is '\u2028' or '\u2029' ? ' ' : letter));
}
