using Zarn.Engine.Motion;
using Zarn.Engine.Scenes;

namespace Zarn.UI.Overlays;

/// <summary>
/// Covers everything while something takes long. There is one for the whole run, which moves up from the bottom of the window and down again
/// as often as needed. If it is called back on its way, it turns around.
/// </summary>
public class LoadingScreen : Element, ICover
{
    private Tween? _motion;
    private Behaviour? _noWayBack;

    public LoadingScreen()
    {
        Depth = 1;
        Active = false;
        CatchesInput = true;
    }

    /// <summary>True from when it starts to move up until it is out of sight.</summary>
    public bool IsActive { get; private set; }

    /// <summary>How far it is down: 0 if it covers the window, 1 if it is below it.</summary>
    private float Depth
    {
        get;
        set
        {
            field = value;
            Place = Place.Down(value);
        }
    }

    /// <summary>Covers the screens. Completes when it has, or when it was told to go meanwhile.</summary>
    public Task FadeIn()
    {
        if (Parent is null)
            OverlayHost.Current.Loading.Children.Add(this);
        BringToFront();
        Active = IsActive = BlocksInput = true;
        _noWayBack ??= Add(BackAction.Nothing());
        return Go(0, Motions.Screen);
    }

    /// <summary>Uncovers the screens, which can be used at once. Completes when it is out of sight, or was called back.</summary>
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
