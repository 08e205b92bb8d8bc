/*
 * Follows a shared list of late line-ups and turns each entry into a toast that stays, emptying
 * the list as it goes so that no entry is told twice.
 */
using Zarn.Events;
using Zarn.EventScreens.Panels;
using Zarn.UI.Overlays;

namespace Zarn.EventScreens;

/// <summary>Tells players what has happened to the line-ups that the league hadn't answered when they left the game or the page.</summary>
internal sealed class LateLineupNews : Behaviour
{
    private readonly Live<IReadOnlyList<LateLineup>> _late;

    public LateLineupNews(Live<IReadOnlyList<LateLineup>> late)
    {
        _late = late;
        Follow(late, Tell);
    }

    private void Tell(IReadOnlyList<LateLineup> news)
    {
        if (news.Count == 0)
            return;
        // Emptied before the toasts are made. The loop still runs over the list that was passed
        // in, and a call caused by this change ends at the check above.
        _late.Value = [];
        foreach (LateLineup one in news)
            Tell(one);
    }

    internal static void Tell(LateLineup late) => new Toast(GetTitle(late), GetDetail(late)) { Picture = EventBands.MakeBadges(late.Event), Stays = true }.Show();

    /// <summary>
    /// Every end but Done counts as a failure: a withdrawal that ended as TooLate gets
    /// Registration_NotWithdrawn, with Registration_TooLate as its detail.
    /// </summary>
    private static TextData GetTitle(LateLineup late) => (late.End, late.IsWithdrawal) switch
    {
        (LateLineupEnd.Done, false) => Texts.Registration_Saved,
        (LateLineupEnd.Done, true) => Texts.Registration_Withdrawn,
        (_, false) => Texts.Register_Popup_Failed_Title,
        (_, true) => Texts.Registration_NotWithdrawn,
    };

    /// <summary>
    /// Done, like any end without a reason listed here, gets the event's difficulty and name
    /// instead.
    /// </summary>
    private static TextData GetDetail(LateLineup late) => late.End switch
    {
        LateLineupEnd.TooLate => Texts.Registration_TooLate,
        LateLineupEnd.ChangedSince => Texts.Registration_ChangedSince,
        LateLineupEnd.Refused => Texts.Registration_Refused,
        _ => late.Event.DifficultyText().Before(late.Event.NameText()),
    };
}
