/*
 * Supplies sample pictures of the football elements to the gallery, made from example teams and
 * cards. All pairs a name with a delegate that builds the elements and with the picture's size.
 * The two large pictures come from Everything and Athletes, which stack rows made by Line;
 * Athletes gets its card faces from its local function Of. Variety comes from loop indices, not
 * from random numbers, so the same arguments are passed each time.
 */
using Zarn.Gallery;
using Zarn.UI.Cards;

namespace Zarn.UI.Football;

internal sealed class FootballPictures : IPictures
{
    /// <summary>
    /// Reading this makes new Picture objects, but the elements are built only when a picture's
    /// delegate is called. The event band's height of 416 equals that of its picture, so the two
    /// have to change together.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        new("football", Everything) { Size = new(1080, 1900), AlsoLight = true },
        new("athletes", Athletes) { Size = new(1080, 1900) },
        new("football-fields", () => new Grid
        {
            Place = Place.Fill(40),
            Columns = 4,
            Gap = 8,
            Children = [.. TeamExamples.All.Select(team => new TeamField(team, "Green Bay"))],
        }) { Size = new(1080, 460) },
        new("football-event-band", () => new GameBand(TeamExamples.Lightkeepers, TeamExamples.Jaywalkers, 416, withNames: true)) { Size = new(1080, 416) },
    ];

    /// <summary>
    /// The second row alternates home and road kits, with the numbers 7, 20, 33 and so on. The
    /// score bars cover three cases for the targets 80, 110 and 140: 86.4 lies between the first
    /// two, 31 below them all, and 150 above them all.
    /// </summary>
    private static Column Everything() => new()
    {
        Place = Place.Fill(40),
        Gap = 48,
        Children =
        [
            Line([.. TeamExamples.All.Select(team => new Art(new TeamBadge(team), 96)), .. TeamExamples.All.Take(3).Select(team => new Art(new TeamBadge(new Kit(team, OnTheRoad: true)), 72))]),
            Line([.. TeamExamples.All.Select((team, i) => new Art(new Portrait(new Kit(team, i % 2 > 0), $"{7 + 13 * i}"), 96)), new Art(new Portrait(new Kit(TeamExamples.All[0]), "9"), 56)]),
            Line([.. Enum.GetValues<CardKind>().Take(4).Select(kind => new RarityBadge(kind, 72)),
                .. Enum.GetValues<CardKind>().Take(4).Select(kind => new RarityBadge(kind, 56) { IsFilled = kind != CardKind.Premium }), new RarityBadge(CardKind.Unique, 36)]),
            Line([.. Enum.GetValues<MedalMetal>().SelectMany(metal => new[] { new Medal(metal, 112), new Medal(metal, 64), new Medal(metal, 64, isReached: false) })]),
            new GameBand(TeamExamples.Lightkeepers, TeamExamples.Jaywalkers),
            new GameBand(TeamExamples.Kites, TeamExamples.Dealers, 64),
            new ScoreBar((MedalMetal.Bronze, 80), (MedalMetal.Silver, 110), (MedalMetal.Gold, 140)) { Score = 86.4f },
            new ScoreBar((MedalMetal.Bronze, 80), (MedalMetal.Silver, 110), (MedalMetal.Gold, 140)) { Score = 31 },
            new ScoreBar((MedalMetal.Bronze, 80), (MedalMetal.Silver, 110), (MedalMetal.Gold, 140)) { Score = 150 },
            Line([new Art(new AthleteFigure(new Kit(TeamExamples.Lightkeepers), "12", AthleteLight.Stadium), 480),
                new Art(new AthleteFigure(new Kit(TeamExamples.Lightkeepers, OnTheRoad: true), "12", AthleteLight.Stadium), 480)]),
        ],
    };

    /// <summary>One athlete for each position, also at the smallest size, then receivers of one team who differ only by their ids.</summary>
    private static Column Athletes()
    {
        // The index of a pose also picks the team in the first row, so there must be at least as
        // many example teams as poses.
        AthletePose[] poses = [AthletePose.QB, AthletePose.RB, AthletePose.WR, AthletePose.TE, AthletePose.K];
        return new Column
        {
            Place = Place.Fill(40),
            Gap = 48,
            Children =
            [
                Line([.. poses.Select((pose, i) => new Art(new AthleteFigure(new Kit(TeamExamples.All[i]), $"{10 + i}", AthleteLight.Stadium) { Look = new AthleteLook(pose) }, 180))]),
                Line([.. poses.Select((pose, i) => new Art(new Portrait(new Kit(TeamExamples.Kites), $"{10 + i}") { Look = CardExamples.MakeAthlete(pose, 40 * i) }, 88))]),
                Line([.. poses.Select((pose, i) => new Card(Of(CardExamples.Thorne, pose, i), 76)), .. poses.Select((pose, i) => new Card(Of(CardExamples.Holloway, pose, i), 76))]),
                Line([.. Enumerable.Range(0, 5).Select(i => new Card(Of(CardExamples.Okonkwo, AthletePose.WR, 27 * i + 1), 180))]),
                Line([.. Enumerable.Range(5, 5).Select(i => new Card(Of(CardExamples.Okonkwo, AthletePose.WR, 27 * i + 2), 180))]),
                Line([.. CardExamples.All.Reverse().Select(face => new Card(Of(CardExamples.Thorne with { Kind = face.Kind }, AthletePose.RB, 0), 180))]),
            ],
        };

        // Changes a copy, so the shared example face stays as it is. The number stays within 10 to
        // 99 for ids from 0 on: id 28 gives 38, and id 109 gives 10 + 19 = 29.
        static CardFace Of(CardFace face, AthletePose pose, int id) => face with { Position = TextData.Literal($"{pose}"), Number = $"{10 + id % 90}", Athlete = CardExamples.MakeAthlete(pose, id) };
    }

    private static Row Line(params ElementList elements) => new() { Gap = 24, Children = elements };
}
