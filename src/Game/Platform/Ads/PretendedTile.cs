/*
 * Draws a plain row with an icon and a title in an element that the game provides. ShowIn adds the
 * row and reports the impression at once, and Dispose removes it. Show does nothing, because the
 * tile needs a place.
 */
using Material.Icons;
using Zarn.Ads;
using Zarn.Platform.Advertising;

namespace Zarn.Platform.Ads;

/// <summary>A pretended advertisement in a list.</summary>
internal sealed class PretendedTile(string adUnitId, float aspectRatio) : IMobileAd, IImmersiveAd
{
    private Element? _tile;

    public event Action<AdEvent>? Told;

    public string? NetworkName => null;

    public float AspectRatio => aspectRatio;

    public bool CanShow => true;

    public bool ShowIn(Element place)
    {
        _tile = new Row
        {
            Place = Place.Centre(),
            Gap = 24,
            Children = [new Icon(MaterialIconKind.Bullhorn, Palette.TextDiamond3), new LocalizedText(Texts.Ads_Title, TextStyle.Label, Palette.TextDiamond3)],
        };
        place.Children.Add(_tile);
        Told?.Invoke(new AdDidRecordImpression(adUnitId));
        return true;
    }

    public void Show(ServerSideVerification? verification)
    {
    }

    public void Dispose()
    {
        // The row may be gone already, together with its place.
        if (_tile is { Exists: true })
            _tile.Destroy();
        _tile = null;
    }
}
