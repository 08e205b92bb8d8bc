/*
 * Compares drawings with the pictures of the same names, and checks how the looks of athletes and
 * avatars follow from their ids. The table of drawings feeds the theory with names, and the theory
 * builds the artwork and hands it to HandDrawing, which measures the difference. The other tests
 * compare properties or whole artworks and draw nothing.
 */
using Zarn.UI.Avatars;
using Zarn.UI.Cards;
using Zarn.UI.Football;
using Zarn.UI.Goods;
using Zarn.UI.Packs;
using Zarn.UI.Pennants;
using Zarn.UI.Stadium;

namespace Zarn.Game.Tests.UI;

public sealed class DrawingTests
{
    private static readonly TeamLook _team = TeamExamples.Lightkeepers;

    /// <summary>
    /// Each key is also the file name of the model picture, so a new entry needs an SVG of that
    /// name. The values are functions because this field is filled before the constructor has set
    /// the language; a drawing is built only when its own case runs.
    /// </summary>
    private static readonly Dictionary<string, Func<Artwork>> _drawings = new()
    {
        ["athlete-home"] = () => new AthleteFigure(new Kit(_team), "12", AthleteLight.Stadium),
        ["athlete-away"] = () => new AthleteFigure(new Kit(_team, OnTheRoad: true), "12", AthleteLight.Stadium),
        ["athlete-qb"] = () => MakeAthlete(_team, "12", AthletePose.QB, 139),
        ["athlete-rb"] = () => MakeAthlete(TeamExamples.Kites, "27", AthletePose.RB, 7),
        ["athlete-wr"] = () => MakeAthlete(TeamExamples.Trolleys, "84", AthletePose.WR, 81),
        ["athlete-te"] = () => MakeAthlete(TeamExamples.Pitmasters, "88", AthletePose.TE, 9),
        ["athlete-k"] = () => MakeAthlete(TeamExamples.Dealers, "4", AthletePose.K, 63),
        ["portrait"] = () => new Portrait(new Kit(_team), "12") { Look = CardExamples.Holloway.Athlete },
        ["emblem"] = () => new TeamBadge(_team),
        ["medal-bronze"] = () => new MedalDrawing(MedalMetal.Bronze),
        ["medal-silver"] = () => new MedalDrawing(MedalMetal.Silver),
        ["medal-gold"] = () => new MedalDrawing(MedalMetal.Gold),
        ["versus"] = () => new GameBandDrawing(new Kit(_team), new Kit(TeamExamples.Jaywalkers, OnTheRoad: true), new(1000, 152), WithNames: false),
        ["pack-bronze"] = () => new PackDrawing(PackLook.Classic(new LeagueBand(), 5), IsLarge: false),
        ["pack-silver"] = () => new PackDrawing(PackLook.ClassicPlus(new WordBand("QB"), 5), IsLarge: false),
        ["pack-gold"] = () => new PackDrawing(PackLook.Dynasty(new TeamBand(TeamExamples.Kites), 5), IsLarge: false),
        ["pack-closed"] = () => new PackDrawing(PackLook.Dynasty(new TeamBand(TeamExamples.Kites), 8), IsLarge: true),
        ["pack-event"] = () => new PackDrawing(new PackLook(Foil.Gold, new TwoTeamsBand(_team, TeamExamples.Jaywalkers), Strength: 3), IsLarge: true),
        ["pack-box"] = () => new PackBox(_team, TeamExamples.Jaywalkers, Foil.Silver, 4),
        ["avatar"] = () => new TeamAvatar(_team, 5),
        ["pennant"] = () => new ShortPennant(new PennantLook("ghost", Color.Rgb(0xB995FF)), Color.Rgb(0xF5F7FC)),
        ["reward-soft"] = () => new GoodDrawing(Good.Coins),
        ["reward-hard"] = () => new GoodDrawing(Good.Diamonds),
        ["reward-adrenaline"] = () => new GoodDrawing(Good.Adrenaline),
        ["reward-dust"] = () => new GoodDrawing(Good.Dust),
        ["reward-slot"] = () => new GoodDrawing(Good.CardSlots),
        ["coins-6"] = () => new Heap(Good.Coins, 6),
        ["diamonds-6"] = () => new Heap(Good.Diamonds, 6),
        ["bottles-6"] = () => new Heap(Good.Adrenaline, 6),
        ["shelf-gold"] = () => new Shelf(TeamExamples.Kites, 2),
        ["slots-4"] = () => new Heap(Good.CardSlots, 4),
    };

    /// <summary>
    /// xUnit creates the class anew for every case, so the language is set before any drawing is
    /// built.
    /// </summary>
    public DrawingTests() => LocalizationDB.Init(LanguageID.English);

    /// <summary>
    /// Only names are passed on, so that the cases can be told apart by a readable text, and the
    /// artwork is looked up in the test.
    /// </summary>
    public static TheoryData<string> Names => [.. _drawings.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void A_drawing_looks_as_if_drawn_by_hand(string name) => HandDrawing.AssertFollowed(name, _drawings[name]());

    /// <summary>
    /// The look is derived from the id alone, so these expected values are fixed. A change in the
    /// derivation would give existing athletes another look, and fails here.
    /// </summary>
    [Fact]
    public void An_athlete_keeps_what_his_id_gives_him()
    {
        AthleteLook own = new(AthletePose.WR, Guid.Parse("7b0e4c1a-52d9-4f63-8a1e-90c3d7f2b65e"));
        Assert.Equal((1.05f, false, true), (own.Width, own.IsPale(0), own.IsPale(1)));
        Assert.Equal((true, false, Color.Rgb(0x4DE3FF)), (own.HasBands, own.HasTape, own.GetColor(_team)));
    }

    /// <summary>
    /// Only the first id gives a team's avatar, with "005" read as 5. The lookup in the test knows
    /// KC as well, so its row shows that a known code is not enough. An unknown code, the numbers 0
    /// and -1, a bare number, an empty id and null all lead to the owl.
    /// </summary>
    [Theory]
    [InlineData("zarn_avatar_GB_005", 5)]
    [InlineData("zarn_avatar_KC_009", null)]
    [InlineData("zarn_avatar_XX_001", null)]
    [InlineData("zarn_avatar_GB_0", null)]
    [InlineData("zarn_avatar_GB_-1", null)]
    [InlineData("5", null)]
    [InlineData("", null)]
    [InlineData(null, null)]
    public void An_avatar_that_no_team_has_is_an_owl(string? id, int? thing)
    {
        Artwork avatar = AvatarCatalog.Find(id, null, code => code is "GB" or "KC" ? _team : null);
        Artwork owl = AvatarCatalog.Find("zarn_avatar_A_01", null, _ => null);
        // Compares separately created artworks, so it relies on their being equal by value.
        Assert.Equal(thing is { } number ? new TeamAvatar(_team, number) : owl, avatar);
    }

    /// <summary>
    /// A given colour becomes the ground of the face as it is, but white is replaced by another
    /// one. The casts also make the test fail if the id leads to something other than a face.
    /// </summary>
    [Fact]
    public void A_face_can_be_told_from_its_ground()
    {
        Color own = Color.Rgb(0x225566);
        Assert.Equal(own, ((FaceAvatar)AvatarCatalog.Find("x_A_03", own, _ => null)).Ground);
        Assert.NotEqual(Color.White, ((FaceAvatar)AvatarCatalog.Find("x_A_03", Color.White, _ => null)).Ground);
    }

    private static AthleteFigure MakeAthlete(TeamLook team, string number, AthletePose pose, int id) =>
        new(new Kit(team), number, AthleteLight.Stadium) { Look = CardExamples.MakeAthlete(pose, id) };
}
