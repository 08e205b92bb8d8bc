/*
 * Checks that WindowPlace.Fit brings a remembered window back onto the screen.
 */
using SDL;
using Zarn.Engine.Windows;

namespace Zarn.Engine.Tests;

public sealed class WindowPlaceTests
{
    [Theory]
    [InlineData("where it was", "200 100 800 600", "200 100 800 600")]
    [InlineData("a little over the right edge", "1300 100 800 600", "1120 100 800 600")]
    [InlineData("over the left edge and below the screen", "-30 900 800 600", "0 480 800 600")]
    [InlineData("larger than the screen", "-100 -100 3000 2000", "0 30 1920 1050")]
    [InlineData("too small for its texts", "200 100 250 200", "200 100 300 480")]
    public void A_window_opens_on_the_screen(string situation, string last, string expected)
    {
        // The screen spans 0 to 1920 and 30 to 1080. A window keeps its size if it can and is
        // moved: 1920 - 800 gives x = 1120. Otherwise it shrinks to the screen, or grows to 300 by
        // 480.
        SDL_Rect place = WindowPlace.Fit(Parse(last), screen: Parse("0 30 1920 1050"));
        Assert.True(place.Equals(Parse(expected)), $"{situation}: {place.x} {place.y} {place.w} {place.h}");
    }

    private static SDL_Rect Parse(string text)
    {
        int[] numbers = [.. text.Split(' ').Select(int.Parse)];
        return new SDL_Rect { x = numbers[0], y = numbers[1], w = numbers[2], h = numbers[3] };
    }
}
