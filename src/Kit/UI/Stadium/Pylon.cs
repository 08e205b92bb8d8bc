using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>The pylon in the corner of the field, in front of the floodlights' beams.</summary>
internal sealed class Pylon : Element
{
    /// <summary>The scene that it stands in.</summary>
    public static readonly SKSize Scene = new(1080, 1920);

    /// <summary>It stands where the lines of the field meet.</summary>
    public Pylon()
    {
        SKRect around = Drawing.Around;
        Place = Place.TopCentre(0, Scene.Width, Scene.Height);
        Children = [new Art(new Drawing(), around.Width) { Position = new(around.Left, around.Top) }];
    }

    private sealed record Drawing : Artwork
    {
        private static readonly SKMaskFilter _blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 14);

        /// <summary>The part of the scene that it takes up, with its shadow.</summary>
        public static SKRect Around => new(350, 1290, 730, 1740);

        public override SKSize Box => Around.Size;

        public override void Draw(SKCanvas canvas)
        {
            canvas.Translate(-Around.Left, -Around.Top);
            SKPaint shadow = Brush.Fill(Sketch.Ink(0.7f));
            shadow.MaskFilter = _blur;
            canvas.DrawOval(550, 1674, 130, 20, shadow);
            shadow.MaskFilter = null;
            using SKPath top = Sketch.Polygon(new(494, 1318), new(508, 1302), new(600, 1302), new(586, 1318)), side = Sketch.Polygon(new(586, 1318), new(600, 1302), new(600, 1654), new(586, 1670));
            canvas.Fill(top, Color.Rgb(0xFFC79A));
            canvas.Fill(side, Color.Rgb(0xA8450A));
            using SKShader front = Shade.Down(1318, 1670, (0, Color.Rgb(0xFFA45C)), (0.25f, Color.Rgb(0xFF7A1A)), (1, Color.Rgb(0xE2600A)));
            canvas.Fill(new SKRect(494, 1318, 586, 1670), front);
        }
    }
}
