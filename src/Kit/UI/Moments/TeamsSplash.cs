using SkiaSharp;
using Zarn.Engine.Motion;
using Zarn.UI.Football;

namespace Zarn.UI.Moments;

/// <summary>
/// Introduces the two teams of a game, each on a half of the screen, the guests on the left. The halves part when the game is ready.
/// </summary>
public sealed class TeamsSplash : Element
{
    private const float EmblemSize = 256, EmblemAt = 430, CityAt = 740, NameAt = 792, LeftMiddle = 276, TextWidth = 440;

    private static readonly SKSize _scene = new(1080, 1808);

    private readonly Element _road, _home;

    /// <summary>How the halves leave.</summary>
    internal static Pace Parting { get; } = new(0.32f, Eases.Leave);

    /// <param name="road">The guests and their city.</param>
    /// <param name="home">The home team and its city.</param>
    public TeamsSplash((TeamLook Team, string City) road, (TeamLook Team, string City) home)
    {
        Place = Place.Fill();
        Mask = Mask.Rectangle;
        _road = MakeHalf(new Kit(road.Team, OnTheRoad: true), road.City, isLeft: true);
        _home = MakeHalf(new Kit(home.Team), home.City, isLeft: false);
        Children = [_home, _road];
    }

    /// <summary>Moves each half out to its side.</summary>
    public Tween Part() => new TweenSequence().For(this).Join(_road.MoveTo(-Width, 0, Parting)).Join(_home.MoveTo(Width, 0, Parting));

    private static Element MakeHalf(Kit kit, string city, bool isLeft)
    {
        float middle = isLeft ? LeftMiddle : _scene.Width - LeftMiddle;
        return new Element
        {
            Place = Place.Fill(),
            Children =
            [
                new SplashGround(kit, isLeft, default),
                new Element
                {
                    Place = Place.TopCentre(0, _scene.Width, _scene.Height),
                    Children =
                    [
                        new Art(new EmblemDrawing(kit.Team.Emblem, kit.Text), EmblemSize) { Place = Place.At(middle - EmblemSize / 2, EmblemAt, EmblemSize) },
                        Write(city, TextStyle.Lead, CityAt),
                        Write(kit.Team.Name, TextStyle.Title, NameAt),
                    ],
                },
            ],
        };

        LocalizedText Write(string text, TextStyle style, float y) =>
            new(TextData.Literal(text), style, kit.Text) { Place = Place.At(middle - TextWidth / 2, y, TextWidth), Align = Align.Centre };
    }
}
