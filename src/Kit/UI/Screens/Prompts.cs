using Zarn.UI.Overlays;

namespace Zarn.UI.Screens;

/// <summary>
/// Decides when a popup may open by itself over the main menu: one at a time, only if nothing else is open, not while a game of the player
/// is on, and not while the window is minimised. Toasts, rewards, urgent notices, and popups that the player has asked for don't need it.
/// </summary>
/// <example><code>_prompts.WhenFree(menu => new GiftPopup(gift).Open(menu));</code></example>
/// <param name="isGameOn">Whether a game of the player is live or about to begin.</param>
public sealed class Prompts(Func<bool> isGameOn) : Behaviour
{
    /// <summary>Time for the player to see the menu, and for rewards, which come after a second.</summary>
    private static readonly TimeSpan _firstLook = TimeSpan.FromSeconds(1.25);

    private static readonly TimeSpan _between = TimeSpan.FromSeconds(0.25);

    private readonly Queue<Action<Element>> _waiting = [];
    private Routine? _turns;
    private bool _isSeen;

    private bool IsFree => Pages.Allow == Disturbance.Popup && !OverlayHost.IsCovering && !Stage.Current.Window.IsMinimised && !isGameOn();

    /// <summary>Shows something as soon as the player may be disturbed, after those that wait already.</summary>
    /// <param name="show">Opens it over the menu, or does nothing if there is no reason any more.</param>
    public void WhenFree(Action<Element> show)
    {
        _waiting.Enqueue(show);
        BeginTurns();
    }

    protected override void OnEnabled()
    {
        _isSeen = true;
        BeginTurns();
    }

    protected override void OnDisabled() => _isSeen = false;

    private void Show(Action<Element> show)
    {
        Modal[] before = [.. OverlayHost.Current.FindAll<Modal>()];
        Guard.Call(() => show(Owner));
        foreach (Modal opened in OverlayHost.Current.FindAll<Modal>().Except(before).ToArray())
            opened.ComeUnasked();
    }

    private void BeginTurns()
    {
        if (_isSeen && _waiting.Count > 0 && _turns is not { IsRunning: true })
            _turns = Run(TakeTurns());
    }

    private IEnumerator<Wait> TakeTurns()
    {
        for (TimeSpan free = TimeSpan.Zero; _waiting.Count > 0;)
        {
            yield return Wait.RealTime(_between);
            free = IsFree ? free + _between : TimeSpan.Zero;
            if (free < _firstLook)
                continue;
            free = TimeSpan.Zero;
            // If one shows nothing, the next has its turn at once. One that is added meanwhile waits for the next round.
            for (int due = _waiting.Count; due > 0 && IsFree; due--)
                Show(_waiting.Dequeue());
        }
    }
}
