using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Drawing;
using Zarn.Engine.Layout;

namespace Zarn.Engine.Text;

/// <summary>
/// A text on the screen. Its height is measured from the top of the first line's capitals to the last baseline, so that distances to
/// other elements are the visible ones. A text that is too long is shrunk to 70 % at most and then cut with "…". In a small window,
/// letters stay large enough to be read.
/// </summary>
public partial class Label : Element, ITinted
{
    /// <summary>For <see cref="MaxLines"/>: as many lines as the text needs, or as fit into a given height.</summary>
    public const int AnyNumber = 0;

    // How far descenders, accents on capitals and glows may reach beyond the rectangle.
    private const float Reach = 80;
    private const float Tolerance = 0.5f;

    private MarkedText _text;
    private string? _markup;
    private TextStyle _style;

    /// <summary>The style that is used: <see cref="Style"/>, or larger if that would be too small to read. And how far it may shrink.</summary>
    private TextStyle _legible;
    private float _leastScale;
    private TextLayout? _layout;
    private TextFrame _layoutFrame;
    private TextLayout? _settled;
    private Vector2 _settledSize;
    private CounterText? _counter;

    /// <summary>An empty text.</summary>
    public Label(TextStyle style)
    {
        _style = _legible = style;
        StayLegible();
        Overhang = Reach;
    }

    /// <summary>A plain text without tags, white unless a colour is given.</summary>
    public Label(string text, TextStyle style, ColorSetting? color = null) : this(style)
    {
        _text = MarkedText.Literal(text);
        if (color is { } given)
            Color = given;
    }

    /// <summary>The visible text. Tags in it have no effect, so it can be set to text from players.</summary>
    public string Text
    {
        get => _counter is null ? _text.Characters : _counter.Characters.ToString();
        set
        {
            if (_counter is null && _text.IsLiteral && _text.Characters == value)
                return;
            Change(MarkedText.Literal(value));
        }
    }

    /// <summary>The same without making a string, for code that needs it in every frame.</summary>
    protected ReadOnlySpan<char> Characters => _counter is null ? _text.Characters : _counter.Characters;

    /// <summary>Sets a text with tags. Parts that come from players or feeds must go through <see cref="MarkedText.Escape"/> first.</summary>
    public string Markup
    {
        set
        {
            if (_counter is null && _markup == value)
                return;
            Change(MarkedText.Parse(value));
            _markup = value;
        }
    }

    /// <summary>Font, size and weight.</summary>
    public TextStyle Style
    {
        get => _style;
        set
        {
            if (_style == value)
                return;
            _style = value;
            StayLegible();
            ShowAsText();
            Forget();
        }
    }

    /// <summary>The colour of all text without a colour tag.</summary>
    public ColorSetting Color { get; set => Redraw(ref field, value); } = Drawing.Color.White;

    ColorSetting ITinted.Tint { get => Color; set => Color = value; }

    /// <summary>Shadow or glow behind the letters.</summary>
    public TextEffects? Effects
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ShowAsText();
            Redraw();
        }
    }

    /// <summary>How lines are aligned across the width.</summary>
    public Align Align { get; set => Forget(ref field, value); }

    /// <summary>How the text is aligned in an element that is higher.</summary>
    public Align AlignDown { get; set => Redraw(ref field, value); } = Align.Centre;

    /// <summary>The largest number of lines; <see cref="AnyNumber"/> for running text.</summary>
    public int MaxLines { get; set => Forget(ref field, value); } = 1;

    /// <summary>How far the text may shrink before it is cut; 1 for not at all.</summary>
    public float SmallestScale
    {
        get;
        set
        {
            Forget(ref field, value);
            StayLegible();
        }
    } = TextFrame.UsualShrinking;

    /// <summary>The number of lines, as last laid out.</summary>
    public int LineCount => Settled().LineCount;

    /// <summary>Whether the end of the text was cut off.</summary>
    public bool IsCut => Settled().IsCut;

    /// <summary>
    /// Shows a single line that changes in every frame, such as a number that counts up, without making a string. All digits have the
    /// same width.
    /// </summary>
    public void Show(ReadOnlySpan<char> characters)
    {
        if (_counter is not null && characters.SequenceEqual(_counter.Characters))
            return;
        float width = _counter?.Width ?? -1;
        CounterText counter = _counter ?? new CounterText();
        if (Effects is not null || !counter.Set(characters, _legible))
        {
            Text = characters.ToString();
            return;
        }

        _counter = counter;
        if (Math.Abs(width - counter.Width) < Tolerance)
            Redraw();
        else
            InvalidateLayout();
    }

    protected override Vector2 MeasureContent(float width)
    {
        if (_counter is not null)
            return new(Math.Min(width, _counter.Width), _legible.CapitalHeight);
        if (_text.Characters.Length == 0)
            return Vector2.Zero;
        TextLayout layout = LayoutIn(width);
        // A text that has been shrunk takes the whole width.
        return new(layout.Scale < 1 ? width : layout.Width, layout.Height);
    }

    protected internal override void Draw(SKCanvas canvas)
    {
        if (_counter is not null)
        {
            DrawCounter(canvas, _counter);
            return;
        }

        if (_text.Characters.Length == 0)
            return;
        DrawTouch(canvas);
        TextLayout layout = Settled();
        layout.Draw(canvas, 0, Offset(AlignDown, Height - layout.Height), Color.GetColor(), Effects, LinkColor?.GetColor());
    }

    private static float Offset(Align align, float spare) => align switch
    {
        Align.Centre => spare / 2,
        Align.End => spare,
        _ => 0,
    };

    private void DrawCounter(SKCanvas canvas, CounterText counter)
    {
        float scale = counter.Width > Width + Tolerance ? Width / counter.Width : 1;
        float capitals = _legible.CapitalHeight * scale;
        float x = Offset(Align, Width - counter.Width * scale);
        counter.Draw(canvas, x, Offset(AlignDown, Height - capitals) + capitals, scale, Color.GetColor());
    }

    /// <summary>The text, laid out for the element's current size.</summary>
    private TextLayout Settled()
    {
        if (_settled is not null && _settledSize == Size)
            return _settled;
        _settled = LayoutIn(Width);
        _settledSize = Size;
        if (_settled.LineCount == 1 || _settled.Height <= Height + Tolerance)
            return _settled;

        int room = 1 + (int)((Height + Tolerance - _legible.CapitalHeight) / (_legible.Size * _legible.LineSpacing));
        return _settled = LayoutFor(FrameOf(Width, Math.Max(1, room)));
    }

    /// <summary>Lays the text out. If it would be cut only because its letters must stay large enough to read, it gets one more line.</summary>
    private TextLayout LayoutIn(float width)
    {
        TextLayout layout = LayoutFor(FrameOf(width, MaxLines));
        bool isHeldLarge = _leastScale > SmallestScale || _legible.Size > _style.Size;
        if (!layout.IsCut || !isHeldLarge)
            return layout;
        TextLayout longer = new(_text, _legible, FrameOf(width, MaxLines + 1));
        return longer.IsCut || longer.BreaksWords ? layout : longer;
    }

    private TextLayout LayoutFor(TextFrame frame)
    {
        if (_layout is null || _layoutFrame != frame)
            (_layout, _layoutFrame) = (new TextLayout(_text, _legible, frame), frame);
        return _layout;
    }

    /// <summary>The window's size has changed, and with it the smallest size that can be read.</summary>
    internal void FitWindow()
    {
        (TextStyle, float) before = (_legible, _leastScale);
        StayLegible();
        if ((_legible, _leastScale) == before)
            return;
        ShowAsText();
        Forget();
    }

    private void StayLegible()
    {
        float smallest = Stage.IsRunning ? Stage.Current.SmallestText : 0;
        _legible = _style.Size < smallest ? _style with { Size = smallest } : _style;
        _leastScale = Math.Clamp(smallest / _legible.Size, SmallestScale, 1);
    }

    private TextFrame FrameOf(float width, int lines) => new(width, Align, lines, _leastScale);

    private void Change(MarkedText text)
    {
        _counter = null;
        _markup = null;
        _text = text;
        Forget();
    }

    /// <summary>Turns a counter into an ordinary text, because counters can't have effects or another style.</summary>
    private void ShowAsText()
    {
        if (_counter is not null)
            Change(MarkedText.Literal(Text));
    }

    /// <summary>For setters of properties that move the letters: sets the field, and has the text laid out again if the value is new.</summary>
    private void Forget<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Forget();
    }

    private void Forget()
    {
        _layout = _settled = null;
        InvalidateLayout();
    }
}
