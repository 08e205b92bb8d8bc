using SkiaSharp;
using Svg.Skia;
using Zarn.Localisation;
using Zarn.UI.Cards;
using Zarn.UI.Football;

namespace Zarn.Game.Tests.UI.Cards;

/// <summary>Cards are put together from few shared parts, and must look as if each had been drawn by hand.</summary>
public sealed class CardDrawingTests
{
    /// <summary>Edges may differ by a part of a pixel, of which small pictures have more.</summary>
    private const double MostDifference = 0.005, MostDifferenceWhenSmall = 0.01;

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
        CardFace face = (CardFace)typeof(CardExamples).GetProperty(example)!.GetValue(null)!;
        CardFace unlocked = face with { Locked = false };

        AssertLooksLike($"card-{kind}-front", new CardFront(face, CardSize.Large));
        AssertLooksLike($"card-{kind}-back", new CardBack(face));
        AssertLooksLike($"card-{kind}-medium", new CardFront(unlocked, CardSize.Medium));
        AssertLooksLike($"card-{kind}-small", new CardFront(unlocked, CardSize.Small));
    }

    [Fact]
    public void Any_name_and_number_fits_on_every_card()
    {
        string[] names = ["", "Li", "Wolfeschlegelsteinhausenberger-Featherstonehaugh", "Łukaszewicz", "Иванов", "محمد", "🏈", "O'Brien Jr."];
        foreach (CardFace face in CardExamples.All)
        {
            foreach (string name in names)
            {
                CardFace odd = face with { FirstName = name, LastName = name, Number = name.Length > 9 ? "" : "100", Bonus = 1000, Salary = null };
                foreach (Artwork side in (Artwork[])[new CardFront(odd, CardSize.Small), new CardFront(odd, CardSize.Large), new CardBack(odd)])
                {
                    using SKBitmap drawn = Draw(side.Draw);
                    Assert.Equal(255, drawn.GetPixel(Width / 2, Height / 2).Alpha);
                    Assert.Equal(0, drawn.GetPixel(Width / 2, Height - 1).Alpha);
                }
            }
        }
    }

    private static void AssertLooksLike(string drawing, Artwork artwork)
    {
        using SKSvg svg = new();
        SKPicture picture = svg.Load(Path.Combine(Repository.Folder, "tests", "Game.Tests", "UI", "Drawings", $"{drawing}.svg"))!;
        float scale = picture.CullRect.Width / artwork.Box.Width;
        using SKBitmap expected = Draw(canvas => canvas.DrawPicture(picture), scale), drawn = Draw(artwork.Draw, scale, toScale: true);
        double difference = Difference(expected.GetPixelSpan(), drawn.GetPixelSpan());
        Assert.True(difference < (scale < 1 ? MostDifferenceWhenSmall : MostDifference), $"{drawing} differs by {difference:P2}");
    }

    private static SKBitmap Draw(Action<SKCanvas> draw, float size = 1, bool toScale = false)
    {
        SKBitmap bitmap = new(new SKImageInfo((int)(Width * size), (int)(Height * size)));
        using SKCanvas canvas = new(bitmap);
        canvas.Clear();
        canvas.Translate(MathF.Ceiling(Margin * size), MathF.Ceiling(Margin * size));
        if (toScale) canvas.Scale(size);
        draw(canvas);
        return bitmap;
    }

    private static double Difference(ReadOnlySpan<byte> a, ReadOnlySpan<byte> b)
    {
        long sum = 0;
        for (int i = 0; i < a.Length; i++) sum += Math.Abs(a[i] - b[i]);
        return sum / 255.0 / a.Length;
    }
}
