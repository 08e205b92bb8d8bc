using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>Shows a line-up's points on the way to the medals. A pylon marks the next medal.</summary>
public sealed class ScoreBar : Element, IHasTip
{
    private const float BarHeight = 40, Radius = 4, MedalRadius = 40;

    /// <summary>The size of a medal. Its scallops end a little inside its box.</summary>
    private const float MedalSize = 2 * MedalRadius / 0.92f;
    private const float PointsPerMark = 5, ShortMark = 7, LongMark = 12;
    private const float PylonWidth = 12, PylonHeight = 66, PylonDistance = 10;

    private readonly float[] _targets;
    private readonly Medal[] _medals;
    private int _reached;

    /// <param name="targets">The points for each medal, the lowest first.</param>
    public ScoreBar(params ReadOnlySpan<(MedalMetal Metal, float Points)> targets)
    {
        _targets = new float[targets.Length];
        _medals = new Medal[targets.Length];
        for (int i = 0; i < targets.Length; i++)
        {
            _targets[i] = targets[i].Points;
            Children.Add(_medals[i] = new Medal(targets[i].Metal, MedalSize, isReached: false));
        }
        Place = Place.Top(height: BarHeight);
        Overhang = MedalRadius;
    }

    /// <summary>The points so far. Animate them with <c>bar.Animate(() => bar.Score, score => bar.Score = score, 86.4f, Motions.Count)</c>.</summary>
    public float Score
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            _reached = 0;
            for (int i = 0; i < _targets.Length; i++)
            {
                _medals[i].IsReached = value >= _targets[i];
                if (_medals[i].IsReached)
                    _reached = i + 1;
            }
            Redraw();
        }
    }

    /// <summary>The colour of the empty part. On a panel it should be one step lighter than the panel.</summary>
    public ColorSetting Track { private get; init; } = Palette.Default_2;

    /// <summary>Whether a pylon marks the next medal. Switched off after the game, and where several bars stand together.</summary>
    public bool LeadsOn { private get; init; } = true;

    /// <inheritdoc/>
    public TextData Tip => HasPylon ? Texts.ScoreBar_Pylon(NumberLocalizationHelper.Format((int)_targets[_reached])) : default;

    private bool HasPylon => LeadsOn && _reached < _targets.Length;

    /// <summary>The width of one point. The highest medal stands a little before the end of the bar, so that it has room.</summary>
    private float UnitsPerPoint => _targets is [.., > 0 and float last] ? (Width - MedalRadius) / last : 0;

    protected override void OnResized()
    {
        base.OnResized();
        for (int i = 0; i < _medals.Length; i++)
            _medals[i].Position = new(_targets[i] * UnitsPerPoint - MedalSize / 2, (BarHeight - MedalSize) / 2);
    }

    protected override void Draw(SKCanvas canvas)
    {
        float filled = Math.Clamp(Score * UnitsPerPoint, 0, Width);
        canvas.DrawRoundRect(0, 0, Width, Height, Radius, Radius, Brush.Fill(Track));
        int saved = canvas.Save();
        canvas.ClipRect(new SKRect(0, 0, filled, Height));
        canvas.DrawRoundRect(0, 0, Width, Height, Radius, Radius, Brush.Fill(_reached == 0 ? Palette.Light : MedalDrawing.ColorOf(_medals[_reached - 1].Metal)));
        canvas.RestoreToCount(saved);
        YardMarks.Draw(canvas, Width - MedalRadius, Height, filled, PointsPerMark * UnitsPerPoint, ShortMark, LongMark);
        if (!HasPylon)
            return;
        float next = _targets[_reached] * UnitsPerPoint;
        canvas.DrawRoundRect(next - MedalRadius - PylonDistance - PylonWidth, Height - PylonHeight, PylonWidth, PylonHeight, 2, 2, Brush.Fill(Palette.Accent));
    }
}
