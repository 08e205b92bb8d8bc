using Zarn.Online;
using Zarn.UI.Buttons;

namespace Zarn.UI.Overlays;

/// <summary>Tells the player that the result of an action isn't known yet. The notice disappears when it is.</summary>
/// <example><code>
/// if (saved.End is { } end)
///     saved = await OnItsWay.Show(end);
/// </code></example>
public static class OnItsWay
{
    /// <summary>Tells a player who is about to leave what becomes of the actions without a result; empty if there are none.</summary>
    public static TextData WarnBeforeLeaving(Errands errands) =>
        !errands.AreOnTheirWay ? default : errands.OutlastTheGame ? Texts.OnItsWay_WhenLeaving : Texts.OnItsWay_MayNotHappen;

    /// <summary>Disables a button, and changes its text, while an action about the same thing is still running.</summary>
    /// <param name="button">The button.</param>
    /// <param name="onTheirWay">The things with a running action.</param>
    /// <param name="about">The things that the button is about.</param>
    public static Button WaitFor(this Button button, ILive<IReadOnlySet<Guid>> onTheirWay, params IReadOnlyCollection<Guid> about)
    {
        TextData usual = button.Text;
        button.Follow(onTheirWay, known =>
        {
            button.Interactable = !about.Any(known.Contains);
            button.Text = button.Interactable ? usual : Texts.OnItsWay;
        });
        return button;
    }

    /// <summary>Shows the notice until the result is known, and returns that.</summary>
    /// <param name="end">The result.</param>
    /// <param name="reason">Why it takes so long; by default the text that the league doesn't answer.</param>
    public static async Task<T> Show<T>(Task<T> end, TextData reason = default)
    {
        Toast notice = new(Texts.OnItsWay, reason.IsNullOrEmpty ? Texts.OnItsWay_NoAnswer : reason) { Stays = true };
        notice.Show();
        try
        {
            return await end;
        }
        finally
        {
            notice.Close();
        }
    }
}
