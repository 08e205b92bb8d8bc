using Material.Icons;
using SkiaSharp;
using Zarn.UI.Football;
using Zarn.UI.Pennants;
using Zarn.UI.Stadium;

namespace Zarn.UI.Posters;

/// <summary>The picture of an author in the feed: a thing on a colour. Feed cards cut it round.</summary>
/// <param name="Picture">"zarn" for the game itself, "whistle" for a coach, else the name of a pennant's picture.</param>
public sealed record AuthorPicture(string Picture, Color Ground) : Artwork
{
    private const float Side = 160;

    public override SKSize Box => new(Side, Side);

    public override void Draw(SKCanvas canvas)
    {
        canvas.DrawRect(0, 0, Side, Side, Brush.Fill(Ground));
        switch (Picture)
        {
            case "zarn":
                const float height = 31.5f;
                Wordmark.DrawAt(canvas, new(Side / 2, (Side - height) / 2), height, Palette.Chalk);
                break;
            case "whistle":
                canvas.Emblem(MaterialIconKind.Whistle, Side / 2, Side / 2, 92, Palette.Chalk);
                break;
            default:
                canvas.Emblem(new PennantLook(Picture, Ground).Print, Side / 2, Side / 2, 92, Palette.Ink);
                break;
        }
    }
}
