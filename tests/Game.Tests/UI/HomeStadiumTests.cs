/*
 * Compares two ways of drawing the stadium's name: HomeStadium.Announce straight into a window,
 * and the HomeStadium element on a stage over the same window. The pixels in the letters' colour
 * are collected after each drawing, and both sets must match.
 */
using SkiaSharp;
using Zarn.Engine.Windows;
using Zarn.UI.Stadium;

namespace Zarn.Game.Tests.UI;

public sealed class HomeStadiumTests
{
    private static readonly SKColor _letters = new(0x62, 0x70, 0x8D);

    /// <summary>The window shows the name before the stage exists. The stage must draw it in exactly the same place.</summary>
    [Theory]
    [InlineData(405, 720)]
    [InlineData(1280, 720)]
    [InlineData(400, 1000)]
    public void The_name_in_the_dark_stays_in_its_place(int width, int height)
    {
        LocalizationDB.Init(LanguageID.English);
        using MemoryWindow window = new(width, height);
        HomeStadium.Announce(window.BeginDrawing()!, window.Size);
        window.EndDrawing();
        // Must be collected before the stage draws into the same window.
        HashSet<(int, int)> announced = FindLetters(window);
        using Stage stage = new(window, new ManualTime());
        stage.Root.Children.Add(new HomeStadium());
        stage.Step(TimeSpan.Zero);
        // Two empty sets would be equal too, so the comparison needs this check first.
        Assert.NotEmpty(announced);
        Assert.True(announced.SetEquals(FindLetters(window)));
    }

    private static HashSet<(int X, int Y)> FindLetters(MemoryWindow window)
    {
        using SKImage picture = window.Snapshot();
        using SKBitmap pixels = SKBitmap.FromImage(picture);
        // Only exact matches count; blended pixels at the letters' edges are left out.
        return [.. from x in Enumerable.Range(0, pixels.Width) from y in Enumerable.Range(0, pixels.Height) where pixels.GetPixel(x, y) == _letters select (x, y)];
    }
}
