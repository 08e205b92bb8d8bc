namespace Zarn.UI.Stadium;

/// <summary>
/// The exit of the players' tunnel, with an athlete on the way to his first game and the lit stadium in front of him. In a wide window it
/// fills the whole width.
/// </summary>
public sealed class Tunnel : Element
{
    /// <summary>The size of the painted picture, in the units of a narrow window.</summary>
    private const float WideWidth = 1800, PictureHeight = 1200;

    private const float Larger = 1.7f, WideTop = -142;

    private readonly bool _isWide;
    private readonly Scenery _picture;

    /// <param name="isWide">Whether it is for a wide window, where its middle is that of the stadium.</param>
    public Tunnel(bool isWide = false)
    {
        _isWide = isWide;
        _picture = new Scenery(isWide ? "scene-tunnel-wide" : "scene-tunnel");
        (float sinks, float isSunk) = isWide ? (1558, 1881) : (940, 1120);
        Place = Place.Fill();
        Children =
        [
            new Box(Palette.Ink) { Place = Place.Fill(0, isWide ? WideTop : 0, 0, 0) },
            _picture,
            new Fade(Palette.Ink.Fade(0), Palette.Ink) { Place = Place.Top(sinks, isSunk - sinks) },
            new Box(Palette.Ink) { Place = Place.Fill(0, isSunk, 0, 0) },
        ];
    }

    protected override void OnResized()
    {
        base.OnResized();
        if (_isWide)
            _picture.Place = Place.At(new StadiumPlan(Size).Middle - Larger * WideWidth / 2, WideTop, Larger * WideWidth, Larger * PictureHeight);
    }
}
