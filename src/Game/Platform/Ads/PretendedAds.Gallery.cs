/*
 * Supplies the gallery with the panel at its start, the panel after its countdown, and a tile in a
 * frame.
 */
using Zarn.Ads;
using Zarn.Gallery;

namespace Zarn.Platform.Ads;

/// <summary>Pictures of the pretended advertisements.</summary>
internal sealed class PretendedAdPictures : IPictures
{
    /// <summary>
    /// The step of 4 seconds outlasts the panel's countdown of 3, so "ad-seen" shows the earn
    /// button enabled.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        new("ad", static () => new PretendedAdPanel(isRewarded: true)) { AlsoLight = true },
        new("ad-seen", static () => new PretendedAdPanel(isRewarded: true)) { Then = static (stage, _) => stage.Step(TimeSpan.FromSeconds(4)) },
        new("ad-tile", static () =>
        {
            Box place = new(Palette.Default_1, Panel.Radius) { Place = Place.TopCentre(120, 1000, 240) };
            new PretendedTile("unit", aspectRatio: 1).ShowIn(place);
            return new Element { Place = Place.Fill(), Children = [place] };
        }),
    ];
}
