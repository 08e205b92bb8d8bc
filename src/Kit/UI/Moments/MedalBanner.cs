using SkiaSharp;
using Zarn.Engine.Motion;
using Zarn.UI.Football;

namespace Zarn.UI.Moments;

/// <summary>Announces that the line-up has reached a medal. It covers the points for two seconds.</summary>
public sealed class MedalBanner : Element
{
    private const float BannerHeight = 232, MedalSize = 196, Stays = 2;

    private readonly Medal _medal;
    private readonly Element _name;

    public MedalBanner(MedalMetal metal, TextData name, TextData points)
    {
        Place = Place.Top(0, BannerHeight);
        Mask = Mask.Rectangle;
        _medal = new Medal(metal, MedalSize) { Place = Place.Left(50, MedalSize, MedalSize) };
        _name = new Ground(MedalDrawing.ColorOf(metal))
        {
            Place = Place.Fill(260, 0, 0, 0),
            Children =
            [
                new Row
                {
                    Place = Place.Fill(100, 0, 40, 0),
                    Gap = 24,
                    Children =
                    [
                        new LocalizedText(name, TextStyle.Hero with { Size = 204 }, Palette.Ink) { Grow = 1, SmallestScale = 0.4f },
                        new LocalizedText(points, TextStyle.Hero with { Size = 128 }, Palette.Ink.Fade(0.6f)),
                    ],
                },
            ],
        };
        Children = [new Box(Palette.Ink) { Place = Place.Fill() }, _name, _medal];
    }

    /// <summary>Appears, stays long enough to be read, and disappears. <paramref name="landed"/> is called when the medal has landed.</summary>
    public Tween Pass(Action landed)
    {
        const float large = 1.6f;
        _medal.Scale = new(large);
        return new TweenSequence().For(this)
            .Join(_name.MoveTo(_name.Position, Motions.Panel).From(_name.Position with { X = ScreenColumn.WidthAround(this) }))
            .Join(_medal.ScaleTo(1, Motions.Panel))
            .Call(Motions.Panel.Seconds, landed)
            .Insert(Stays - Motions.Panel.Seconds, this.FadeTo(0, Motions.Panel.Leaving))
            .Call(Stays, Destroy);
    }

    /// <summary>A ground in the medal's colour, with a leaning left edge.</summary>
    private sealed class Ground(Color color) : Element
    {
        protected override void Draw(SKCanvas canvas)
        {
            using SKPath shape = Sketch.Polygon(new(BannerGround.Lean * Height, 0), new(Width, 0), new(Width, Height), new(0, Height));
            canvas.Fill(shape, color);
        }
    }
}
