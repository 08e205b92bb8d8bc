using System.Globalization;
using Material.Icons;
using SkiaSharp;

namespace Zarn.UI.Numbers;

/// <summary>The state of a step in a ladder.</summary>
public enum StepState
{
    /// <summary>Beyond the next step.</summary>
    Ahead,
    /// <summary>The step that the player will reach next.</summary>
    Next,
    /// <summary>Reached already.</summary>
    Reached,
}

/// <summary>One level in the ladder of levels, with the experience that it needs and its rewards.</summary>
public sealed class LadderStep : Element
{
    /// <summary>The height of a step. There is no gap between steps.</summary>
    public const float StepHeight = 176;

    private const float BarAt = 80, BarWidth = 32, PlateAt = 40, PlateWidth = 112, PlateHeight = 72, TextAt = 216, RightMargin = 40;
    private const float MarkEvery = 44, ShortMark = 8, LongMark = 12;

    /// <summary>The mark in the middle of a step. The plate hides it.</summary>
    private const int MiddleMark = 2;

    private readonly Label _number = new(TextStyle.Head) { Place = Place.Left(PlateAt, PlateWidth, PlateHeight), Align = Align.Centre };
    private readonly Icon _check = new(MaterialIconKind.CheckBold, Palette.OnLight) { Place = Place.Left(PlateAt + (PlateWidth - 40) / 2, 40, 40) };
    private readonly LocalizedText _takes = new(TextStyle.Title);
    private readonly Element _row;
    private readonly Element _rewards = new() { Place = Place.Right(RightMargin) };
    private StepState _state;
    private bool _isLast;

    /// <summary>An empty step. Call <see cref="Show"/> to fill it, also more than once.</summary>
    public LadderStep()
    {
        LocalizedText unit = new(Texts.Level_Experience, TextStyle.Small, Palette.TextDiamond3);
        Column takes = new() { Place = Place.Left(TextAt), Gap = 22, Children = [_takes, unit] };
        _row = new Element { Place = Place.Fill(), Children = [takes, _rewards] };
        Place = Place.Top(height: StepHeight);
        Children = [_row, _number, _check];
    }

    /// <summary>Shows a level. Above the last one the bar doesn't go on.</summary>
    public void Show(int level, long experience, StepState state, Rewards? rewards = null, bool isLastLevel = false)
    {
        (_state, _isLast) = (state, isLastLevel);
        _takes.TextData = NumberLocalizationHelper.Format(experience);
        _takes.Color = state == StepState.Next ? Palette.TextDiamond1 : Palette.TextDiamond2;
        _rewards.Children = rewards is null ? [] : [rewards];
        _number.Text = level.ToString(CultureInfo.InvariantCulture);
        _number.Color = state == StepState.Next ? Palette.TextDiamond1 : Palette.TextDiamond3;
        _number.Active = state != StepState.Reached;
        _check.Active = state == StepState.Reached;
        _row.Opacity = state == StepState.Reached ? 0.5f : 1;
        Redraw();
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (_state == StepState.Next)
            canvas.DrawRect(0, 0, Width, Height, Brush.Fill(Palette.Default_1));
        bool reached = _state == StepState.Reached;
        int firstMark = _isLast ? MiddleMark : 0;
        float top = firstMark * MarkEvery;
        canvas.DrawRect(BarAt, top, BarWidth, Height - top, Brush.Fill(reached ? Palette.Light : Palette.Default_3));
        SKPaint marks = Brush.Fill(YardMarks.ColorOn(reached));
        // The first mark stands at the border to the step above, so that the bar looks continuous.
        for (int i = firstMark; i * MarkEvery < Height; i++)
        {
            float y = i * MarkEvery - YardMarks.MarkWidth / 2, length = i % 2 == 0 ? LongMark : ShortMark;
            canvas.DrawRect(BarAt, y, length, YardMarks.MarkWidth, marks);
            canvas.DrawRect(BarAt + BarWidth - length, y, length, YardMarks.MarkWidth, marks);
        }

        const float radius = 8, line = 4;
        float plateTop = (Height - PlateHeight) / 2;
        canvas.DrawRoundRect(PlateAt, plateTop, PlateWidth, PlateHeight, radius, radius, Brush.Fill(reached ? Palette.Light : Palette.Default_2));
        if (_state != StepState.Next)
            return;
        canvas.DrawRoundRect(PlateAt + line / 2, plateTop + line / 2, PlateWidth - line, PlateHeight - line, radius, radius, Brush.Stroke(Palette.Light, line));
    }
}
