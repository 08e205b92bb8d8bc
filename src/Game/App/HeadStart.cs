using Zarn.Connectivity;
using Zarn.Core.Json;
using Zarn.Online.Parameters;
using Zarn.Storage;
using Zarn.UI.Overlays;
using Zarn.UI.Stadium;

namespace Zarn.App;

/// <summary>
/// Does on other threads what the first screens need, once there is a window: it would open later among so much company. Without it the
/// game starts slower, but no differently.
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
            // What this loads is used again: ciphers are slow to load, and so is whatever reads JSON into records.
            _ = new FileCipher(SystemGameConfiguration.Load().Storage);
            JsonHelper.Options.GetTypeInfo(typeof(ParametersAnswer));
        }
    }

    /// <summary>A ping for this league, if possible one that has asked already.</summary>
    internal static LeaguePing PingOf(Uri league) => Interlocked.Exchange(ref _ping, null) ?? new LeaguePing(league);

    /// <summary>Asks what the start will ask, so that it doesn't wait for what is slow the first time.</summary>
    private static async Task Greet(Task<FoundLeague> league)
    {
        // Why there is none tells who needs it.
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
