using Zarn.UI.Football;

namespace Zarn.UI.Moments;

/// <summary>Announces a turn in the game over the field alone: an interception, a fumble, a long gain.</summary>
public sealed class FieldBanner : Banner
{
    private const float BannerHeight = 176, RightMargin = 95, EmblemSize = 92, WordAt = 194;

    public FieldBanner(Kit side, TextData word) : base(side.Jersey)
    {
        Place = Place.Top(446) with { Size = new(-RightMargin, BannerHeight) };
        Children.Add(new Art(new EmblemDrawing(side.Team.Emblem, side.Text), EmblemSize) { Place = Place.Left(56, EmblemSize) });
        Children.Add(new LocalizedText(word, TextStyle.Hero with { Size = 148 }, side.Text) { Place = Place.Fill(WordAt, 0, 76, 0), SmallestScale = 0.4f });
    }
}
