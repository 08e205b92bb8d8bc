using Zarn.Connectivity;
using Zarn.Storage;

namespace Zarn.Online;

/// <summary>The settings that start-up passes to the online side.</summary>
/// <param name="LeagueAddress">The league to play in. On another machine it must use https.</param>
/// <param name="Connection">Knows whether the league can be reached.</param>
/// <param name="Storage">Saves answers of the league on the device.</param>
public sealed record OnlineSettings(Uri LeagueAddress, NetworkConnection Connection, PersistentStorageManager Storage)
{
    /// <summary>The language in which the league should send texts.</summary>
    public Func<string> LocaleCode { get; init; } = static () => "en-US";

    /// <summary>Downloads files that are the same for all players.</summary>
    public FileDownloads Downloads { get; init; } = new();

    /// <summary>The version of the game. The league may require a newer one.</summary>
    public Version AppVersion { get; init; } = new();
}
