using SkiaSharp;

namespace Zarn.UI.Stadium;

/// <summary>The stadium at night behind a player's avatar, which is lit by two floodlights. It fades into the screen below.</summary>
public sealed class AvatarStage : Element
{
    private const float StageHeight = 548, FadeHeight = 200, MiddleY = 290, NightRadius = 620;

    private static readonly SKSize _scene = new(1080, StageHeight);
    private static readonly Floodlight _left = new(new(110, 150), -52) { Columns = 4, Rows = 3, LampDegrees = -20, Strength = 0.4f, BeamLength = 900, BeamStart = 50, BeamEnd = 190 };

    public AvatarStage()
    {
        Place = Place.Top(height: StageHeight);
        Mask = Mask.Rectangle;
        Children =
        [
            new Sky(static size => Night.Blue(size, MiddleY, NightRadius)),
            new BowlLamps(Bowl.Avatar) { Fill = 1 },
            SceneLight.Over(_left, _scene),
            SceneLight.Over(_left.Mirrored(_scene.Width), _scene),
            new SceneFoot(Palette.BackGround, FadeHeight),
        ];
    }
}
