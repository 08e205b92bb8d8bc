namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>Something that an athlete did, and the points for it.</summary>
public sealed class PlayerScoreNotificationElement : Row
{
    /// <param name="description">What he did.</param>
    /// <param name="score">How many points.</param>
    public PlayerScoreNotificationElement(TextData description, float score)
    {
        Gap = 12;
        Across = Align.End;
        Children =
        [
            new LocalizedText(description, TextStyle.Body, Palette.TextDiamond2) { Grow = 1 },
            new LocalizedText(NumberLocalizationHelper.FormatNumber(score, 2), TextStyle.Number),
            new LocalizedText(Texts.Generic_PointSuffix, TextStyle.Small, Palette.TextDiamond3),
        ];
    }
}
