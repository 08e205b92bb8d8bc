using Zarn.Connectivity;
using Zarn.Core.Json;
using Zarn.Online.Parameters;
using Zarn.Storage;
using Zarn.UI.Overlays;
using Zarn.UI.Stadium;

namespace Zarn.App;

/// <summary>
/// Prepares on other threads what the first screens need. It begins once the window is open, because opening it takes longer while all cores
/// are busy. Without this the game only starts slower.
/// </summary>
public static class HeadStart
{
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(2);
    private static LeaguePing? _ping;

    static HeadStart() => Statics.OnReset(static () => _ping = null);

    /// <param name="league">The league, as soon as its address is known.</param>
    public static void Begin(Task<FoundLeague> league)
    {
        Background.Observe(Task.Run(() => Greet(league)));
        foreach (Action work in (Action[])[LocalizationDB.Init, Pictures, TextLayout.Prepare, Settings])
            Background.Observe(Task.Run(work));

        static void Pictures() => Scenery.Keep(HomeStadium.Scene);
        static void Settings()
        {
            // Done for its side effect: it loads the ciphers and the JSON serializer, which are slow the first time.
            _ = new FileCipher(SystemGameConfiguration.Load().Storage);
            JsonHelper.Options.GetTypeInfo(typeof(ParametersAnswer));
        }
    }

    /// <summary>The ping that has already asked this league, or a new one when there is none.</summary>
    internal static LeaguePing PingOf(Uri league) => Interlocked.Exchange(ref _ping, null) ?? new LeaguePing(league);

    /// <summary>Sends the start's first requests in advance, because the first ones are slow.</summary>
    private static async Task Greet(Task<FoundLeague> league)
    {
        // A failure is reported by BootFlowLoader, which waits for the same task.
        await ((Task)league).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        if (!league.IsCompletedSuccessfully)
            return;
        (Uri address, Task ready) = league.Result;
        LeaguePing ping = new(address);
        ping.AskAhead(ready, _patience);
        _ping = ping;
        await ApplicationParametersManager.AskAhead(address).ConfigureAwait(false);
    }
}
