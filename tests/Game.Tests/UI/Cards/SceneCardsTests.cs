using System.Numerics;
using Zarn.UI.Cards;

namespace Zarn.Game.Tests.UI.Cards;

public sealed class SceneCardsTests
{
    private static readonly Vector2 _usual = new(3413, 1632), _narrower = new(2560, 1632);

    [Theory]
    [InlineData(1, 1, 680)]
    [InlineData(4, 4, 680)]
    [InlineData(8, 4, 524)]
    [InlineData(12, 6, 476)]
    [InlineData(20, 7, 338)]
    [InlineData(40, 8, 312)]
    public void New_cards_are_as_large_as_they_can_be_in_three_rows_at_most(int cards, int inARow, int width)
    {
        SceneCards scene = new(cards, _usual);
        Assert.Equal((inARow, width), (scene.InARow, (int)MathF.Round(scene.Width)));
    }

    [Fact]
    public void New_cards_stand_in_the_middle_and_never_at_the_edges()
    {
        for (int cards = 0; cards <= 60; cards++)
        {
            foreach (Vector2 place in (Vector2[])[_usual, _narrower])
            {
                SceneCards scene = new(cards, place);
                int longest = Math.Min(scene.InARow, cards);
                Assert.True(scene.Left >= 159.9f && scene.Top >= 64);
                Assert.Equal(place.X - scene.Left, scene.Left + longest * (scene.Width + SceneCards.Gap) - SceneCards.Gap, 0.1f);
            }
        }
    }
}
