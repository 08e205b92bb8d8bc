using SkiaSharp;
using Zarn.Engine.Motion;

namespace Zarn.UI.Tabs;

/// <summary>Marks the chosen tab: a lamp at its upper edge, and the light below.</summary>
internal sealed class Lit : Element
{
    private const float LampWidth = 72, LampHeight = 6, LampRadius = 3, ConeWidth = 168;

    public Lit()
    {
        Place = Place.Fill();
        Active = false;
        Children = [new Cone { Place = Place.FillCentre(ConeWidth) }];
    }

    /// <summary>Turns the lamp on or off.</summary>
    public bool IsOn
    {
        set
        {
            if (Active == value)
                return;
            Active = value;
            if (ActiveInTree)
                this.LightUp();
        }
    }

    protected override void DrawOver(SKCanvas canvas)
    {
        canvas.Save();
        canvas.ClipRect(new SKRect(0, 0, Width, LampHeight));
        canvas.DrawRoundRect((Width - LampWidth) / 2, -LampRadius, LampWidth, LampHeight + LampRadius, LampRadius, LampRadius, Brush.Fill(Palette.Light));
        canvas.Restore();
    }

    private sealed class Cone() : Fade(Palette.Beam)
    {
        // The light is 67 wide at the lamp, and 168 at the bottom.
        private static readonly SKPath _shape = SKPath.ParseSvgPathData("M.3 0H.7L1 1H0Z");

        protected override void DrawShape(SKCanvas canvas, SKPaint paint) => canvas.DrawPath(_shape, paint);
    }
}
