using Zarn.UI.Overlays;

namespace Zarn.UI.Screens;

/// <summary>
/// Decides when something may cover the main menu that the player hasn't asked for: one at a time, over the bare menu alone, and neither
/// around a kick-off of his nor while the window is minimised. Toasts, rewards, what a press has brought and what must be known at once don't ask here.
/// </summary>
/// <example><code>_prompts.WhenFree(menu => new GiftPopup(gift).Open(menu));</code></example>
/// <param name="nextKickoff">When the next game of the player begins, by the league's time; absent while he waits for none.</param>
public sealed class Prompts(Func<DateTime?> nextKickoff) : Behaviour
{
    /// <summary>Then one chooses and changes athletes.</summary>
    private static readonly TimeSpan _beforeKickoff = TimeSpan.FromMinutes(2);

    /// <summary>The menu itself is to be seen first, and rewards, which come after a second.</summary>
    private static readonly TimeSpan _firstLook = TimeSpan.FromSeconds(1.25);

    /// <summary>Who has waited for a kick-off is on the way to his game.</summary>
    private static readonly TimeSpan _wayToTheGame = TimeSpan.FromSeconds(15);

    private static readonly TimeSpan _between = TimeSpan.FromSeconds(0.25);

    private readonly Queue<Action<Element>> _waiting = [];
    private Routine? _turns;
    private bool _isSeen;

    private bool IsFree => !Pages.AreOpen && !OverlayHost.IsCovering && !IsKickoffNear && !Stage.Current.Window.IsMinimised;

    private bool IsKickoffNear => nextKickoff() - TimeUtils.ServerTime() is { } left && left > TimeSpan.Zero && left <= _beforeKickoff;

    /// <summary>Shows something as soon as the player may be disturbed, after what waits already.</summary>
    /// <param name="show">Opens it over the menu, or does nothing when there is no reason any more.</param>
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

    private void BeginTurns()
    {
        if (_isSeen && _waiting.Count > 0 && _turns is not { IsRunning: true })
            _turns = Run(TakeTurns());
    }

    private IEnumerator<Wait> TakeTurns()
    {
        TimeSpan look = _firstLook;
        for (TimeSpan free = TimeSpan.Zero; _waiting.Count > 0;)
        {
            yield return Wait.RealTime(_between);
            if (IsKickoffNear)
                look = _wayToTheGame;
            free = IsFree ? free + _between : TimeSpan.Zero;
            if (free < look)
                continue;
            (free, look) = (TimeSpan.Zero, _firstLook);
            // One that shows nothing after all makes way for the next at once. One that asks again meanwhile has to wait for another round.
            for (int due = _waiting.Count; due > 0 && IsFree; due--)
                Guard.Call(_waiting.Dequeue(), one => one(Owner));
        }
    }
}
