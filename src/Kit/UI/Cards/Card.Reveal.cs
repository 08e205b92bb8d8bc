using SkiaSharp;
using Zarn.Engine.Motion;

namespace Zarn.UI.Cards;

/// <summary>The effects of a rare card when the player sees it for the first time.</summary>
public sealed partial class Card
{
    private SKPathMeasure? _autograph;

    /// <summary>How far the posts of a legendary card have risen out of it, from 0 to 1.</summary>
    internal float Posts { get; set => Redraw(ref field, value); }

    /// <summary>How much of the autograph on a unique card is written, from 0 to 1.</summary>
    internal float Signed
    {
        get;
        set
        {
            if (field == value)
                return;
            bool wasWhole = field >= 1;
            field = value;
            if (wasWhole != value >= 1)
                Print();
            Redraw();
        }
    } = 1;

    /// <summary>Hides the card, and lets it appear after this many seconds.</summary>
    public Tween Appear(float after)
    {
        const float smaller = 0.96f;
        (Strength, Growth) = (0, smaller);
        return new TweenSequence()
            .Join(this.Animate(() => Strength, value => Strength = value, 1, Motions.Panel))
            .Join(this.Animate(() => Growth, value => Growth = value, 1, Motions.Panel))
            .Delay(after);
    }

    private void DrawPosts(SKCanvas canvas)
    {
        if (Posts <= 0)
            return;
        int saved = canvas.Save();
        canvas.Scale(Width / CardMaterial.Width);
        Uprights.Draw(canvas, Posts);
        canvas.RestoreToCount(saved);
    }

    private void DrawPen(SKCanvas canvas)
    {
        if (Signed is <= 0 or >= 1 || IsTurned)
            return;
        _autograph ??= new SKPathMeasure(Autograph.Write(Face!.FirstName, Face.LastName));
        using SKPath written = _autograph.GetSegment(0, Signed * _autograph.Length, startWithMoveTo: true);
        int saved = canvas.Save();
        canvas.Scale(Width / CardMaterial.Width);
        Autograph.Draw(canvas, written);
        canvas.RestoreToCount(saved);
    }
}
