/*
 * Draws a number as a grid of round lamps, in units of a board 1000 wide. ChangeTo stores the old
 * and new text and returns a tween that raises Lit from 0 to 1. Draw paints the casing, then the
 * whole grid of unlit lamps, then the lit ones twice: blurred as a halo and sharp on top. DrawLit
 * compares the two texts to decide which digits follow Lit and which stay whole.
 */
using System.Globalization;
using SkiaSharp;
using Zarn.Engine.Motion;

namespace Zarn.UI.Stadium;

/// <summary>The stadium's scoreboard, which shows a number of up to three digits with lamps.</summary>
public sealed class LampBoard : Element
{
    /// <summary>
    /// The digits are centred vertically: 2 free rows, 10 rows of digit and 2 free rows make 14.
    /// </summary>
    private const int Columns = 22, Rows = 14, FirstRow = 2, DigitWidth = 6, DigitHeight = 10;
    private const float BoardWidth = 1000, BoardHeight = 648, Frame = 16, Distance = 44, LitRadius = 16, UnlitRadius = 9.92f, Glow = 18;

    private static readonly Color _frame = Color.Rgb(0x28344D), _edge = Color.Rgb(0x62708D), _shade = Color.Rgb(0x060A14), _glow = Color.Rgb(0xFFD36B), _lit = Color.Rgb(0xFFE9A8);
    private static readonly SKMaskFilter _blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Glow);

    /// <summary>The lamps of each digit. A row is a byte; its higher bits are the lamps on the left.</summary>
    private static readonly byte[][] _digits =
    [
        .. new[]
        {
            "1e3f3333333333333f1e", "0c1c3c0c0c0c0c0c0c0c", "1e3f33030f1e38303f3f", "1e3f33030e0e03333f1e", "33333333333f3f030303",
            "3f3f303e3f0303333f1e", "1e3f33303e3f33333f1e", "3f3f0303060c0c181818", "1e3f33331e3f33333f1e", "1e3f33333f1f03333f1e",
        }.Select(Convert.FromHexString),
    ];

    /// <summary>
    /// The previous text matters only while Lit is below 1; at 1, changed and unchanged digits
    /// alike show all their rows.
    /// </summary>
    private string _shown, _before = "";

    public LampBoard(int number)
    {
        _shown = Write(number);
        Place = Place.TopCentre(0, BoardWidth, BoardHeight);
    }

    /// <summary>The share of the new digits' rows that are lit.</summary>
    private float Lit { get; set => Redraw(ref field, value); } = 1;

    /// <summary>Changes the number. Digits that differ go dark, and the new ones light up row by row.</summary>
    public TweenSequence ChangeTo(int number)
    {
        (_before, _shown, Lit) = (_shown, Write(number), 0);
        // Lit is already 0 here, so changed digits stay dark for 0.16 s and then fill from the top
        // in 0.34 s.
        return new TweenSequence().Interval(0.16f).Append(this.Animate(() => Lit, lit => Lit = lit, 1, new Pace(0.34f, Eases.Linear)));
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Scale(Width / BoardWidth);
        canvas.DrawRoundRect(0, 12, BoardWidth, BoardHeight, Frame, Frame, Brush.Fill(_shade));
        canvas.DrawRoundRect(0, 0, BoardWidth, BoardHeight, Frame, Frame, Brush.Fill(_edge));
        int saved = canvas.Save();
        // Without the clip the frame would cover the edge colour completely; with it, a strip 16
        // high stays visible at the top.
        canvas.ClipRect(new SKRect(0, Frame, BoardWidth, BoardHeight));
        canvas.DrawRoundRect(0, 0, BoardWidth, BoardHeight, Frame, Frame, Brush.Fill(_frame));
        canvas.RestoreToCount(saved);
        canvas.DrawRoundRect(Frame, Frame, BoardWidth - 2 * Frame, BoardHeight - 2 * Frame, 6, 6, Brush.Fill(Palette.Ink));
        canvas.Translate(Frame + Distance / 2, Frame + Distance / 2);
        DrawUnlit(canvas);
        SKPaint glow = Brush.Fill(_glow);
        glow.MaskFilter = _blur;
        DrawLit(canvas, glow);
        glow.MaskFilter = null;
        DrawLit(canvas, Brush.Fill(_lit));
    }

    /// <summary>
    /// Clamping keeps out the minus sign and a fourth digit, so DrawLit can index by character: -5
    /// shows 0, and 1200 shows 999.
    /// </summary>
    private static string Write(int number) => Math.Clamp(number, 0, 999).ToString(CultureInfo.InvariantCulture);

    private static void DrawUnlit(SKCanvas canvas)
    {
        SKPaint lamp = Brush.Fill(_frame);
        for (int column = 0; column < Columns; column++)
            for (int row = 0; row < Rows; row++)
                canvas.DrawCircle(column * Distance, row * Distance, UnlitRadius, lamp);
    }

    private void DrawLit(SKCanvas canvas, SKPaint lamp)
    {
        // With three digits a step is 7 and left is (22 - 21 + 1) / 2 = 1; with two, 8 and 4.
        int gap = _shown.Length == 3 ? 1 : 2, step = DigitWidth + gap;
        int left = (Columns - _shown.Length * step + gap) / 2;
        for (int i = 0; i < _shown.Length; i++)
        {
            // A different length moves the digits to other columns, so from 99 to 100 all relight,
            // but from 120 to 125 only the last.
            bool isSame = _before.Length == _shown.Length && _before[i] == _shown[i];
            int rows = isSame ? DigitHeight : (int)MathF.Round(Lit * DigitHeight);
            byte[] digit = _digits[_shown[i] - '0'];
            for (int row = 0; row < rows; row++)
                for (int column = 0; column < DigitWidth; column++)
                    if ((digit[row] >> (DigitWidth - 1 - column) & 1) != 0)
                        canvas.DrawCircle((left + i * step + column) * Distance, (FirstRow + row) * Distance, LitRadius, lamp);
        }
    }
}
