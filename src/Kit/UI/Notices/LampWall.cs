using Material.Icons;
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Notices;

/// <summary>
/// A wall of lamps that shows a sign in its middle. Wider windows have more lamps. If the texts stand beside it, the sign is larger and the
/// wall as high as the window.
/// </summary>
public sealed class LampWall : Element, IFilled
{
    private const float Distance = 40, LitRadius = 11, DarkRadius = 8, GlowRadius = 35, FadeFrom = 1040, FadeTo = 1220;
    private const int FirstRow = 2, Field = (int)IconShapes.Field;

    private const int StrokeFrom = 3, StrokeTo = 20;

    private const float SkyY = 560, SkyRadius = 900, Larger = 1.5f;

    private static readonly Color _dark = Color.Rgb(0x8FA9E0);
    private static readonly SKShader _sky = SKShader.CreateRadialGradient(
        new(0, SkyY), SkyRadius, [Color.Rgb(0x2A3F72), Color.Rgb(0x17233F), Palette.Ink], [0, 0.45f, 1], SKShaderTileMode.Clamp);
    private static readonly SKShader _end = SKShader.CreateLinearGradient(
        new(0, FadeFrom), new(0, FadeTo), [Palette.Ink.Fade(0), Palette.Ink], SKShaderTileMode.Clamp);
    private static readonly SKShader _glow =
        SKShader.CreateRadialGradient(default, GlowRadius, [new SKColor(255, 255, 255, 77), SKColors.Transparent.WithAlpha(0)], SKShaderTileMode.Clamp);

    private bool[,] _sign = new bool[Field, Field];
    private int _top, _foot;
    private bool _isStruck;
    private Halves _halves = new(Stage.UsualCanvas.X);

    public LampWall(MaterialIconKind sign)
    {
        Show(sign);
        Mask = Mask.Rectangle;
        Add(new FitsWindow(columns =>
        {
            _halves = new(columns.Window);
            Place = _halves.AreTwo ? new Place(default, new(0, 1), default, default, new(_halves.PictureEnd, 0)) : Place.Top(height: FadeTo);
        }));
    }

    /// <summary>Whether the sign lights up from the bottom, and not from the left.</summary>
    public bool FillsFromFoot { get; set; }

    /// <summary>The share of the sign that is lit, from 0 to 1.</summary>
    public float Fill { get; set => Redraw(ref field, value); } = 1;

    protected override void Draw(SKCanvas canvas)
    {
        int saved = canvas.Save();
        float scale = _halves.AreTwo ? Larger * _halves.Room : 1, width = Width / scale, height = Height / scale, middle = _halves.PictureMiddle / scale;
        canvas.Scale(scale);
        // The brightest part of the sky is behind the middle of the sign.
        float top = _halves.AreTwo ? (height - Field * Distance) / 2 : FirstRow * Distance, higher = top - FirstRow * Distance;
        Fill(canvas, _sky, middle, higher);
        float left = _halves.AreTwo ? middle - Field * Distance / 2 : ((int)MathF.Ceiling(width / Distance) - Field + 1) / 2 * Distance;
        for (int row = -(int)(top / Distance); row < (int)((height - top) / Distance); row++)
        {
            for (int column = -(int)MathF.Ceiling(left / Distance); column < (width - left) / Distance; column++)
            {
                bool belongs = column is >= 0 and < Field && row is >= 0 and < Field && _sign[column, row];
                canvas.Save();
                canvas.Translate(left + (column + 0.5f) * Distance, top + (row + 0.5f) * Distance);
                DrawLamp(canvas, belongs, IsLit(column, row));
                canvas.Restore();
            }
        }
        canvas.RestoreToCount(saved);
        if (_halves.AreTwo)
            _halves.FadeOut(canvas, Height);
        else
            Fill(canvas, _end, 0, 0);

        void Fill(SKCanvas canvas, SKShader shader, float x, float y)
        {
            canvas.Translate(x, y);
            canvas.Fill(new SKRect(-x, -y, width - x, height - y), shader);
            canvas.Translate(-x, -y);
        }
    }

    private static void DrawLamp(SKCanvas canvas, bool belongs, bool isLit)
    {
        if (!belongs || !isLit)
        {
            canvas.DrawCircle(0, 0, belongs ? LitRadius : DarkRadius, Brush.Fill(_dark.Fade(belongs ? 0.5f : 0.16f)));
            return;
        }
        canvas.DrawCircle(0, 0, GlowRadius, Brush.Fill(_glow));
        canvas.DrawCircle(0, 0, LitRadius, Brush.Fill(Color.White));
    }

    private bool IsLit(int x, int y) => (!_isStruck || IsOnStroke(x, y)) && IsFilled(x, y);

    private bool IsFilled(int x, int y) => FillsFromFoot ? _foot - y < Fill * (_foot - _top + 1) : x < Fill * Field;

    /// <summary>Shows another sign. A lamp is lit if the sign covers most of its field.</summary>
    /// <param name="sign">The sign.</param>
    /// <param name="isStruck">Whether the sign is struck through. Then only the stroke is lit, and the sign's lamps are dim.</param>
    public void Show(MaterialIconKind sign, bool isStruck = false)
    {
        _isStruck = isStruck;
        SKPath shape = IconShapes.Of(sign);
        _sign = new bool[Field, Field];
        (_top, _foot) = (Field, 0);
        for (int x = 0; x < Field; x++)
        {
            for (int y = 0; y < Field; y++)
            {
                int inside = 0;
                foreach ((float right, float down) in ((float, float)[])[(0.25f, 0.25f), (0.75f, 0.25f), (0.25f, 0.75f), (0.75f, 0.75f)])
                    if (shape.Contains(x + right, y + down))
                        inside++;
                _sign[x, y] = isStruck && IsNearStroke(x, y) ? IsOnStroke(x, y) : inside >= 3;
                if (_sign[x, y])
                    (_top, _foot) = (Math.Min(_top, y), Math.Max(_foot, y));
            }
        }
        Redraw();
    }

    /// <summary>Whether a lamp is on the stroke, which is two lamps wide and begins at the upper left.</summary>
    private static bool IsOnStroke(int x, int y) => y is >= StrokeFrom and <= StrokeTo && x - y is 0 or 1;

    /// <summary>Whether a lamp is on the stroke or directly beside it. The lamps beside it stay dark, to separate it from the sign.</summary>
    private static bool IsNearStroke(int x, int y) => y is >= StrokeFrom and <= StrokeTo && x - y is >= -1 and <= 2;
}
