using Zarn.Connectivity;
using Zarn.Storage;

namespace Zarn.Online;

/// <summary>What start-up gives the online side.</summary>
/// <param name="LeagueAddress">The league that the game plays in. On another machine it must be reached by https.</param>
/// <param name="Connection">Tells when the league can't be reached.</param>
/// <param name="Storage">Keeps answers of the league on the device.</param>
public sealed record OnlineSettings(Uri LeagueAddress, NetworkConnection Connection, PersistentStorageManager Storage)
{
    /// <summary>The language that the league should speak.</summary>
    public Func<string> LocaleCode { get; init; } = static () => "en-US";

    /// <summary>Fetches what is the same for everybody.</summary>
    public FileDownloads Downloads { get; init; } = new();

    /// <summary>The game's version; the league may ask for a newer one.</summary>
    public Version AppVersion { get; init; } = new();
}
