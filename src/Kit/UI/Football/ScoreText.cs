/*
 * Writes a team's first points at once, counts later ones up from the previous number while the
 * text is active, and shows null as unknown.
 */
using Zarn.Engine.Motion;

namespace Zarn.UI.Football;

/// <summary>A team's points, which count up to a new number while they are visible.</summary>
internal sealed class ScoreText(float size) : LocalizedText(TextStyle.Hero with { Size = size })
{
    private int? _score;
    private Tween? _counting;

    public void Show(int? score, Color color, bool hasLost)
    {
        Color = color;
        Opacity = hasLost ? GameBand.LosersStrength : 1;
        int? before = _score;
        _score = score;
        // Equal points leave a running count alone, but a text that is still empty gets written,
        // even for null.
        if (score == before && !TextData.IsNullOrEmpty)
            return;
        // Stopped first, so that an old count cannot overwrite the new text.
        _counting?.Kill();
        if (score is not { } points)
            TextData = NumberLocalizationHelper.Unknown;
        else if (before is { } from && ActiveInTree)
            _counting = this.Animate(() => from, Write, points, Motions.Count);
        else
            Write(points);
    }

    private void Write(int points) => TextData = NumberLocalizationHelper.FormatNumber(points);
}
