using SkiaSharp;

namespace Zarn.UI.Numbers;

/// <summary>A row of upright strokes that shows a level by how many are lit.</summary>
public sealed class HashMarks : Element
{
    private const float MarkWidth = 6, Gap = 6, MarkHeight = 22;

    private readonly int _count;
    private readonly float _markWidth;

    public HashMarks(int lit, int count, float markWidth = MarkWidth, float height = MarkHeight)
    {
        (Lit, _count, _markWidth) = (lit, count, markWidth);
        (Width, Height) = (count * (markWidth + Gap) - Gap, height);
    }

    /// <summary>The number of lit strokes.</summary>
    public int Lit { get; set => Redraw(ref field, value); }

    /// <summary>The colour of lit strokes.</summary>
    public ColorSetting Color { get; set => Redraw(ref field, value); } = Palette.Light;

    protected override void Draw(SKCanvas canvas)
    {
        for (int i = 0; i < _count; i++)
            canvas.DrawRect(i * (_markWidth + Gap), 0, _markWidth, Height, Brush.Fill(i < Lit ? Color : Palette.Default_4));
    }
}

/// <summary>The difficulty of an event: four strokes, and its name.</summary>
public sealed class Difficulty : Row
{
    /// <summary>The names of the levels, the easiest first.</summary>
    public static IReadOnlyList<TextData> Names { get; } =
        [Texts.EventDetail_Exhibition, Texts.EventDetail_Rookie, Texts.EventDetail_Pro, Texts.EventDetail_AllStar];

    private readonly HashMarks _marks = new(0, Names.Count);
    private readonly LocalizedText _name = new(TextStyle.Label);

    /// <summary>From 1, the easiest, to 4.</summary>
    public Difficulty(int level)
    {
        Gap = 14;
        Children = [_marks, _name];
        Level = level;
    }

    /// <summary>From 1, the easiest, to 4.</summary>
    public int Level
    {
        get => _marks.Lit;
        set => (_marks.Lit, _name.TextData) = (value, Names[value - 1]);
    }
}
