using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>An athlete of the chosen club walks into the light of its stadium.</summary>
public sealed class Entrance : Element
{
    private static readonly SKSize _scene = new(1080, 1320);
    private static readonly AthleteLight _light = new(0.35f, 1, Color.White);
    private static readonly Floodlight _left = Floodlight.Mast(new(70, 420), -38, columns: 5) with { BeamLength = 1100 };

    /// <summary>The whole scene, 1320 high; only its ground grows with the window.</summary>
    public Entrance(ClubLook club, string number)
    {
        Color color = club.Home;
        Place = Place.Top(height: _scene.Height);
        Mask = Mask.Rectangle;
        Emblem = new Art(new EmblemDrawing(club.Emblem, club.HomeText), 340) { Place = Place.TopCentre(80, 340) };
        Children =
        [
            new Sky(size => new Night(size, 460, 860, color.Mix(Color.White, 0.18f), (0.4f, color), (0.75f, color.Mix(Palette.Ink, 0.55f)), color.Mix(Palette.Ink, 0.85f))),
            new BowlLamps(Bowl.Entrance) { Fill = 1 },
            SceneLight.Over(_left, _scene),
            SceneLight.Over(_left.Mirrored(_scene.Width), _scene),
            Emblem,
            new Art(new AthleteFigure(new Kit(club), number, _light), 720) { Place = Place.TopCentre(532, 720) },
            new Fade(Palette.Ink.Fade(0), Palette.Ink) { Place = Place.Top(1040, 200) },
            // It reaches a little farther both ways: a pixel that it covers by half would let the picture through.
            new Box(Palette.Ink) { Place = Place.Top(1236, 92) },
        ];
    }

    /// <summary>The club's emblem above the athlete, round a point 250 from the top.</summary>
    public Art Emblem { get; }
}
