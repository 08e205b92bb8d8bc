using SkiaSharp;
using Zarn.UI.Cards;

namespace Zarn.Shop.Cards;

/// <summary>A card that crumbles to dust from the foot up. The dust hovers where the card was.</summary>
internal sealed class CrumblingCard : Element, IEachFrame
{
    private const int Grains = 70;
    private const float Smallest = 2, Largest = 5, Rise = 36, Drift = 18, Swaying = 1.4f, Dark = 0.45f, UsualWidth = 200, HeartSize = 64;

    private readonly Element _window;
    private readonly Card _card;
    private readonly (float X, float Y, float Size, float Phase)[] _grains;
    private float _time;

    /// <param name="face">The face of the card.</param>
    /// <param name="place">Its place on the screen.</param>
    public CrumblingCard(CardFace face, Area place)
    {
        Random chance = new(face.LastName.Length);
        _grains = [.. Enumerable.Range(0, Grains).Select(_ => (chance.NextSingle(), chance.NextSingle(), float.Lerp(Smallest, Largest, chance.NextSingle()), MathF.Tau * chance.NextSingle()))];
        _card = new Card(face, place.Width);
        _window = new Element { Place = Place.Top(height: place.Height), Mask = Mask.Rectangle, Children = [_card] };
        Place = Place.At(place.Left, place.Top, place.Width, place.Height);
        Heart = new Element { Place = Place.Centre(HeartSize, HeartSize) };
        Children = [_window, Heart];
    }

    /// <summary>The middle of the card, from where dust and coins fly away.</summary>
    public Element Heart { get; }

    /// <summary>How much of it is dust, from 0 to 1.</summary>
    public float Crumbled
    {
        get;
        set
        {
            field = value;
            _card.Strength = 1 - Dark * Math.Min(1, 4 * value);
            _window.Height = (1 - value) * Height;
            Redraw();
        }
    }

    /// <summary>How much of the dust is still visible, from 0 to 1.</summary>
    public float Left { get; set => Redraw(ref field, value); } = 1;

    public void EachFrame()
    {
        _time += Time.Delta;
        if (Crumbled > 0)
            Redraw();
    }

    protected override void DrawOver(SKCanvas canvas)
    {
        float scale = MathF.Sqrt(Width / UsualWidth);
        foreach ((float x, float y, float size, float phase) in _grains)
        {
            // Each grain comes loose when the crumbling reaches it.
            float loose = Math.Clamp((Crumbled - (1 - y)) * 3, 0, 1);
            if (loose <= 0)
                continue;
            float sway = MathF.Sin(_time * Swaying + phase);
            canvas.DrawCircle(x * Width + loose * Drift * sway, y * Height - loose * (Rise + Drift * MathF.Cos(_time * Swaying + phase)), scale * size, Brush.Fill(Palette.Dust.GetColor().Fade(loose * Left)));
        }
    }
}
