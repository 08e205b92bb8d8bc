using Zarn.Engine;
using Zarn.Engine.Drawing;
using Zarn.Engine.Windows;

using SdlWindow window = new("Zarn");
using Stage stage = new(window);
stage.Root.Children.Add(new Box { Place = Place.Centre(400, 400) });
window.Run(stage);

internal sealed class Box : Element
{
    protected override void Draw(SkiaSharp.SKCanvas canvas)
    {
        using SkiaSharp.SKPaint p = new() { Color = SkiaSharp.SKColors.Orange, IsAntialias = true };
        canvas.DrawRoundRect(0, 0, Width, Height, 40, 40, p);
    }
}
