using System.Globalization;
using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Motion;

namespace Zarn.UI.Marks;

/// <summary>A mark in the upper right corner of an element: the number of new things, or a dot.</summary>
public sealed class Badge : Element
{
    /// <summary>Shows a dot without a number.</summary>
    public const int Dot = -1;

    private const int MostShown = 9;
    private const float DotSize = 24, SmallestSize = 36, SidePadding = 8;

    private readonly Label _number = new(TextStyle.Button with { Size = 24 }) { Place = Place.Fill(), Align = Align.Centre, Color = Palette.OnLight };

    /// <summary>The badge is hidden if the count is 0.</summary>
    public Badge(int count = 0)
    {
        Place = Place.AtRight(4, 4);
        Active = false;
        Children = [_number];
        Count = count;
    }

    /// <summary>The number of new things: 0 hides the badge, <see cref="Dot"/> shows no number.</summary>
    public int Count
    {
        get;
        set
        {
            if (field == value)
                return;
            bool more = value > field || value == Dot;
            field = value;
            Active = value != 0;
            _number.Text = value switch
            {
                <= 0 => "",
                > MostShown => $"{MostShown}+",
                _ => value.ToString(CultureInfo.InvariantCulture),
            };
            InvalidateLayout();
            if (more && ActiveInTree)
                this.LightUp();
        }
    }

    /// <summary>The colour of a ring around it, for badges on pictures.</summary>
    public ColorSetting? Ring { get; init; }

    protected override Vector2 MeasureContent(float width) => Count == Dot
        ? new(DotSize)
        : new(Math.Max(SmallestSize, _number.Measure(width).X + 2 * SidePadding), SmallestSize);

    protected override void Draw(SKCanvas canvas)
    {
        const float gap = 6;
        float radius = Height / 2;
        if (Ring is { } ring)
            canvas.DrawRoundRect(-gap, -gap, Width + 2 * gap, Height + 2 * gap, radius + gap, radius + gap, Brush.Fill(ring));
        canvas.DrawRoundRect(0, 0, Width, Height, radius, radius, Brush.Fill(Palette.Light));
    }
}
