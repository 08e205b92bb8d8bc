using Zarn.Online;
using Zarn.UI.Overlays;

namespace Zarn.Clans.Screens;

/// <summary>Has the league do something with clubs, and tells the player when it doesn't.</summary>
internal static class ClanDeeds
{
    /// <summary>Waits for the end of a deed. It brings how the player stands with clubs then, and nothing when it has failed, which they know by then.</summary>
    public static async Task<OwnClan?> Carry(Task<OnlineAsyncResult<OwnClan>> deed)
    {
        OnlineAsyncResult<OwnClan> done = await Begin(deed);
        if (done.IsSuccess)
            return done.Result;
        ErrorPopup.Show(done.Error);
        return null;
    }

    /// <summary>The same for whoever tells a failure in a place of their own.</summary>
    public static async Task<OnlineAsyncResult<OwnClan>> Begin(Task<OnlineAsyncResult<OwnClan>> deed)
    {
        OnlineAsyncResult<OwnClan> done;
        using (Waiting.Show())
            done = await deed;
        return done.End is { } end ? await OnItsWay.Show(end) : done;
    }
}
