using System.Numerics;

namespace Zarn.UI.Overlays;

/// <summary>A panel as high as what it holds. When that is more than there is room for, the middle scrolls between its top and its foot.</summary>
internal class ScrollingPanel : Box
{
    private readonly Element _content;
    private readonly Element _middle;

    /// <summary>The content brings its own margins. One that scrolls by itself, such as a long list, does so here too.</summary>
    public ScrollingPanel(ColorSetting fill, float radius, Element content) : base(fill, radius)
    {
        _content = content;
        if (content is ScrollView)
            content.Place = Place.Fill();
        _middle = content is ScrollView ? new Element { Children = [content] } : new ScrollView { Content = content, Elastic = false };
        CatchesInput = true;
        Children = [_middle];
        // As wide as before, it would keep the height that it had in another window.
        Add(new FitsWindow(_ => InvalidateLayout()));
    }

    /// <summary>What stays at the top.</summary>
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

    /// <summary>What stays at the foot.</summary>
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

    /// <summary>Space around the foot; without a foot, only that below counts.</summary>
    public Insets FootSpace { get; set => InvalidateLayout(ref field, value); }

    /// <summary>The least it takes.</summary>
    public Func<float> LeastHeight { get; init; } = static () => 0;

    /// <summary>The most it takes.</summary>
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
