namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>An action of an athlete, and the points for it.</summary>
public sealed class PlayerScoreNotificationElement : Row
{
    /// <param name="description">The action.</param>
    /// <param name="score">The points.</param>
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
