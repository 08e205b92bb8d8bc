using System.Numerics;
using SkiaSharp;
using Zarn.Engine;

namespace Zarn.Gallery;

/// <summary>One frame of a motion: how it looks, and where everything in it stands.</summary>
internal sealed class FilmFrame : IDisposable
{
    private const int Block = 8;

    /// <summary>What an eye sees of a colour's 255 steps.</summary>
    private const int Noticeable = 5;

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
            if (area.Width > 0 && area.Height > 0 && window.Contains(area.Centre)) Seen.Add(element);
        }
    }

    public SKBitmap Picture { get; }

    public Dictionary<Element, Vector2> Places { get; } = [];

    public HashSet<Element> Seen { get; } = [];

    /// <summary>The share of the picture in which anything looks different.</summary>
    public float ChangeSince(FilmFrame before)
    {
        ReadOnlySpan<byte> one = before.Picture.GetPixelSpan(), other = Picture.GetPixelSpan();
        int across = Picture.Width / Block, down = Picture.Height / Block, row = Picture.RowBytes, changed = 0;
        for (int block = 0; block < across * down; block++)
        {
            int start = block / across * Block * row + block % across * Block * 4;
            for (int y = 0; y < Block; y++)
            {
                if (!Differ(one.Slice(start + y * row, Block * 4), other.Slice(start + y * row, Block * 4))) continue;
                changed++;
                break;
            }
        }
        return (float)changed / (across * down);
    }

    public void Dispose() => Picture.Dispose();

    private static bool Differ(ReadOnlySpan<byte> one, ReadOnlySpan<byte> other)
    {
        for (int i = 0; i < one.Length; i++)
            if (Math.Abs(one[i] - other[i]) >= Noticeable) return true;
        return false;
    }
}
