/*
 * Builds the sample pictures of the stadium's elements, each under a name and most with a canvas
 * size of their own. Reading the list creates only the entries; the elements themselves are made
 * inside the lambdas, when a picture's function is called. The card and pack samples go through
 * one helper, which sets up a stage and puts the given things on it.
 */
using Zarn.Gallery;
using Zarn.UI.Cards;
using Zarn.UI.Football;
using Zarn.UI.Packs;

namespace Zarn.UI.Stadium;

internal sealed class StadiumPictures : IPictures
{
    /// <summary>
    /// Places are worked out by hand for the given sizes. The three banners, for example, are 440
    /// wide and start at 20, 480 and 940, which leaves gaps of 20 and ends at 1380 of 1400.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        .. CardExamples.All.Take(4).Select(face => new Picture($"stage-{face.Kind}", () => OnStage(stage => stage.ShowCard(face.Kind, face.Kit.Team), new Card(face, 680) { Position = new(200, 444), Posts = face.Kind == CardKind.Legendary ? 1 : 0 }))),
        new("stage-pack", () => OnStage(stage => { stage.ShowPack(TeamExamples.Kites); stage.Lamps = 0.5f; },
            new Pack(PackLook.Dynasty(new TeamBand(TeamExamples.Kites), 8), 720) { Position = new(180, 404), Tear = 0.5f })),
        new("stage-wide", () => OnStage(stage => stage.ShowCard(CardKind.Legendary, TeamExamples.Kites))) { Size = new(1440, 1920) },
        new("entrance", () => new Entrance(TeamExamples.Lightkeepers, "12")) { Size = new(1080, 1320) },
        new("tunnel", () => new Scenery("scene-tunnel")) { Size = new(1080, 1200) },
        new("lamp-board", () => new LampBoard(14) { Position = new(0, 40) }) { Size = new(1080, 760), Then = (_, board) => ((LampBoard)board).ChangeTo(15) },
        new("roof-banners", () => new Element
        {
            Place = Place.Fill(),
            Children =
            [
                new Art(new RoofBanner(MedalMetal.Silver, "Well played", "Top", "100"), 440) { Position = new(20, 0) },
                new Art(new RoofBanner(null, "Well played", "Top", "1000"), 440) { Position = new(480, 0) },
                new Art(new RoofBanner(MedalMetal.Bronze, "Top 1000", "Bronze", "86.42"), 440) { Position = new(940, 0) },
            ],
        }) { Size = new(1400, 640) },
        new("shelves", () => new Element
        {
            Place = Place.Fill(),
            Children = [new Art(new Shelf(TeamExamples.Kites, 2), 1080), new Art(new Shelf(null, 0), 540) { Position = new(0, 820) }, new Art(new Shelf(TeamExamples.Lightkeepers, 1), 540) { Position = new(540, 820) }],
        }) { Size = new(1080, 1240) },
    ];

    private static PackStage OnStage(Action<PackStage> show, params ElementList things)
    {
        PackStage stage = new();
        // The stage is set up before the things are appended, so they come after any children it
        // already has. Without things, as in the wide sample, the stage stays as it is.
        show(stage);
        foreach (Element thing in things)
            stage.Children.Add(thing);
        return stage;
    }
}
