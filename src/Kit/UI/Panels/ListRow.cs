using System.Numerics;
using Material.Icons;
using SkiaSharp;
using Zarn.Engine.Input;

namespace Zarn.UI.Panels;

/// <summary>
/// A row of a list: a picture, a name with a second line, and other elements on the right. It takes the whole width of its list. With a
/// <see cref="Pressable.Press"/> it can be pressed.
/// </summary>
public sealed class ListRow : ButtonBase, IListed
{
    /// <summary>The space on both sides of a list.</summary>
    public const float SideMargin = 40;

    /// <summary>Its height unless another one is set, or the name needs two lines. In menus it is 112.</summary>
    public const float UsualHeight = 152;

    private const float PictureGap = 28, IconSize = 56, UsualTextGap = 22, RightGap = 24, Ends = 28;
    private const float MarkGap = 20, MostBeforeMark = 500, Faint = 0.6f;

    private readonly LocalizedText _title, _detail;
    private readonly Column _texts;
    private readonly Row _right = new() { Gap = RightGap, Active = false };
    private readonly Icon _arrow = new(MaterialIconKind.ChevronRight, Palette.TextDiamond4) { Active = false };
    private readonly Row _row;
    private readonly float _beside;
    private readonly TwoWayButton? _switch;
    private Row? _heading;

    /// <summary>A row with a name and, if wanted, a second line.</summary>
    public ListRow(TextData title, TextData detail = default)
    {
        _title = new LocalizedText(title, TextStyle.Lead) { MaxLines = 2 };
        _detail = new LocalizedText(detail, TextStyle.Small, Palette.TextDiamond3) { Active = !detail.IsNullOrEmpty };
        _texts = new Column { Gap = UsualTextGap, Grow = 1, Children = [_title, _detail] };
        _row = new Row { Place = Place.Fill(SideMargin, 0, SideMargin, 0), Gap = PictureGap, Children = [_texts, _right, _arrow] };
        Place = Place.Top();
        Children = [_row];
        OnStateChanged();
    }

    /// <summary>Raised with the id of a link that the player presses in one of the texts.</summary>
    public event Action<string>? LinkPressed
    {
        add
        {
            _title.LinkPressed += value;
            _detail.LinkPressed += value;
        }
        remove
        {
            _title.LinkPressed -= value;
            _detail.LinkPressed -= value;
        }
    }

    /// <summary>The name.</summary>
    public TextData Title { get => _title.TextData; set => _title.TextData = value; }

    /// <summary>The second line. If it is empty, the name stands in the middle.</summary>
    public TextData Detail
    {
        get => _detail.TextData;
        set
        {
            _detail.TextData = value;
            _detail.Active = !value.IsNullOrEmpty;
        }
    }

    /// <summary>Stands before the texts, 88 to 96 wide.</summary>
    public Element? Picture
    {
        get;
        set
        {
            field?.Destroy();
            field = value;
            if (value is not null)
                _row.Children.Insert(0, value);
        }
    }

    /// <summary>An icon in place of a picture, as in menus.</summary>
    public MaterialIconKind? Icon
    {
        init
        {
            if (value is { } kind)
                Picture = new Icon(kind, Palette.TextDiamond3, IconSize);
        }
    }

    /// <summary>Stands right after the name, such as a captain's mark. It stays visible however long the name is.</summary>
    public Element? Mark
    {
        get;
        set
        {
            field?.Destroy();
            field = value;
            _title.MaxLines = value is null ? 2 : 1;
            _title.Most = new(value is null ? float.PositiveInfinity : MostBeforeMark, float.PositiveInfinity);
            if (value is null)
                return;
            if (_heading is null)
            {
                _heading = new Row { Gap = MarkGap };
                _texts.Children.Insert(_title.Index, _heading);
                _title.MoveTo(_heading);
            }
            _heading.Children.Add(value);
        }
    }

    /// <summary>Whether the person or thing in the row doesn't exist any more. The elements on the right aren't faint.</summary>
    public bool IsFaint
    {
        set
        {
            _texts.Opacity = value ? Faint : 1;
            Picture?.Opacity = value ? Faint : 1;
        }
    }

    /// <summary>The elements at the right end: a number, a countdown, buttons, a switch.</summary>
    public ElementList Right
    {
        set
        {
            _right.Children = value;
            _right.Active = value.Count > 0;
        }
    }

    /// <summary>A switch at the right end. A press anywhere on the row switches it.</summary>
    public TwoWayButton Switch
    {
        init
        {
            _switch = value;
            value.BlocksInput = false;
            IsSwitch = true;
            Right = [value];
            Pressed += value.Turn;
        }
    }

    /// <summary>Whether there is an arrow at the right end, which shows that a press opens a page.</summary>
    public bool LeadsOn { get => _arrow.Active; set => _arrow.Active = value; }

    /// <summary>Puts the second line above the name, as in notifications.</summary>
    public bool DetailFirst { init => _texts.Children.Insert(value ? 0 : 1, _detail); }

    /// <summary>The name's colour, if it isn't the usual one. Red is for rows that end something.</summary>
    public ColorSetting? Color
    {
        get;
        set
        {
            field = value;
            OnStateChanged();
        }
    }

    /// <summary>The space on both sides; 0 in popups, which have their own.</summary>
    public float Margin
    {
        init
        {
            _row.Place = Place.Fill(value, 0, value, 0);
            // Without a margin the colour of the touch still reaches the edges of the popup.
            _beside = value == 0 ? SideMargin : 0;
        }
    }

    /// <summary>Space between the name and the second line.</summary>
    public float TextGap { init => _texts.Gap = value; }

    /// <summary>Whether there is a line below the row, starting at the text, as on sheets.</summary>
    public bool HasLine { get; init; }

    /// <summary>Whether the row has a lighter ground from edge to edge, because it is open or the next one.</summary>
    public bool Opened { get; set => Redraw(ref field, value); }

    /// <summary>Whether the row shows the player, among others.</summary>
    public bool IsOwn { get; set => Redraw(ref field, value); }

    protected override Outline Outline => new(EdgeToEdge(this, _beside), 0);

    protected override float RingDistance => -4;

    protected internal override bool IsThing => true;

    /// <summary>Draws the ground of an open row, from edge to edge and one step lighter than the screen or sheet.</summary>
    internal static void DrawOpened(SKCanvas canvas, Element row)
    {
        Area area = EdgeToEdge(row, beside: 0);
        canvas.DrawRect(area.Left, 0, area.Width, row.Height, Brush.Fill(row.FindAbove<IOverScreen>() is null ? Palette.Default_1 : Palette.Default_2));
    }

    /// <summary>The area of a row that reaches the edges of its screen, sheet or panel, even if the list is narrower than that.</summary>
    private static Area EdgeToEdge(Element row, float beside)
    {
        for (Element? above = row.Parent; above is not null; above = above.Parent)
        {
            if (above is not (Panel or ScrollView { Sideways: false }))
                continue;
            Area place = above.AreaIn(row);
            return new(place.Left, 0, place.Right, row.Height);
        }
        return new(-beside, 0, row.Width + beside, row.Height);
    }

    protected override Vector2 MeasureContent(float width)
    {
        float margins = -_row.Place.Size.X;
        return new(width, Math.Max(UsualHeight, _row.Measure(width - margins).Y + 2 * Ends));
    }

    protected override void DrawGround(SKCanvas canvas)
    {
        if (Opened)
            DrawOpened(canvas, this);
        if (HasLine)
        {
            const float thickness = 2;
            float left = _texts.AreaIn(this).Left;
            canvas.DrawRect(left, Height - thickness, Width - left, thickness, Brush.Fill(Palette.Default_2));
        }
        if (!IsOwn)
            return;
        const float line = 4, fromSides = 16, radius = 16;
        canvas.DrawRoundRect(fromSides + line / 2, line / 2, Width - 2 * fromSides - line, Height - line, radius, radius, Brush.Stroke(Palette.Light, line));
    }

    protected override void OnPressing()
    {
        // The switch has a sound of its own.
        if (_switch is null)
            base.OnPressing();
    }

    protected override void OnStateChanged()
    {
        bool off = State == ControlState.Disabled;
        _title.Color = off ? Palette.TextDiamond5 : Color ?? Palette.TextDiamond1;
        _detail.Color = off ? Palette.TextDiamond5 : Palette.TextDiamond3;
        _arrow.Color = off ? Palette.TextDiamond5 : Palette.TextDiamond4;
        base.OnStateChanged();
    }
}
