using Material.Icons;
using Zarn.EventScreens.Summary;
using Zarn.UI.Cards;

namespace Zarn.GameCenter.Points;

/// <summary>A play in a list: its time, what the athlete did, and below that its points by source.</summary>
internal sealed class PlayEntry : Column
{
    private const float NameAt = 128, SmallNameAt = 96, LineGap = 22, IconSize = 30, IconGap = 10;

    private readonly float _nameAt;

    /// <param name="play">The play.</param>
    /// <param name="face">The athlete's card, whose booster sign is shown.</param>
    /// <param name="isSmall">Whether it stands below the athlete's row in the line-up, and so has smaller texts.</param>
    public PlayEntry(PlayOfAthlete play, CardFace face, bool isSmall = false)
    {
        LocalizedText points = new(GameTexts.Gain(play.Points), isSmall ? TextStyle.Number : TextStyle.Head, play.Points < 0 ? Palette.Negative : Palette.Positive);
        _nameAt = isSmall ? SmallNameAt : NameAt;
        Gap = LineGap;
        Children =
        [
            new Row
            {
                Children = [new Label(play.Clock, TextStyle.Number with { Size = isSmall ? 36 : 40 }, Palette.TextDiamond3) { Width = _nameAt }, new LocalizedText(play.Name, isSmall ? TextStyle.Label : TextStyle.Lead) { Grow = 1 }, points],
            },
            .. play.Parts.Select(part => LineOf(part, face)),
        ];
    }

    private Row LineOf(PointsPart part, CardFace face)
    {
        Row line = new()
        {
            Padding = new Insets(_nameAt, 0, 0, 0),
            Gap = IconGap,
            Children = [new LocalizedText(part.Name, TextStyle.Small, Palette.TextDiamond3) { Grow = 1 }, new LocalizedText(GameTexts.Points(part.Points), TextStyle.Small with { EqualDigits = true }, Palette.TextDiamond2)],
        };
        if (SignOf(part.Source, face) is var (icon, color))
            line.Children.Insert(0, new Element { Width = IconSize, Height = TextStyle.Small.CapitalHeight, Children = [new Icon(icon, color, IconSize) { Place = Place.Centre(IconSize, IconSize) }] });
        return line;
    }

    private static (MaterialIconKind Icon, ColorSetting Color)? SignOf(PointSource source, CardFace face) => source switch
    {
        PointSource.CardBooster => (face.AbilityIcon, Palette.TextDiamond3),
        PointSource.CoachBooster => (MaterialIconKind.Whistle, Palette.TextDiamond3),
        PointSource.Modifier => (MaterialIconKind.LightningBolt, Palette.Adrenaline),
        _ => null,
    };
}
