using Zarn.Online;
using Zarn.UI.Overlays;

namespace Zarn.Clans.Screens;

/// <summary>Shows that an action on clubs is running, and an error when it fails.</summary>
internal static class ClanDeeds
{
    /// <summary>Waits for an action, and shows its error. Returns the player's club after it, or null when it has failed.</summary>
    public static async Task<OwnClan?> Carry(Task<OnlineAsyncResult<OwnClan>> deed)
    {
        OnlineAsyncResult<OwnClan> done = await Begin(deed);
        if (done.IsSuccess)
            return done.Result;
        ErrorPopup.Show(done.Error);
        return null;
    }

    /// <summary>Waits for an action like <see cref="Carry"/>, but leaves it to the caller to show the error.</summary>
    public static async Task<OnlineAsyncResult<OwnClan>> Begin(Task<OnlineAsyncResult<OwnClan>> deed)
    {
        OnlineAsyncResult<OwnClan> done;
        using (Waiting.Show())
            done = await deed;
        return done.End is { } end ? await OnItsWay.Show(end) : done;
    }
}
