/*
 * Checks how SceneCards lays out new cards for a window: how many stand in a row, how wide they
 * are and where they begin. The height stays the same while the width of the window and the number
 * of cards vary.
 */
using System.Numerics;
using Zarn.UI.Cards;

namespace Zarn.Game.Tests.UI.Cards;

public sealed class SceneCardsTests
{
    private const float Height = 1608;

    /// <summary>
    /// At 1080, 16 cards fill four rows of 4 at a width of 226. One more goes back to 3 in a row at
    /// 312, which makes six rows to scroll.
    /// </summary>
    [Theory]
    [InlineData(1080, 1, 1, 680)]
    [InlineData(1080, 5, 2, 346)]
    [InlineData(1080, 8, 3, 312)]
    [InlineData(1080, 10, 3, 254)]
    [InlineData(1080, 16, 4, 226)]
    [InlineData(1080, 17, 3, 312)]
    [InlineData(1440, 5, 3, 432)]
    [InlineData(1440, 12, 4, 316)]
    [InlineData(3413, 1, 1, 680)]
    [InlineData(3413, 4, 4, 680)]
    [InlineData(3413, 8, 4, 524)]
    [InlineData(3413, 12, 6, 476)]
    [InlineData(3413, 20, 7, 338)]
    [InlineData(3413, 40, 10, 245)]
    [InlineData(3413, 60, 8, 312)]
    public void New_cards_are_as_large_as_they_can_be_in_four_rows_and_scroll_when_that_is_too_small(int window, int cards, int inARow, int width)
    {
        SceneCards scene = new(cards, new Vector2(window, Height));
        Assert.Equal((inARow, width), (scene.InARow, (int)MathF.Round(scene.Width)));
    }

    [Theory]
    [InlineData(1080, 40)]
    [InlineData(1440, 40)]
    [InlineData(2560, 160)]
    [InlineData(3413, 160)]
    public void New_cards_stand_in_the_middle_and_never_at_the_edges(int window, int margin)
    {
        for (int cards = 0; cards <= 60; cards++)
        {
            SceneCards scene = new(cards, new Vector2(window, Height));
            // A single short row is centred by the cards it has, not by the places.
            int longest = Math.Min(scene.InARow, cards);
            Assert.True(scene.Left >= margin - 0.1f && scene.Top >= 64);
            // The right edge is that of the last card, without the gap after it.
            Assert.Equal(window - scene.Left, scene.Left + longest * (scene.Width + scene.Gap) - scene.Gap, 0.1f);
        }
    }
}
