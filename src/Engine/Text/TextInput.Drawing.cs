/*
 * Lays out the typed text, keeps the caret in view and draws selection, text and caret. LayoutFor
 * builds the layout from Displayed and caches it until the width changes or Forget drops it;
 * measuring, drawing, pointer hits and caret movement share it. Draw scrolls first, because
 * Origin, from which the places of text, caret and selection follow, contains the scrolling.
 * ShowCaret restarts the blinking and tells the window where typing happens.
 */
using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Drawing;
using Zarn.Engine.Layout;

namespace Zarn.Engine.Text;

/// <summary>How the typed text is laid out, scrolled and drawn.</summary>
public partial class TextInput
{
    private const float CaretWidth = 4;
    private const float CaretToSize = 1.3f;
    private const char PasswordDot = '•';

    private static readonly TimeSpan _blinkTime = TimeSpan.FromSeconds(0.5);

    private TextLayout? _layout;
    private TextLayout? _placeholderLayout;
    private float _layoutWidth;
    /// <summary>
    /// How far the text is moved left and up. Origin subtracts it, and only ScrollToCaret changes
    /// it.
    /// </summary>
    private Vector2 _scrolled;
    private Routine? _blinking;
    private bool _caretShown;

    /// <summary>Font and size of the typed text.</summary>
    public TextStyle Style { get; }

    /// <summary>Space between the edges and the text. A single line is centred in the height.</summary>
    public Insets Padding { get; init; } = new(32, 40);

    /// <summary>The text that is shown while the field is empty.</summary>
    public string Placeholder
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            _placeholderLayout = null;
            Redraw();
        }
    } = "";

    /// <summary>Colour of the text.</summary>
    public ColorSetting Color { get; init; } = Drawing.Color.White;

    /// <summary>Colour of the placeholder.</summary>
    public ColorSetting PlaceholderColor { get; init; } = Drawing.Color.White.Fade(0.5f);

    /// <summary>Colour of the caret.</summary>
    public ColorSetting CaretColor { get; init; } = Drawing.Color.White;

    /// <summary>Colour behind selected text.</summary>
    public ColorSetting SelectionColor { get; init; } = Drawing.Color.White.Fade(0.25f);

    /// <summary>Up to how many lines the field grows with its text; 0 for no limit.</summary>
    public int MaxVisibleLines { get; init; }

    protected override Vector2 MeasureContent(float width)
    {
        // The first line counts with the height of its capitals only, and each further one adds a
        // line height: three lines need the capitals, two line heights and the padding.
        float height = Style.CapitalHeight;
        if (HasLines)
        {
            TextLayout layout = LayoutFor(width - Padding.Across);
            int lines = MaxVisibleLines > 0 ? Math.Min(MaxVisibleLines, layout.LineCount) : layout.LineCount;
            height += (lines - 1) * layout.LineHeight;
        }

        return new(width, height + Padding.Down);
    }

    /// <summary>
    /// The placeholder is shrunk to fit the width, so it must be laid out again. The typed text
    /// needs nothing here, because LayoutFor compares the width itself.
    /// </summary>
    protected override void OnResized() => _placeholderLayout = null;

    protected internal override void Draw(SKCanvas canvas)
    {
        TextLayout layout = LayoutFor(Inner.Width);
        // This must come before Origin is read, or the text would be drawn with the scrolling of
        // the previous frame.
        ScrollToCaret(layout);
        Vector2 origin = Origin;
        int saved = canvas.Save();
        // The text is cut off at the sides, but needs some room above and below for accents, descenders and the caret.
        canvas.ClipRect(new SKRect(Inner.Left, HasLines ? Inner.Top - Style.Size / 2 : 0, Inner.Right, HasLines ? Inner.Bottom + Style.Size / 2 : Height));
        // Drawn before the text, so that it lies behind the letters.
        if (Focused)
            DrawSelection(canvas, layout, origin);
        if (Text.Length == 0 && _composing.Length == 0)
            DrawPlaceholder(canvas, origin);
        layout.Draw(canvas, origin.X, origin.Y, Color.GetColor());
        if (Focused && _caretShown)
        {
            Area caret = CaretArea(layout);
            canvas.DrawRect(caret.Left, caret.Top, caret.Width, caret.Height, Brush.Fill(CaretColor));
        }

        canvas.RestoreToCount(saved);
    }

    private Area Inner => new(Padding.Left, Padding.Top, Width - Padding.Right, Height - Padding.Bottom);

    /// <summary>The place of the text's beginning, which may be far outside when the text is scrolled.</summary>
    private Vector2 Origin => new Vector2(Padding.Left, HasLines ? Padding.Top : (Height - Style.CapitalHeight) / 2) - _scrolled;

    /// <summary>
    /// Composed text stands in place of the selection, so its caret counts from the selection's
    /// start: with a start of 5 and a composing caret of 2, the caret is at 7.
    /// </summary>
    private int DisplayedCaret => _composing.Length > 0 ? _edited.SelectionStart + _composingCaret : _edited.Caret;

    private TextLayout LayoutFor(float innerWidth)
    {
        if (_layout is not null && _layoutWidth == innerWidth)
            return _layout;
        _layoutWidth = innerWidth;
        // Wrapped lines leave room for a caret at their end, and are never narrower than the font
        // size, even when the padding uses up the width. A single line has no limit, as it scrolls
        // instead.
        return _layout = new TextLayout(Displayed(), Style, HasLines ? new TextFrame(Math.Max(Style.Size, innerWidth - CaretWidth), IsTyped: true) : TextFrame.Free);
    }

    private MarkedText Displayed()
    {
        // One dot for each char keeps the indexes of caret and selection valid in the displayed
        // text.
        string text = IsPassword ? new string(PasswordDot, Text.Length) : Text;
        if (_composing.Length == 0)
            return MarkedText.Literal(text);

        // The composed text is only displayed, not yet part of Text. With "abcd", "bc" selected
        // and "xyz" composed, the result is "axyzd", and the part from 1 to 4 is underlined.
        int start = _edited.SelectionStart, end = start + _composing.Length;
        string whole = string.Concat(text.AsSpan(0, start), _composing, text.AsSpan(_edited.SelectionEnd));
        TextPart[] parts = [new(0, start), new(start, end) { Underlined = true }, new(end, whole.Length)];
        return new MarkedText(whole, parts);
    }

    private void DrawPlaceholder(SKCanvas canvas, Vector2 origin)
    {
        TextFrame frame = new(Inner.Width, MaxLines: HasLines ? 0 : 1, SmallestScale: TextFrame.UsualShrinking);
        _placeholderLayout ??= new TextLayout(MarkedText.Literal(Placeholder), Style, frame);
        _placeholderLayout.Draw(canvas, origin.X, origin.Y, PlaceholderColor.GetColor());
    }

    private void DrawSelection(SKCanvas canvas, TextLayout layout, Vector2 origin)
    {
        // While composing, the selected text isn't displayed, so its indexes would mark the wrong
        // letters.
        if (!_edited.HasSelection || _composing.Length > 0)
            return;
        TextCaret start = layout.CaretAt(_edited.SelectionStart), end = layout.CaretAt(_edited.SelectionEnd);
        SKPaint paint = Brush.Fill(SelectionColor);
        // The bar is centred on the capitals. With size 20 and capitals 14 high, it is 26 high and
        // begins 20 above the baseline, which leaves 6 below.
        float height = Style.Size * CaretToSize, above = (Style.CapitalHeight + height) / 2;
        for (int line = start.Line; line <= end.Line; line++)
        {
            // Only the first line begins at the selection's start and only the last ends at its
            // end; lines between are filled across the whole width.
            float left = line == start.Line ? start.X : 0;
            float right = line == end.Line ? end.X : Inner.Width;
            float baseline = start.Baseline + (line - start.Line) * layout.LineHeight;
            canvas.DrawRect(origin.X + left, origin.Y + baseline - above, right - left, height, paint);
        }
    }

    private Area CaretArea(TextLayout layout)
    {
        TextCaret caret = layout.CaretAt(DisplayedCaret);
        Vector2 origin = Origin;
        float height = Style.Size * CaretToSize;
        // A caret at the far end is held inside the right edge, where it would otherwise be
        // clipped.
        float left = Math.Min(origin.X + caret.X, Inner.Right - CaretWidth), top = origin.Y + caret.Baseline - (Style.CapitalHeight + height) / 2;
        return new(left, top, left + CaretWidth, top + height);
    }

    private void ScrollToCaret(TextLayout layout)
    {
        // Without the focus, the field shows the beginning of its text again.
        if (!Focused)
        {
            _scrolled = Vector2.Zero;
            return;
        }

        TextCaret caret = layout.CaretAt(DisplayedCaret);
        // KeepIn moves no further than needed: with room for 100, a caret from 150 to 154 and no
        // scrolling yet, it gives 54. Scrolling stays 0 while everything fits.
        if (HasLines)
            _scrolled.Y = KeepIn(_scrolled.Y, caret.Baseline - Style.CapitalHeight, caret.Baseline, Inner.Height, layout.Height);
        else
            _scrolled.X = KeepIn(_scrolled.X, caret.X, caret.X + CaretWidth, Inner.Width, layout.Width + CaretWidth);
    }

    /// <summary>Scrolls just so far that a range is visible, without empty space at the end of the text.</summary>
    private static float KeepIn(float scrolled, float from, float to, float room, float all) =>
        Math.Clamp(Math.Clamp(scrolled, Math.Min(from, to - room), from), 0, Math.Max(0, Math.Max(all, to) - room));

    private int IndexAt(Vector2 canvasPoint)
    {
        Vector2 point = FromCanvas(canvasPoint) - Origin;
        // Composed text can make the displayed text longer than Text, so the index is limited to
        // what can be edited.
        return Math.Min(LayoutFor(Inner.Width).IndexAt(point.X, point.Y), Text.Length);
    }

    private int StartOfLine(int index)
    {
        TextLayout layout = LayoutFor(Inner.Width);
        return layout.FirstCharacterOf(layout.CaretAt(index).Line);
    }

    private int EndOfLine(int index)
    {
        TextLayout layout = LayoutFor(Inner.Width);
        int line = layout.CaretAt(index).Line;
        // The first index of the next line already belongs to that line, so the end is one
        // character before it. The last line ends with the text.
        return line + 1 < layout.LineCount ? _edited.PreviousCharacter(layout.FirstCharacterOf(line + 1)) : Text.Length;
    }

    private int IndexInLine(int index, int linesDown)
    {
        TextLayout layout = LayoutFor(Inner.Width);
        TextCaret caret = layout.CaretAt(index);
        int line = caret.Line + linesDown;
        // Going up from the first line leads to the start of the text, and going down from the
        // last one to its end. Otherwise the caret keeps its horizontal place.
        if (line < 0)
            return 0;
        return line >= layout.LineCount ? Text.Length : layout.IndexAt(caret.X, caret.Baseline + linesDown * layout.LineHeight);
    }

    /// <summary>Shows the caret at once, and starts its blinking again.</summary>
    private void ShowCaret()
    {
        // The old routine must stop first, or two would toggle the caret. Blink inverts the flag,
        // so starting from false makes its first call show the caret. Without the focus, it stays
        // hidden and nothing blinks.
        _blinking?.Stop();
        _caretShown = false;
        if (!Focused || !ActiveInTree)
            return;
        _blinking = Every(_blinkTime, Blink);
        Area caret = CaretArea(LayoutFor(Inner.Width));
        // The caret's corners go from the field to the canvas and then to pixels, the measure that
        // the window is given.
        Vector2 from = Stage.Current.ToPixels(ToCanvas(new(caret.Left, caret.Top))), to = Stage.Current.ToPixels(ToCanvas(new(caret.Right, caret.Bottom)));
        Stage.Current.Window.TypingAt = new(from.X, from.Y, to.X, to.Y);
    }

    private void Blink()
    {
        _caretShown = !_caretShown;
        Redraw();
    }

    private void Forget()
    {
        // LayoutFor notices only a new width, so each change of the text, the composed text or the
        // password dots must come through here, or the old text would still be drawn.
        _layout = null;
        InvalidateLayout();
    }
}
