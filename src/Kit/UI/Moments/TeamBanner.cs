using Zarn.UI.Football;

namespace Zarn.UI.Moments;

/// <summary>Announces a great moment of a team, from edge to edge in its colours: a field goal, the kick-off, a touchdown.</summary>
public sealed class TeamBanner : Banner
{
    private const float BannerHeight = 352, Margin = 40, SmallEmblem = 80, LargeEmblem = 460, WordAt = 154;

    public TeamBanner(Kit side, TextData word) : base(side.Jersey, isCut: false)
    {
        Place = Place.Top(288, BannerHeight);
        Mask = Mask.Rectangle;
        Children.Add(new Art(new EmblemDrawing(side.Team.Emblem, side.Text), LargeEmblem) { Place = Place.AtRight(-60, -70, LargeEmblem), Strength = 0.24f });
        Children.Add(new Art(new EmblemDrawing(side.Team.Emblem, side.Text), SmallEmblem) { Place = Place.At(Margin + 12, 50, SmallEmblem) });
        Children.Add(new LocalizedText(TextData.Literal(side.Team.Name), TextStyle.Lead, side.Text) { Place = Place.At(164, 76) });
        Children.Add(new LocalizedText(word, TextStyle.Hero with { Size = 232 }, side.Text) { Place = Place.Top(WordAt, margin: Margin), SmallestScale = 0.4f });
    }
}
