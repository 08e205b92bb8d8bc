using Zarn.League.World;

namespace Zarn.League;

/// <summary>Everything a league can be told when it starts.</summary>
public sealed record LeagueOptions
{
    private const int LongestLine = 4_000;

    /// <summary>The folder that holds all the league keeps. Made if missing; no two leagues can share one.</summary>
    public required string Data { get; init; }

    /// <summary>The folder with the world's files; they come with the program.</summary>
    public string Content { get; init; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>Where clients look for a league on their own machine.</summary>
    public const string UsualAddress = "http://127.0.0.1:7717";

    /// <summary>The address to listen at. Port 0 takes a free one.</summary>
    public string Listen { get; init; } = "http://127.0.0.1:0";

    /// <summary>A port taken earlier, to listen on instead of <see cref="Listen"/>, because clients know its address already.</summary>
    public HeldPort? Port { get; init; }

    /// <summary>A PKCS#12 file, needed for an https address.</summary>
    public string? Certificate { get; init; }

    public Pace Pace { get; init; } = Pace.Lively;

    /// <summary>The same seed plays the same seasons.</summary>
    public int Seed { get; init; } = 1;

    /// <summary>Feature switches that differ from the league's own.</summary>
    public IReadOnlyDictionary<string, bool> Switches { get; init; } = new Dictionary<string, bool>();

    /// <summary>Opens the routes with which tools write to the back office. Players never need them.</summary>
    public bool Tools { get; init; }

    /// <summary>When the league closes for work on it, in league time.</summary>
    public DateTime? Maintenance { get; init; }

    /// <summary>The oldest version of the game that may play.</summary>
    public string LeastVersion { get; init; } = "0.0.0";

    /// <summary>The items and offers of the store, when they aren't the ones in the content folder.</summary>
    public StoreContent? Store { get; init; }

    /// <summary>Draws the pictures of the community's feed. Without it the feed has none.</summary>
    public IStudio? Studio { get; init; }

    /// <summary>What the league's clock and every lifetime run on; tests give one that they move by hand.</summary>
    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>
    /// Gets one line for each refused or failed request and for what the league does by itself. A line that can't be written, such as
    /// on a full disk, is dropped without an error.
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
                // A failure of the log can't be logged.
            }
        };
    } = _ => { };

    /// <summary>
    /// How many requests one player or, before login, one address may make in a second, and ten times as many at once. Requests that
    /// send much, store much or hold up the writes of others count for more.
    /// </summary>
    public int RequestsPerSecond { get; init; } = 100;

    /// <summary>How many connections one address may have at the same time.</summary>
    public int ConnectionsPerAddress { get; init; } = 1_000;

    /// <summary>
    /// How many messages a member may send to the club's chat in a second, and ten times as many at once. Any more are read more
    /// slowly.
    /// </summary>
    public int ChatMessagesPerSecond { get; init; } = 2;

    /// <summary>How many subjects one connection of the live channel can listen to.</summary>
    public int LiveSubjects { get; init; } = 500;

    /// <summary>How many characters of a player's reports are kept in a day.</summary>
    public int ReportsPerDay { get; init; } = 4_000_000;

    /// <summary>Keeps players' words in a log line from breaking it in two, which would let them forge a line of the log.</summary>
    private static string OneLine(string line) =>
        string.Concat(line.Take(LongestLine).Select(letter => char.IsControl(letter) || letter is '\u2028' or '\u2029' ? ' ' : letter));
}
