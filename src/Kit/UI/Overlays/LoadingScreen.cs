using Zarn.Engine.Motion;
using Zarn.Engine.Scenes;

namespace Zarn.UI.Overlays;

/// <summary>
/// Covers everything for as long as something takes. It lives for the whole run, and comes up from the foot of the window and goes down
/// again as often as needed; the latest wish counts.
/// </summary>
public class LoadingScreen : Element, ICover
{
    private Tween? _motion;
    private Behaviour? _noWayBack;

    /// <summary>Hidden, to be filled with what it shows.</summary>
    public LoadingScreen()
    {
        Depth = 1;
        Active = false;
        CatchesInput = true;
    }

    /// <summary>True from the moment when it begins to come until it is gone.</summary>
    public bool IsActive { get; private set; }

    /// <summary>How far it is down: 0 over the whole window, 1 below it.</summary>
    private float Depth
    {
        get;
        set
        {
            field = value;
            Place = Place.Down(value);
        }
    }

    /// <summary>Covers the screens. Ends when it has, or when it was told to go meanwhile.</summary>
    public Task FadeIn()
    {
        if (Parent is null)
            OverlayHost.Current.Loading.Children.Add(this);
        BringToFront();
        Active = IsActive = BlocksInput = true;
        _noWayBack ??= Add(BackAction.Nothing());
        return Go(0, Motions.Screen);
    }

    /// <summary>Uncovers them; they hear the player at once. Ends when it has, or when it was called back meanwhile.</summary>
    public Task FadeOut()
    {
        BlocksInput = false;
        if (_noWayBack is { } block)
            Remove(block);
        _noWayBack = null;
        return IsActive ? Go(1, Motions.Screen.Leaving) : Task.CompletedTask;
    }

    private async Task Go(float depth, Pace pace)
    {
        _motion?.Kill();
        Tween motion = _motion = this.Animate(() => Depth, value => Depth = value, depth, pace).InRealTime();
        await Wait.Until(() => !motion.IsPlaying, Gone);
        if (motion == _motion && depth == 1)
            Active = IsActive = false;
    }
}
