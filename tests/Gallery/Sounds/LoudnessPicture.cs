/*
 * Draws loudness over time as a PNG, with the music's own share in front of it and labelled
 * moments on top. Loudness.Over turns both runs of samples into a value for every hundredth of a
 * second, Place turns a time into a column and a row, and Height turns a loudness into a distance
 * from the row's top. What is drawn later covers what is there, so the order matters: grid,
 * orange, grey, labels.
 */
using SkiaSharp;

namespace Zarn.Gallery.Sounds;

/// <summary>How loud it was when, and what happened there: a row for each minute. What the music alone would have been is grey.</summary>
internal static class LoudnessPicture
{
    private const int Window = 40, RowSeconds = 60, Second = 30, RowHeight = 360, Ground = 340, Margin = 40;
    private const double Quietest = -50, Unit = 5.5;

    public static void Draw(string path, ReadOnlySpan<float> samples, ReadOnlySpan<float> music, IEnumerable<(double At, string What)> moments)
    {
        // Both are read with the same index below, so the music must be at least as long as the
        // samples.
        double[] loudness = Loudness.Over(samples, Window), background = Loudness.Over(music, Window);
        // 180 s give 18001 values and so 4 rows; the last value, at 180.0 s, falls into row 3.
        int rows = loudness.Length / 100 / RowSeconds + 1;
        using SKSurface surface = SKSurface.Create(new SKImageInfo(Margin + RowSeconds * Second + 2 * Margin, rows * RowHeight + Margin));
        using SKPaint line = new() { Color = new SKColor(0xFF2A3550) }, loud = new() { Color = new SKColor(0xFFFFB020) }, calm = new() { Color = new SKColor(0xFF62708D) }, ink = new() { Color = new SKColor(0xFFCAD3E5), IsAntialias = true };
        using SKFont font = new(SKTypeface.Default, 16);
        SKCanvas canvas = surface.Canvas;
        canvas.Clear(new SKColor(0xFF0A0F1C));
        for (int row = 0; row < rows; row++)
            for (int level = -50; level <= -20; level += 10)
            {
                float y = row * RowHeight + Height(level);
                canvas.DrawLine(Margin, y, Margin + RowSeconds * Second, y, line);
                canvas.DrawText($"{level}", 8, y + 5, SKTextAlign.Left, font, ink);
            }
        for (int i = 0; i < loudness.Length; i++)
        {
            (float x, int row) = Place(i / 100.0);
            canvas.DrawLine(x, row * RowHeight + Height(loudness[i]), x, row * RowHeight + Ground, loud);
            // Taking the smaller value keeps grey from rising above orange where the music alone
            // is louder than the whole.
            canvas.DrawLine(x, row * RowHeight + Height(Math.Min(loudness[i], background[i])), x, row * RowHeight + Ground, calm);
        }
        foreach ((double at, string what) in moments)
        {
            (float x, int row) = Place(at);
            canvas.DrawLine(x, row * RowHeight + 130, x, row * RowHeight + Ground, ink);
            // The shift and the turn are for this label alone; without Restore they would add up
            // from one moment to the next.
            canvas.Save();
            canvas.Translate(x + 4, row * RowHeight + 130);
            canvas.RotateDegrees(-60);
            canvas.DrawText(what, 0, 0, SKTextAlign.Left, font, ink);
            canvas.Restore();
        }
        canvas.DrawText("LUFS over 0.4 s. Grey: the music alone, which swells with its own chords. Orange: what happens.", Margin, rows * RowHeight + Margin / 2, SKTextAlign.Left, font, ink);
        using SKImage image = surface.Snapshot();
        using SKData png = image.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(path, png.ToArray());
    }

    private static (float X, int Row) Place(double seconds) => (Margin + (float)(seconds % RowSeconds) * Second, (int)(seconds / RowSeconds));

    /// <summary>
    /// -20 LUFS lies at 340 - 30 * 5.5 = 175, and whatever is below -50 stays on the ground line.
    /// </summary>
    private static float Height(double loudness) => (float)(Ground - Math.Max(0, loudness - Quietest) * Unit);
}
