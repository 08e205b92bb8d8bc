using System.Numerics;

namespace Zarn.UI.Overlays;

/// <summary>A panel as high as its content. If there isn't enough room, the middle scrolls between a fixed top and a fixed bottom.</summary>
internal class ScrollingPanel : Box
{
    private readonly Element _content;
    private readonly Element _middle;

    /// <summary>The content has margins of its own. If it can scroll by itself, as a long list does, it isn't put into another scroll view.</summary>
    public ScrollingPanel(ColorSetting fill, float radius, Element content) : base(fill, radius)
    {
        _content = content;
        if (content is ScrollView)
            content.Place = Place.Fill();
        _middle = content is ScrollView ? new Element { Children = [content] } : new ScrollView { Content = content, Elastic = false };
        CatchesInput = true;
        Children = [_middle];
        // The width may stay the same in another window, and then the height wouldn't be measured again by itself.
        Add(new FitsWindow(_ => InvalidateLayout()));
    }

    /// <summary>The fixed part at the top.</summary>
    public Element? Top
    {
        get;
        set
        {
            field = value;
            if (value is not null)
                Children.Add(value);
        }
    }

    /// <summary>The fixed part at the bottom.</summary>
    public Element? Foot
    {
        get;
        set
        {
            field = value;
            if (value is not null)
                Children.Add(value);
        }
    }

    /// <summary>The space around the fixed part at the bottom. Without that part, only the lower space counts.</summary>
    public Insets FootSpace { get; set => InvalidateLayout(ref field, value); }

    /// <summary>The minimum height.</summary>
    public Func<float> LeastHeight { get; init; } = static () => 0;

    /// <summary>The maximum height.</summary>
    public Func<float> MostHeight { get; init; } = static () => Stage.Current.Canvas.Y;

    protected override Vector2 MeasureContent(float width)
    {
        float wanted = TopHeight(width) + _content.Measure(width).Y + FootHeight(width);
        return new(width, Math.Min(Math.Max(wanted, LeastHeight()), MostHeight()));
    }

    protected override void Arrange()
    {
        base.Arrange();
        float top = TopHeight(Width), foot = FootHeight(Width);
        if (Top is not null)
            Put(Top, 0, 0, Width, top);
        Put(_middle, 0, top, Width, Height - top - foot);
        if (Foot is not null)
            Put(Foot, FootSpace.Left, Height - foot + FootSpace.Top, Width - FootSpace.Across, foot - FootSpace.Down);
    }

    private float TopHeight(float width) => Top?.Measure(width).Y ?? 0;

    private float FootHeight(float width) => Foot is null ? FootSpace.Bottom : Foot.Measure(width - FootSpace.Across).Y + FootSpace.Down;
}
