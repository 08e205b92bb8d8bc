/*
 * Supplies one gallery picture with long pennants, a grid of the whole catalogue and a row of
 * three sizes. Nothing is built until the picture's function runs.
 */
using Zarn.Gallery;

namespace Zarn.UI.Pennants;

internal sealed class PennantPictures : IPictures
{
    private static readonly Color _violet = PennantCatalog.Cloths[6][1], _straw = PennantCatalog.Cloths[1][1];

    /// <summary>
    /// In the grid the column picks the cloth and the row its tint: picture 10 gets cloth 2, tint
    /// 1. After four rows the tints start again.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        new("pennants", () => new Column
        {
            Place = Place.Fill(40),
            Gap = 40,
            Children =
            [
                new Pennant(new PennantLook("ghost", _violet), "Night Shift"),
                new Pennant(new PennantLook("lava-lamp", _straw), "Nachtschwärmer"),
                new Grid
                {
                    Columns = 8,
                    Gap = 28,
                    Children = [.. PennantCatalog.Rooms.SelectMany(room => room.Pictures).Select((picture, i) => new Pennant(new(picture, PennantCatalog.Cloths[i % 8][i / 8 % 4]), 72))],
                },
                new Row { Gap = 24, Children = [new Pennant(new PennantLook("cat", _violet), 200), new Pennant(new PennantLook("unheard-of", Color.Rgb(0x202030)), 120), new Pennant(new PennantLook("dice-5", _straw), 88)] },
            ],
        }) { Size = new(1080, 1500), AlsoLight = true },
    ];
}
