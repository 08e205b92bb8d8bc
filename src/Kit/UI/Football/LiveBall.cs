/*
 * Draws a football on a disc and, once enabled, gives it a half turn every three seconds after a
 * first pause; disabling it ends a turn in progress and sets the ball upright.
 */
using Material.Icons;
using SkiaSharp;
using Zarn.Engine.Motion;

namespace Zarn.UI.Football;

/// <summary>The ball between the teams of a running game. It turns over now and then while it is visible.</summary>
public sealed class LiveBall : Element
{
    private const float Side = 72, BallSize = 44, HalfTurn = 180;

    private static readonly TimeSpan _pause = TimeSpan.FromSeconds(3);

    private Tween? _turning;

    public LiveBall() => Place = Place.Centre(Side, Side);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        After(_pause, () => Every(_pause, Turn));
    }

    protected override void OnDisabled()
    {
        // The tween ends first, so that it can't change the rotation after the reset.
        _turning?.Kill();
        Rotation = 0;
        base.OnDisabled();
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.DrawCircle(Side / 2, Side / 2, Side / 2, Brush.Fill(Palette.Ink));
        canvas.Emblem(MaterialIconKind.Football, Side / 2, Side / 2, BallSize, Palette.Chalk);
    }

    /// <summary>
    /// Without the start at 0, the second turn would begin at 180 and move nothing.
    /// </summary>
    private void Turn() => _turning = this.TurnTo(HalfTurn, Motions.Reveal).From(0);
}
