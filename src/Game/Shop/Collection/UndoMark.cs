using Material.Icons;
using SkiaSharp;

namespace Zarn.Shop.Collection;

/// <summary>A mark on a card that says that pressing it takes it out of the bin again.</summary>
internal sealed class UndoMark : Element
{
    private const float IconShare = 0.57f;

    private readonly ColorSetting _ground;

    /// <param name="size">Its width and height.</param>
    /// <param name="isOverPicture">Whether it lies on the card's picture, where it needs a dark ground in the light look too.</param>
    public UndoMark(float size, bool isOverPicture)
    {
        _ground = isOverPicture ? Palette.Ink : Palette.ButtonIdle;
        BlocksInput = false;
        (Width, Height) = (size, size);
        Children = [new Icon(MaterialIconKind.Undo, isOverPicture ? Palette.Chalk : Palette.TextDiamond1, IconShare * size) { Place = Place.Centre(IconShare * size, IconShare * size) }];
    }

    protected override void Draw(SKCanvas canvas) => canvas.DrawCircle(Width / 2, Height / 2, Width / 2, Brush.Fill(_ground));
}
