using System.Numerics;
using SkiaSharp;

namespace Zarn.Gallery;

/// <summary>One frame of a motion: how it looks, and where everything in it stands.</summary>
internal sealed class FilmFrame : IDisposable
{
    private const int Block = 8;

    /// <summary>So many of a colour's 255 steps, and anybody sees that it is another one.</summary>
    private const float Striking = 16;

    public FilmFrame(Stage stage)
    {
        Picture = new SKBitmap(stage.Window.Size.Width, stage.Window.Size.Height);
        using SKCanvas canvas = new(Picture);
        stage.DrawOn(canvas);
        Area window = stage.Root.CanvasArea;
        foreach (Element element in stage.Root.FindAll<Element>())
        {
            Area area = element.CanvasArea;
            Places.Add(element, new(area.Left, area.Top));
            if (area.Width > 0 && area.Height > 0 && window.Contains(area.Centre) && !IsFaded(element))
                Seen.Add(element);
        }
    }

    public SKBitmap Picture { get; }

    public Dictionary<Element, Vector2> Places { get; } = [];

    public HashSet<Element> Seen { get; } = [];

    /// <summary>The share of the picture in which anything looks different; slight differences count less.</summary>
    public float ChangeSince(FilmFrame before) => Differences(before).Sum(block => block.Difference) / (Picture.Width / Block * (Picture.Height / Block));

    /// <summary>Where most of it differs, in pixels.</summary>
    public SKRectI WhereSince(FilmFrame before)
    {
        SKRectI where = SKRectI.Empty;
        foreach ((int x, int y, float difference) in Differences(before))
            if (difference > 0.5f)
                where = where.IsEmpty ? SKRectI.Create(x, y, Block, Block) : SKRectI.Union(where, SKRectI.Create(x, y, Block, Block));
        return where;
    }

    private IEnumerable<(int X, int Y, float Difference)> Differences(FilmFrame before)
    {
        for (int y = 0; y + Block <= Picture.Height; y += Block)
        {
            for (int x = 0; x + Block <= Picture.Width; x += Block)
                yield return (x, y, Math.Min(1, Difference(before.Picture, Picture, x, y) / Striking));
        }
    }

    public void Dispose() => Picture.Dispose();

    /// <summary>Compares the colour as a whole: letters stand on whole pixels, and a nudge of one is nothing that anybody sees.</summary>
    private static float Difference(SKBitmap before, SKBitmap after, int x, int y)
    {
        ReadOnlySpan<byte> one = before.GetPixelSpan(), other = after.GetPixelSpan();
        int red = 0, green = 0, blue = 0;
        for (int row = y; row < y + Block; row++)
        {
            int start = row * after.RowBytes + x * after.BytesPerPixel;
            for (int i = start; i < start + Block * after.BytesPerPixel; i += after.BytesPerPixel)
            {
                red += other[i] - one[i];
                green += other[i + 1] - one[i + 1];
                blue += other[i + 2] - one[i + 2];
            }
        }
        return (float)Math.Max(Math.Abs(red), Math.Max(Math.Abs(green), Math.Abs(blue))) / (Block * Block);
    }

    private static bool IsFaded(Element element)
    {
        for (Element? above = element; above is not null; above = above.Parent)
            if (above.Opacity <= 0)
                return true;
        return false;
    }
}
