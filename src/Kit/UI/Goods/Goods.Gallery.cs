/*
 * Shows the goods on one sheet: a row of heaps for each good on sale, in its sizes, then a
 * GoodDrawing of each good and two pack boxes. Heaps of even size stand in light, so both looks
 * are seen.
 */
using Zarn.Gallery;
using Zarn.UI.Football;
using Zarn.UI.Packs;

namespace Zarn.UI.Goods;

internal sealed class GoodsPictures : IPictures
{
    /// <summary>
    /// Dust is missing because Heap would draw it as card slots.
    /// </summary>
    private static readonly Good[] _forSale = [Good.Coins, Good.Diamonds, Good.Adrenaline, Good.CardSlots];

    public IEnumerable<Picture> All =>
    [
        new("goods", () => new Column
        {
            Place = Place.Fill(40),
            Gap = 32,
            Children =
            [
                .. _forSale.Select(good => Line([.. Enumerable.Range(1, good == Good.CardSlots ? 4 : 6).Select(size => new Art(new Heap(good, size, OnLight: size % 2 == 0), 140))])),
                Line([.. Enum.GetValues<Good>().Select(good => new Art(new GoodDrawing(good), 180))]),
                Line(new Art(new PackBox(TeamExamples.Lightkeepers, TeamExamples.Jaywalkers, Foil.Silver, 4), 300), new Art(new PackBox(TeamExamples.Kites, TeamExamples.Dealers, Foil.Gold, 3), 300)),
            ],
        }) { Size = new(1080, 1400) },
    ];

    private static Row Line(params ElementList pictures) => new() { Gap = 28, Children = pictures };
}
