using SkiaSharp;
using Zarn.Engine.Motion;
using Zarn.UI.Football;
using Zarn.UI.Overlays;

namespace Zarn.UI.Lineups;

/// <summary>The teams of a game that kicks off, which come in from both ends of its toast.</summary>
public sealed class KickoffScene : ToastScene
{
    private const float CornerRadius = 16, TextDistance = 34;

    private readonly Art _home, _away;

    public KickoffScene(TeamLook home, TeamLook away)
    {
        Mask = Mask.Rounded(CornerRadius);
        _home = new Art(new ToastEndDrawing(new Kit(home), IsRight: false), ToastEndDrawing.Width);
        _away = new Art(new ToastEndDrawing(new Kit(away, OnTheRoad: true), IsRight: true), ToastEndDrawing.Width) { Place = Place.AtRight(0, 0, ToastEndDrawing.Width) };
        Children = [_home, _away];
    }

    public override (float Left, float Right) Room => (ToastEndDrawing.Middle + TextDistance, ToastEndDrawing.Middle + TextDistance);

    public override bool IsGround => true;

    protected override void OnStarted()
    {
        base.OnStarted();
        _home.MoveTo(0, 0, Motions.Screen).From(new(-ToastEndDrawing.Width, 0));
        _away.MoveTo(0, 0, Motions.Screen).From(new(ToastEndDrawing.Width, 0));
    }
}

/// <summary>One end of a toast in the colours of a team, with an edge that leans like the slash between two teams.</summary>
internal sealed record ToastEndDrawing(Kit Kit, bool IsRight) : Artwork
{
    private const float Height = 144, ColorWidth = 172, Edge = 14, Emblem = 88, Lean = GameBandDrawing.Lean * Height / 2;

    /// <summary>Where it ends at half height, and at its longest.</summary>
    public const float Middle = ColorWidth + Edge, Width = Middle + Lean;

    public override SKSize Box => new(Width, Height);

    public override void Draw(SKCanvas canvas)
    {
        using SKPath edge = To(Middle), color = To(ColorWidth);
        using SKShader light = Shade.Down(0, Height, (0, Sketch.White(0.14f)), (1, Sketch.White(0)));
        canvas.Fill(edge, Palette.Ink);
        canvas.Fill(color, Kit.Jersey);
        canvas.Fill(color, light);
        canvas.Emblem(Kit.Team.Emblem, IsRight ? Width - ColorWidth / 2 : ColorWidth / 2, Height / 2, Emblem, Kit.Text);
    }

    /// <summary>The area up to this distance from its end of the toast, measured at half height.</summary>
    private SKPath To(float distance) => IsRight
        ? Sketch.Polygon(new(Width, Height), new(Width - distance - Lean, Height), new(Width - distance + Lean, 0), new(Width, 0))
        : Sketch.Polygon(new(0, 0), new(distance + Lean, 0), new(distance - Lean, Height), new(0, Height));
}
