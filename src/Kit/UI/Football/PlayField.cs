using System.Numerics;
using Material.Icons;
using SkiaSharp;
using Zarn.Engine.Motion;

namespace Zarn.UI.Football;

/// <summary>
/// The field of a game, with the guests' end zone on the left and the ball's way in the last plays. The way of a new play is drawn in an
/// animation; earlier plays stand further back.
/// </summary>
public sealed class PlayField : Art
{
    /// <summary>Its height in the game centre.</summary>
    public const float UsualHeight = 176;

    private const float MarkWidth = 7, BallRadius = 26, IconSize = 34, CrossSize = 25, StartRadius = 9, PassHeight = 115, MostOver = 16, RedZoneLength = 0.2f, ArrowHead = 2.6f, BarWidth = 14;

    private static readonly Pace _drawing = new(2, Eases.Linear);
    private static readonly Color _scrimmage = Color.Rgb(0x4FA8FF), _firstDown = Color.Rgb(0xFFE14D), _past = Color.Rgb(0xA3B0CA);
    private static readonly SKPathEffect _dots = SKPathEffect.CreateDash([0.1f, 17], 0), _dashes = SKPathEffect.CreateDash([18, 16], 0);

    /// <summary>The depth, line width and opacity of the plays; the last play first.</summary>
    private static readonly (float Depth, float Width, float Strength)[] _rows = [(0.56f, 9, 1), (0.33f, 6, 0.85f), (0.14f, 4, 0.6f), (0.03f, 3, 0.4f)];

    private readonly List<SKPath> _ways = [];
    private readonly Kit _left, _right;
    private readonly float _height;

    /// <summary>The scale of everything on the field. It grows with the field's height.</summary>
    private readonly float _zoom;
    private FieldSituation _now = new();
    private Tween? _drawn, _glowing;

    public PlayField(TeamLook road, TeamLook home, float height = UsualHeight)
    {
        (_left, _right, _height, _zoom) = (new Kit(road, OnTheRoad: true), new Kit(home), height, MathF.Sqrt(height / UsualHeight));
        Place = Place.Top(height: height);
    }

    /// <summary>How much of the last play is visible, from 0 to 1.</summary>
    private float Drawn { get; set => Redraw(ref field, value); } = 1;

    /// <summary>The team that has the ball now, and where, while its badge takes the ball's place.</summary>
    private (Kit Kit, float Point)? Holder { get; set => Redraw(ref field, value); }

    /// <summary>The goal line that the attack is close to, as shown. It changes only when the last play has ended on the screen.</summary>
    private float? RedZone { get; set => Redraw(ref field, value); }

    /// <summary>How far the glow of the red zone reaches from the goal line, from 0 to 1.</summary>
    private float Glow { get; set => Redraw(ref field, value); }

    /// <summary>Shows the state of a game. A new play is drawn in an animation, everything else at once.</summary>
    /// <param name="now">The state to show.</param>
    /// <param name="isNewPlay">Whether the last play has just happened.</param>
    /// <param name="after">Seconds until the field is visible.</param>
    /// <param name="told">Called when the player has seen the result: the ball has crossed the goal line, or has come to rest.</param>
    public void Show(FieldSituation now, bool isNewPlay, float after = 0, Action? told = null)
    {
        _now = now;
        _drawn?.Kill();
        (Drawn, Holder) = (1, null);
        if (isNewPlay && ActiveInTree && now.Last is [{ Stroke: not FieldStroke.Bar }, ..])
            _drawn = DrawLast(after, Tell);
        else
            Tell();
        FindWays();
        Redraw();

        void Tell()
        {
            ShowRedZone();
            told?.Invoke();
        }
    }

    protected override Vector2 MeasureContent(float width) => new(width, _height);

    protected override void OnResized()
    {
        if (Width > 0)
            Artwork = new FieldDrawing(_left, _right, new SKSize(Width, Height));
        FindWays();
        base.OnResized();
    }

    protected override void OnDestroyed()
    {
        ForgetWays();
        base.OnDestroyed();
    }

    protected override void DrawOver(SKCanvas canvas)
    {
        if (RedZone is { } goal)
            DrawRedZone(canvas, goal);
        if (_now.FirstDown is { } gain)
            DrawMark(canvas, gain, _firstDown);
        if (_now.Scrimmage is { } start)
            DrawMark(canvas, start, _scrimmage);
        int way = _ways.Count;
        for (int row = Math.Min(_now.Earlier.Count, _rows.Length - 1); row > 0; row--)
        {
            IReadOnlyList<FieldLine> play = _now.Earlier[row - 1];
            way -= play.Count;
            Color color = _past.Fade(_rows[row].Strength);
            float width = _zoom * _rows[row].Width;
            for (int i = 0; i < play.Count; i++)
            {
                SKPoint end = View.At(play[i].To, _rows[row].Depth);
                Stroke(canvas, _ways[way + i], play[i].Stroke, color, width);
                if (play[i].Stroke == FieldStroke.Arrow)
                    DrawArrowHead(canvas, play[i], end, color, width);
                if (play[i].PastIcon is { } icon)
                    canvas.Emblem(icon, end.X, end.Y, SizeOf(icon) * _rows[row].Width / _rows[1].Width, color);
            }
        }
        DrawLastPlay(canvas);
    }

    private FieldPerspective View => new(Width, Height);

    private void ShowRedZone()
    {
        if (RedZone == _now.RedZone)
            return;
        RedZone = _now.RedZone;
        _glowing?.Kill();
        Glow = 0;
        if (RedZone is not null)
            _glowing = this.Animate(() => Glow, value => Glow = value, 1, Motions.Panel);
    }

    private TweenSequence DrawLast(float after, Action told)
    {
        const float holderStays = 2;
        Drawn = 0;
        return new TweenSequence().For(this)
            .Interval(after)
            .Append(this.Animate(() => Drawn, value => Drawn = value, 1, _drawing))
            .Call(after + _drawing.Seconds * FindEnd(_now.Last), told)
            .Call(() => Holder = _now.Holder)
            .Interval(holderStays)
            .Call(() => Holder = null);
    }

    /// <summary>
    /// The share of its way after which the ball stays beyond the goal line. It is 1 if the ball stays on the field, or is a kick at the
    /// posts.
    /// </summary>
    private static float FindEnd(IReadOnlyList<FieldLine> play)
    {
        FieldLine last = play[^1];
        float beyond = Math.Max(-last.To, last.To - 1), all = play.Sum(static line => line.Length);
        return beyond <= 0 || all <= 0 || last.Stroke == FieldStroke.Dotted ? 1 : 1 - Math.Min(beyond, last.Length) / all;
    }

    private void DrawLastPlay(SKCanvas canvas)
    {
        if (_now.Last.Count == 0)
            return;
        if (_now.Last[0].Stroke == FieldStroke.Bar)
        {
            Stroke(canvas, _ways[0], FieldStroke.Bar, _now.Last[0].Color, _zoom * BarWidth);
            return;
        }
        float all = 0;
        foreach (FieldLine line in _now.Last)
            all += line.Length;
        float left = Drawn * all;
        canvas.DrawCircle(PointOn(_now.Last[0], 0), _zoom * StartRadius, Brush.Fill(_now.Last[0].Color));
        for (int i = 0; i < _now.Last.Count && left > 0; i++)
        {
            FieldLine line = _now.Last[i];
            float share = line.Length <= left ? 1 : left / line.Length;
            left -= line.Length;
            DrawUpTo(canvas, line, _ways[i], share);
            if (line.Stroke == FieldStroke.Arrow)
                DrawArrowHead(canvas, line, PointOn(line, share), line.Color, _zoom * _rows[0].Width, _zoom * BallRadius);
            bool isHead = share < 1 || i == _now.Last.Count - 1 || left <= 0;
            MaterialIconKind? icon = share < 1 ? MaterialIconKind.Football : line.Icon;
            if (icon is { } shape && (shape != MaterialIconKind.Football || (isHead && Holder is null)))
                DrawBall(canvas, PointOn(line, share), shape);
        }
        if (Holder is var (kit, point))
            DrawHolder(canvas, kit, View.At(point, _rows[0].Depth));
    }

    /// <summary>Draws a line up to the ball. Clipping at the ball is enough, since a line never turns back.</summary>
    private void DrawUpTo(SKCanvas canvas, FieldLine line, SKPath way, float share)
    {
        int saved = canvas.Save();
        if (share < 1)
        {
            float ball = PointOn(line, share).X;
            canvas.ClipRect(line.To > line.From ? new SKRect(-Width, -Height, ball, 2 * Height) : new SKRect(ball, -Height, 2 * Width, 2 * Height));
        }
        Stroke(canvas, way, line.Stroke, line.Color, _zoom * _rows[0].Width);
        canvas.RestoreToCount(saved);
    }

    /// <summary>Draws the head of an arrow, in the direction of the line.</summary>
    /// <param name="canvas">The canvas to draw on.</param>
    /// <param name="line">The line.</param>
    /// <param name="end">The end of the line.</param>
    /// <param name="color">The line's colour.</param>
    /// <param name="width">The line's width.</param>
    /// <param name="distance">How much of the end is covered by the ball.</param>
    private static void DrawArrowHead(SKCanvas canvas, FieldLine line, SKPoint end, Color color, float width, float distance = 0)
    {
        float forward = line.To > line.From ? 1 : -1, tip = end.X - forward * distance, size = ArrowHead * width;
        using SKPath head = Sketch.Polygon(new(tip, end.Y), new(tip - forward * size, end.Y - 0.75f * size), new(tip - forward * size, end.Y + 0.75f * size));
        canvas.Fill(head, color);
    }

    private void DrawBall(SKCanvas canvas, SKPoint at, MaterialIconKind icon)
    {
        // A ball behind the posts would be half outside of the picture.
        at.X = Math.Clamp(at.X, _zoom * BallRadius, Width - _zoom * BallRadius);
        canvas.DrawCircle(at, _zoom * BallRadius, Brush.Fill(Palette.Chalk));
        canvas.Emblem(icon, at.X, at.Y, SizeOf(icon), IsFailure(icon) ? Palette.NegativeFill.GetColor() : Palette.Ink);
    }

    private void DrawHolder(SKCanvas canvas, Kit kit, SKPoint at) => TeamBadge.Draw(canvas, kit, at.X, at.Y, _zoom * (BallRadius + 4));

    /// <summary>Whether this is the cross of a failed play. It is conspicuous though it is smaller.</summary>
    private static bool IsFailure(MaterialIconKind icon) => icon == MaterialIconKind.CloseThick;

    private float SizeOf(MaterialIconKind icon) => _zoom * (IsFailure(icon) ? CrossSize : IconSize);

    private void DrawMark(SKCanvas canvas, float point, Color color) => canvas.DrawLine(View.At(point, 0), View.At(point, 1), Brush.Stroke(color, _zoom * MarkWidth));

    private void DrawRedZone(SKCanvas canvas, float goal)
    {
        float end = goal + (goal < 0.5f ? RedZoneLength : -RedZoneLength) * Glow;
        using SKPath zone = View.Stripe(Math.Min(goal, end), Math.Max(goal, end));
        canvas.Fill(zone, Palette.NegativeFill.GetColor().Fade(0.6f));
        canvas.DrawLine(View.At(end, 0), View.At(end, 1), Brush.Stroke(Palette.Negative.GetColor(), 4));
    }

    private static void Stroke(SKCanvas canvas, SKPath way, FieldStroke stroke, Color color, float width)
    {
        // A bar is as long as the field. It is fainter, so that it doesn't distract from the other lines.
        SKPaint paint = Brush.Stroke(stroke == FieldStroke.Bar ? color.Fade(0.6f) : color, width);
        paint.StrokeCap = stroke is FieldStroke.Dashed or FieldStroke.Bar ? SKStrokeCap.Butt : SKStrokeCap.Round;
        paint.PathEffect = stroke switch { FieldStroke.Dotted => _dots, FieldStroke.Dashed => _dashes, _ => null };
        canvas.DrawPath(way, paint);
        (paint.StrokeCap, paint.PathEffect) = (SKStrokeCap.Butt, null);
    }

    /// <summary>Computes the paths of all plays, those of the last play first.</summary>
    private void FindWays()
    {
        ForgetWays();
        if (Width <= 0)
            return;
        foreach (FieldLine line in _now.Last)
            _ways.Add(WayOf(line, row: 0));
        for (int row = 1; row < _rows.Length && row <= _now.Earlier.Count; row++)
            foreach (FieldLine line in _now.Earlier[row - 1])
                _ways.Add(WayOf(line, row));
    }

    private void ForgetWays()
    {
        foreach (SKPath way in _ways)
            way.Dispose();
        _ways.Clear();
    }

    private SKPath WayOf(FieldLine line, int row)
    {
        SKPoint from = View.At(line.From, _rows[row].Depth), to = View.At(line.To, _rows[row].Depth);
        using SKPathBuilder way = new();
        way.MoveTo(from);
        // A curve reaches only half the height of its control point.
        way.QuadTo(new((from.X + to.X) / 2, from.Y - 2 * TopOf(line, row)), to);
        return way.Detach();
    }

    private SKPoint PointOn(FieldLine line, float share)
    {
        SKPoint from = View.At(line.From, _rows[0].Depth), to = View.At(line.To, _rows[0].Depth);
        return new(from.X + (to.X - from.X) * share, from.Y - 4 * TopOf(line, row: 0) * share * (1 - share));
    }

    /// <summary>
    /// The height of a line's arc. It is smaller for plays further back, and limited so that no ball flies into the texts above the field.
    /// </summary>
    private float TopOf(FieldLine line, int row)
    {
        const float alongTheGround = 6;
        if (line.Stroke == FieldStroke.Bar)
            return 0;
        float size = 1 - 0.22f * row;
        return Math.Min(alongTheGround + PassHeight * _zoom * line.Height * size, _rows[row].Depth * Height + MostOver);
    }
}
