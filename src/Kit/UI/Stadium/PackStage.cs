using SkiaSharp;
using Zarn.Engine;
using Zarn.Engine.Drawing;
using Zarn.UI.Cards;
using Zarn.UI.Colors;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>
/// Where packs are opened and cards are dealt: night in the club's colour. The better the card, the more light there is.
/// Every part can be moved or faded by itself while a card arrives.
/// </summary>
public sealed class PackStage : Element
{
    private const float LegendaryDrop = 150, LegendaryRise = 40;

    private static readonly SKSize _scene = new(1080, 1920);
    private static readonly Color _plain = Color.Rgb(0x2A3F70), _packShade = Color.Rgb(0x24375F), _gold = Color.Rgb(0xFFCB47);
    private static readonly Floodlight _left = Floodlight.Mast(new(96, 150), -28, columns: 4) with { BeamLength = 1500 };

    private readonly Art _sky = new() { Place = Place.Fill() };
    private Color _color;
    private float _middleY;

    /// <summary>Plain night, everything off.</summary>
    public PackStage()
    {
        Place = Place.Fill();
        Mask = Mask.Rectangle;
        Children = [_sky, Lamps, LeftLight, RightLight, Posts];
        Show(_plain, left: false, right: false, lamps: 0);
    }

    /// <summary>The lamps of the bowl. They follow the tear of a pack.</summary>
    public BowlLamps Lamps { get; } = new(Bowl.Stage);

    /// <summary>The floodlight at the upper left.</summary>
    public Art LeftLight { get; } = SceneLight.Over(_left, _scene);

    /// <summary>The floodlight at the upper right.</summary>
    public Art RightLight { get; } = SceneLight.Over(_left.Mirrored(_scene.Width), _scene);

    /// <summary>The posts of a legendary card, which stands at (200, 444) and is 680 wide.</summary>
    public Art Posts { get; } = new(new Uprights(), 680) { Place = Place.TopCentre(-10, 680) };

    /// <summary>Both floodlights on a pack; no lamp is on before it is torn.</summary>
    public void ShowPack(ClubLook? club) => Show(club?.Home.Mix(_packShade, 0.5f) ?? _plain, left: true, right: true, lamps: 0);

    /// <summary>As much light as the card deserves.</summary>
    public void ShowCard(CardKind kind, ClubLook club)
    {
        switch (kind)
        {
            case CardKind.Premium:
                Show(club.Home, left: true, right: false, lamps: 0);
                break;
            case CardKind.Legendary:
                Show(club.Home.Mix(_gold, 0.12f), left: true, right: true, lamps: 0, legendary: true);
                break;
            case CardKind.Unique:
                Show(club.Home, left: true, right: true, lamps: 1);
                break;
            default:
                Show(_plain, left: false, right: false, lamps: 0);
                break;
        }
    }

    /// <inheritdoc/>
    protected override void OnResized()
    {
        base.OnResized();
        PaintSky();
    }

    private void Show(Color color, bool left, bool right, float lamps, bool legendary = false)
    {
        (_color, _middleY) = (color, _scene.Height / 2 - (legendary ? LegendaryRise : 0));
        Lamps.Position = new(0, legendary ? -LegendaryRise : 0);
        Lamps.Fill = lamps;
        (LeftLight.Active, RightLight.Active, Posts.Active) = (left, right, legendary);
        LeftLight.Position = RightLight.Position = new(0, legendary ? LegendaryDrop : 0);
        PaintSky();
    }

    private void PaintSky()
    {
        if (Width <= 0) return;
        _sky.Artwork = new Night(new SKSize(Width, Height), _middleY, 1050,
            _color.Mix(Color.White, 0.16f), (0.35f, _color.Mix(Palette.Ink, 0.25f)), (0.7f, _color.Mix(Palette.Ink, 0.75f)), Palette.Ink);
    }
}
