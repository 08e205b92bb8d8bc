/*
 * Shows the example cards at three widths with photos painted on the spot. Show first writes a
 * picture file for each entry of the table, then points the photo lookup at that folder, and only
 * then makes the cards, so that the files exist when a card asks for one.
 */
using SkiaSharp;
using Zarn.Engine.Devices;
using Zarn.UI.Football;
using Zarn.UI.Pictures;

namespace Zarn.UI.Cards;

/// <summary>Cards in a league that has photos: one athlete cut out, one before a wall, and one whose picture is a narrow strip.</summary>
internal static class CardPhotos
{
    private static readonly (string Name, int Width, int Height, SKColor Ground)[] _all =
        [("cut-out", 600, 440, SKColors.Transparent), ("wall", 500, 500, new SKColor(0x9F, 0xB4, 0xC4)), ("strip", 340, 600, new SKColor(0x6C, 0x50, 0x40))];

    public static Element Show()
    {
        string folder = Directory.CreateDirectory(Path.Combine(Folders.Data, "photos")).FullName;
        foreach ((string name, int width, int height, SKColor ground) in _all)
            File.WriteAllBytes(Path.Combine(folder, $"{name}.png"), Take(width, height, ground));
        // The lookup is static, so this replaces it for the whole app, also after this method
        // returns. A name without a file gives null.
        RemoteSprites.FindFile = name => Task.FromResult(File.Exists(Path.Combine(folder, name)) ? Path.Combine(folder, name) : null);
        // The photos are dealt in turn: face 4 gets entry 4 % 3 = 1, the wall. The query is lazy,
        // so each run through it makes new faces.
        IEnumerable<CardFace> faces = CardExamples.All.Select(static (face, index) => face with { Photo = _all[index % _all.Length].Name });
        return new Element
        {
            Place = Place.Fill(),
            Children =
            [
                CardPictures.Lines(faces.Select(static face => new Card(face, 312)), 312, 3),
                new Element { Place = Place.Fill(0, 1020, 0, 0), Children = [CardPictures.Lines(faces.Select(static face => new Card(face, 168)), 168, 5)] },
                new Element { Place = Place.Fill(0, 1320, 0, 0), Children = [CardPictures.Lines(faces.Skip(1).Take(2).Select(static face => new Card(face, 440)), 440, 2)] },
            ],
        };
    }

    /// <summary>A photo of an invented person, from the chest up.</summary>
    private static byte[] Take(int width, int height, SKColor ground)
    {
        using SKSurface surface = SKSurface.Create(new SKImageInfo(width, height));
        SKCanvas canvas = surface.Canvas;
        canvas.Clear(ground);
        canvas.Translate(width / 2f, 0);
        // The figure is laid out for 400 by 440 units, and the smaller ratio makes it fit: the
        // strip gets min(600 / 440, 340 / 400) = 0.85.
        canvas.Scale(Math.Min(height / 440f, width / 400f));
        // Later shapes cover earlier ones, so the order counts. The body reaches down to 1200 so
        // that it runs off the lower edge even in the strip, which shows 600 / 0.85 = 706 units.
        Fill(new SKRect(-190, 330, 190, 1200), 90, new SKColor(0xE9, 0xEC, 0xF1));
        Fill(new SKRect(-46, 250, 46, 370), 40, new SKColor(0x8C, 0x5A, 0x3C));
        Fill(new SKRect(-88, 60, 88, 300), 88, new SKColor(0xA8, 0x70, 0x4C));
        Fill(new SKRect(-94, 40, 94, 132), 46, new SKColor(0x24, 0x1A, 0x16));
        Fill(new SKRect(-48, 164, -22, 178), 7, new SKColor(0x24, 0x1A, 0x16));
        Fill(new SKRect(22, 164, 48, 178), 7, new SKColor(0x24, 0x1A, 0x16));
        Fill(new SKRect(-30, 244, 30, 254), 5, new SKColor(0x6E, 0x3C, 0x30));
        using SKImage picture = surface.Snapshot();
        using SKData file = picture.Encode();
        return file.ToArray();

        void Fill(SKRect area, float radius, SKColor color)
        {
            using SKPaint paint = new() { Color = color, IsAntialias = true };
            canvas.DrawRoundRect(area, radius, radius, paint);
        }
    }
}
