namespace Zarn.UI.Stadium;

/// <summary>The way out of the tunnel: an athlete who hasn't played yet, and before him the lit stadium. In a wide window it reaches from edge to edge.</summary>
public sealed class Tunnel : Element
{
    /// <summary>What the pictures show, measured as in a narrow window.</summary>
    private const float WideWidth = 1800, PictureHeight = 1200;

    private const float Larger = 1.7f, WideTop = -142;

    private readonly bool _isWide;
    private readonly Scenery _picture;

    /// <param name="isWide">For a wide window, where it stands round the middle of the stadium.</param>
    public Tunnel(bool isWide = false)
    {
        _isWide = isWide;
        _picture = new Scenery(isWide ? "scene-tunnel-wide" : "scene-tunnel");
        (float sinks, float isSunk) = isWide ? (1558, 1881) : (940, 1120);
        Place = Place.Fill();
        Children =
        [
            new Box(Palette.Ink) { Place = Place.Fill() },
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
