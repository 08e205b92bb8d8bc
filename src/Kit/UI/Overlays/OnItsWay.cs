using Zarn.UI.Buttons;

namespace Zarn.UI.Overlays;

/// <summary>Says that nobody knows yet what has come of something the player wanted. It goes by itself with the answer.</summary>
/// <example><code>
/// if (saved.End is { } end)
///     saved = await OnItsWay.Show(end);
/// </code></example>
public static class OnItsWay
{
    /// <summary>Lets a button say so, and do nothing, while what it would begin is on its way already.</summary>
    /// <param name="button">What can be pressed otherwise.</param>
    /// <param name="onTheirWay">What is on its way.</param>
    /// <param name="about">What the button is about.</param>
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

    /// <summary>Says so until the end is known, and brings that.</summary>
    /// <param name="end">How it ends.</param>
    /// <param name="reason">Why that isn't known yet, when it isn't the league's silence alone.</param>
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
