/*
 * Lists the gallery's pictures of packs: all looks at two widths, and one look at three stages of
 * the tear. Each picture builds its packs anew through Row or Torn; they share only the looks.
 */
using System.Numerics;
using Zarn.Gallery;
using Zarn.UI.Football;

namespace Zarn.UI.Packs;

internal sealed class PackPictures : IPictures
{
    /// <summary>
    /// Torn takes the look at index 2, so a change of order changes three pictures.
    /// </summary>
    private static readonly PackLook[] _looks =
    [
        PackLook.Classic(new LeagueBand(), 4),
        PackLook.ClassicPlus(new WordBand("QB", AthletePose.QB), 5),
        PackLook.Dynasty(new TeamBand(TeamExamples.Kites), 8),
        PackLook.Dynasty(new TwoTeamsBand(TeamExamples.Lightkeepers, TeamExamples.Jaywalkers), 8),
        new(Foil.Welcome(TeamExamples.Lightkeepers), new TeamBand(TeamExamples.Lightkeepers, OnInk: true)),
        new(Foil.Starter, new LeagueBand()),
        new(Foil.LevelUp, new WordBand("15"), 3),
        new(Foil.Daily, new LeagueBand(), 1),
    ];

    /// <summary>
    /// In pack-open the tear is already 1, so Open spends no time on it and only the strip flies.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        new("pack-kinds", () => Row(_looks.Select(look => new Pack(look, 232)))) { Size = new(1080, 800) },
        new("pack-small", () => Row(_looks.Select(look => new Pack(look, 168)))) { Size = new(1080, 640) },
        new("pack-closed", () => Torn(0)) { Size = new(920, 1420) },
        new("pack-torn", () => Torn(0.5f)) { Size = new(920, 1420) },
        new("pack-open", () => Torn(1)) { Size = new(920, 1420), Then = (_, pack) => pack.Find<Pack>()!.Open() },
    ];

    private static Element Torn(float tear) => new()
    {
        Place = Place.Fill(),
        Children = [new Pack(_looks[2], 600) { Position = new(160, 520), Tear = tear }],
    };

    private static Element Row(IEnumerable<Pack> packs)
    {
        Element row = new() { Place = Place.Fill() };
        foreach ((int index, Pack pack) in packs.Index())
        {
            // The whole-number division gives the row: pack 5 at a width of 232 stands at x = 40 +
            // 256 = 296, y = 40 + 359.6 = 399.6. Packs wider than 256 would overlap.
            pack.Position = new Vector2(40) + new Vector2(index % 4 * 256, index / 4 * 1.55f * pack.Place.Size.X);
            row.Children.Add(pack);
        }
        return row;
    }
}
