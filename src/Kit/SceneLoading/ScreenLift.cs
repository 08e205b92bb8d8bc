using Zarn.Engine.Motion;
using Zarn.Engine.Scenes;
using Zarn.UI.Overlays;
using Zarn.UI.Stadium;

namespace Zarn.SceneLoading;

/// <summary>
/// Moves the screen of a scene down out of the window, where the next scene's screen replaces it, and moves that up in front of the
/// stadium. It starts at the bottom.
/// </summary>
internal sealed class ScreenLift : Element, ICover
{
    private readonly HomeStadium _stadium;
    private readonly Box _ground = new(Palette.BackGround) { Place = Place.Fill() };
    private Behaviour? _noWayBack;
    private Tween? _motion;

    public ScreenLift(SceneHost scenes, HomeStadium stadium)
    {
        _stadium = stadium;
        Mask = Mask.Rectangle;
        Children = [_ground, scenes];
        Depth = 1;
        Wait();
    }

    /// <summary>Whether the screen is out of sight or moving there.</summary>
    public bool IsDown { get; private set; }

    /// <summary>Whether the stadium is visible behind the screen.</summary>
    public bool ShowsStadium
    {
        get;
        set
        {
            field = value;
            ShowGround();
        }
    }

    /// <summary>Whether the screen stands in a column of a wide window, with the stadium beside it.</summary>
    public bool HasColumn
    {
        get;
        set
        {
            field = value;
            ShowGround();
        }
    }

    private bool IsStadiumSeen => ShowsStadium || (HasColumn && Stage.Current.IsWide);

    /// <summary>How far the screen is down: 0 in the window, 1 below it.</summary>
    private float Depth
    {
        get;
        set
        {
            field = value;
            Place = Place.Down(value);
            _stadium.ScreenBeside = HasColumn ? 1 - value : 0;
        }
    }

    /// <summary>Moves the screen down. Completes when only the stadium is visible.</summary>
    public Task FadeIn()
    {
        if (!IsDown)
        {
            OverlayHost.MakeWay();
            _stadium.Active = true;
            _stadium.Progress = 0;
            Wait();
            Go(1, Motions.Screen.Leaving);
        }
        return Arrival();
    }

    /// <summary>Moves the screen up; it can be used at once. Completes when it has arrived, or was called back.</summary>
    public async Task FadeOut()
    {
        IsDown = false;
        BlocksInput = true;
        if (_noWayBack is { } block)
            _stadium.Remove(block);
        _noWayBack = null;
        _stadium.TurnAllOn();
        ShowGround();
        // The text of the stadium would be half covered by the screen.
        if (HasColumn && Stage.Current.IsWide)
            _stadium.StopExplaining();
        if (!ShowsStadium)
            _stadium.Progress = 1;
        Go(0, Motions.Screen);
        await Arrival();
        if (IsDown)
            return;
        _stadium.StopExplaining();
        Rest();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Stage.Current.CanvasChanged += Rest;
    }

    protected override void OnDisabled()
    {
        Stage.Current.CanvasChanged -= Rest;
        base.OnDisabled();
    }

    /// <summary>Hides the stadium if the screen covers all of it.</summary>
    private void Rest()
    {
        if (IsDown)
            return;
        ShowGround();
        _stadium.Active = IsStadiumSeen;
        _stadium.Rest();
    }

    private void ShowGround() => _ground.Active = !IsStadiumSeen;

    private void Wait()
    {
        IsDown = true;
        BlocksInput = false;
        _noWayBack ??= _stadium.Add(BackAction.Nothing());
    }

    private void Go(float depth, Pace pace)
    {
        _motion?.Kill();
        _motion = this.Animate(() => Depth, value => Depth = value, depth, pace);
    }

    /// <summary>Completes when the screen stands still.</summary>
    public async Task Arrival()
    {
        if (_motion is { IsPlaying: true } motion)
            await Engine.Wait.Until(() => !motion.IsPlaying, Gone);
    }
}
