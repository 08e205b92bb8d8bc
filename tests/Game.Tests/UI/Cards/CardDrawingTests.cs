/*
 * Compares the fronts and backs of cards with named drawings, and tries names and numbers of
 * awkward length and script on them. The first test leaves the comparison to HandDrawing, the
 * second draws into a bitmap with Draw and looks at two pixels.
 */
using SkiaSharp;
using Zarn.UI.Cards;
using Zarn.UI.Football;

namespace Zarn.Game.Tests.UI.Cards;

/// <summary>Cards are composed of a few shared parts, but must look as if each was drawn as a whole.</summary>
public sealed class CardDrawingTests
{
    /// <summary>
    /// Within the margin 600 by 840 remain for the card: 632 - 2 * 16 and 872 - 2 * 16.
    /// </summary>
    private const int Width = 632, Height = 872, Margin = 16;

    public CardDrawingTests() => LocalizationDB.Init(LanguageID.English);

    [Theory]
    [InlineData("common", nameof(CardExamples.Holloway))]
    [InlineData("premium", nameof(CardExamples.Okonkwo))]
    [InlineData("legendary", nameof(CardExamples.Thorne))]
    [InlineData("unique", nameof(CardExamples.Quintero))]
    [InlineData("free", nameof(CardExamples.Marchetti))]
    public void A_card_looks_like_its_drawing(string kind, string example)
    {
        // Attributes take only constants, so the example comes as a property's name and is read by
        // reflection.
        CardFace face = (CardFace)typeof(CardExamples).GetProperty(example)!.GetValue(null)!;
        CardFace unlocked = face with { Locked = false };

        HandDrawing.AssertFollowed($"card-{kind}-front", new CardFront(face, CardSize.Large));
        HandDrawing.AssertFollowed($"card-{kind}-back", new CardBack(face));
        HandDrawing.AssertFollowed($"card-{kind}-medium", new CardFront(unlocked, CardSize.Medium));
        HandDrawing.AssertFollowed($"card-{kind}-small", new CardFront(unlocked, CardSize.Small));
    }

    [Fact]
    public void Any_name_and_number_fits_on_every_card()
    {
        string[] names = ["", "Li", "Wolfeschlegelsteinhausenberger-Featherstonehaugh", "Łukaszewicz", "Иванов", "محمد", "🏈", "O'Brien Jr."];
        foreach (CardFace face in CardExamples.All)
        {
            foreach (string name in names)
            {
                // Names of more than 9 characters go with an empty number, the shorter ones with
                // "100".
                CardFace odd = face with { FirstName = name, LastName = name, Number = name.Length > 9 ? "" : "100", Bonus = 1000, Salary = null };
                foreach (Artwork side in (Artwork[])[new CardFront(odd, CardSize.Small), new CardFront(odd, CardSize.Large), new CardBack(odd)])
                {
                    using SKBitmap drawn = Draw(side);
                    Assert.Equal(255, drawn.GetPixel(Width / 2, Height / 2).Alpha);
                    // The last row lies in the margin, so a pixel that isn't transparent there
                    // means that something ran over the edge.
                    Assert.Equal(0, drawn.GetPixel(Width / 2, Height - 1).Alpha);
                }
            }
        }
    }

    private static SKBitmap Draw(Artwork artwork)
    {
        // The caller has to dispose of the bitmap. Clear makes it transparent, which the check of
        // the margin relies on.
        SKBitmap bitmap = new(new SKImageInfo(Width, Height));
        using SKCanvas canvas = new(bitmap);
        canvas.Clear();
        canvas.Translate(Margin, Margin);
        artwork.Draw(canvas);
        return bitmap;
    }
}
