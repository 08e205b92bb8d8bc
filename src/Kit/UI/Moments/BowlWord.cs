using Zarn.Engine.Motion;
using Zarn.UI.Stadium;

namespace Zarn.UI.Moments;

/// <summary>The text over a game that stands still. At half-time half of the stadium's lamps are on, at the end all of them.</summary>
public sealed class BowlWord : Element
{
    private const float SceneHeight = 352, WordAt = 160;

    private static readonly Pace _lighting = new(0.9f, Eases.Linear);

    private static readonly Color _middle = Color.Rgb(0x20315F), _near = Color.Rgb(0x16213F);

    private readonly BowlLamps _lamps = new(Bowl.Word);

    public BowlWord(TextData word)
    {
        Place = Place.Top(288, SceneHeight);
        Mask = Mask.Rectangle;
        Children =
        [
            new Sky(static size => new Night(size, 200, 640, _middle, (0.5f, _near), (1, Palette.Ink), Palette.Ink)),
            _lamps,
            new LocalizedText(word, TextStyle.Hero with { Size = 184 }, Palette.Chalk) { Place = Place.Top(WordAt, margin: 140), Align = Align.Centre, SmallestScale = 0.4f },
        ];
    }

    /// <summary>The share of lamps that are on, from 0 to 1.</summary>
    public float Lit { get => _lamps.Fill; set => _lamps.Fill = value; }

    /// <summary>Switches lamps on from left to right, up to this share.</summary>
    public Tween LightUp(float share) => _lamps.FillTo(share, _lighting);
}
