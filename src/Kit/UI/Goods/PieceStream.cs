using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Motion;
using Zarn.UI.Football;

namespace Zarn.UI.Goods;

/// <summary>Pieces of a currency that fly one after the other from a heap to the balance, each with a trail of light.</summary>
public sealed class PieceStream : Element, IEachFrame
{
    private const float IconSize = 72, TrailWidth = 12, BetweenTwo = 0.2f, TrailSeconds = 0.07f;
    private const int TrailParts = 6;

    private readonly CurrencySymbol _currency;
    private readonly Action _landed;
    private readonly int _count;
    private float _time;
    private int _landings;

    /// <param name="currency">The currency.</param>
    /// <param name="count">The number of pieces.</param>
    /// <param name="landed">Called for each piece that has arrived.</param>
    public PieceStream(CurrencySymbol currency, int count, Action landed)
    {
        (_currency, _count, _landed) = (currency, count, landed);
        Place = Place.Fill();
        BlocksInput = false;
    }

    /// <summary>Seconds until the first one.</summary>
    public float StartsAfter { init => _time = -value; }

    /// <summary>Finds the start and the end of the flight, in the units of this element.</summary>
    public required Func<(Vector2 From, Vector2 To)> Way { get; init; }

    public void EachFrame()
    {
        if (_landings == _count)
            return;
        _time += Time.Delta;
        while (_landings < _count && _time >= _landings * BetweenTwo + Motions.Flight.Seconds)
        {
            _landings++;
            _landed();
        }
        Redraw();
    }

    protected override void Draw(SKCanvas canvas)
    {
        (Vector2 from, Vector2 to) = Way();
        for (int i = _landings; i < _count && _time > i * BetweenTwo; i++)
        {
            float since = _time - i * BetweenTwo;
            DrawTrail(canvas, from, to, since);
            Vector2 at = PlaceAfter(since, from, to);
            canvas.Icon(IconShapes.Of(_currency.TypeIcon), at.X - IconSize / 2, at.Y - IconSize / 2, IconSize, _currency.Color.GetColor());
        }
    }

    private static void DrawTrail(SKCanvas canvas, Vector2 from, Vector2 to, float since)
    {
        Vector2 end = PlaceAfter(since, from, to);
        for (int part = 1; part <= TrailParts && since > 0; part++)
        {
            since -= TrailSeconds / TrailParts;
            Vector2 begin = PlaceAfter(Math.Max(0, since), from, to);
            canvas.DrawLine(end.X, end.Y, begin.X, begin.Y, Brush.Stroke(Color.White.Fade(0.5f * (1 - (float)part / (TrailParts + 1))), TrailWidth));
            end = begin;
        }
    }

    /// <summary>The place of a piece at a time. Its speed changes so little that the pieces visibly follow each other.</summary>
    private static Vector2 PlaceAfter(float seconds, Vector2 from, Vector2 to) =>
        Arc.At(from, to, Eases.OutSine(Math.Clamp(seconds / Motions.Flight.Seconds, 0, 1)));
}
