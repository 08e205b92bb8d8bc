using Zarn.Engine.Drawing;
using Zarn.Localisation;
using Zarn.UI.Avatars;
using Zarn.UI.Football;
using Zarn.UI.Goods;
using Zarn.UI.Packs;
using Zarn.UI.Pennants;
using Zarn.UI.Stadium;

namespace Zarn.Game.Tests.UI;

public sealed class DrawingTests
{
    private static readonly ClubLook _club = ClubExamples.Lightkeepers;

    private static readonly Dictionary<string, Func<Artwork>> _drawings = new()
    {
        ["athlete-home"] = () => new AthleteFigure(new Kit(_club), "12", AthleteLight.Stadium),
        ["athlete-away"] = () => new AthleteFigure(new Kit(_club, OnTheRoad: true), "12", AthleteLight.Stadium),
        ["portrait"] = () => new Portrait(new Kit(_club), "12"),
        ["emblem"] = () => new ClubBadge(_club),
        ["medal-bronze"] = () => new MedalDrawing(MedalMetal.Bronze),
        ["medal-silver"] = () => new MedalDrawing(MedalMetal.Silver),
        ["medal-gold"] = () => new MedalDrawing(MedalMetal.Gold),
        ["versus"] = () => new ClubBandDrawing(new Kit(_club), new Kit(ClubExamples.Jaywalkers, OnTheRoad: true), new(1000, 152), WithNames: false),
        ["pack-bronze"] = () => new PackDrawing(PackLook.Classic(new LeagueBand(), 5), IsLarge: false),
        ["pack-silver"] = () => new PackDrawing(PackLook.ClassicPlus(new WordBand("QB"), 5), IsLarge: false),
        ["pack-gold"] = () => new PackDrawing(PackLook.Dynasty(new TeamBand(ClubExamples.Kites), 5), IsLarge: false),
        ["pack-closed"] = () => new PackDrawing(PackLook.Dynasty(new TeamBand(ClubExamples.Kites), 8), IsLarge: true),
        ["pack-event"] = () => new PackDrawing(new PackLook(Foil.Gold, new GameBand(_club, ClubExamples.Jaywalkers), Strength: 3), IsLarge: true),
        ["pack-box"] = () => new PackBox(_club, ClubExamples.Jaywalkers, Foil.Silver, 4),
        ["avatar"] = () => new ClubAvatar(_club, 5),
        ["pennant"] = () => new ShortPennant(new PennantLook("ghost", Color.Rgb(0xB995FF)), Color.Rgb(0xF5F7FC)),
        ["reward-soft"] = () => new GoodDrawing(Good.Coins),
        ["reward-hard"] = () => new GoodDrawing(Good.Diamonds),
        ["reward-adrenaline"] = () => new GoodDrawing(Good.Adrenaline),
        ["reward-dust"] = () => new GoodDrawing(Good.Dust),
        ["reward-slot"] = () => new GoodDrawing(Good.CardSlots),
        ["coins-6"] = () => new Heap(Good.Coins, 6),
        ["diamonds-6"] = () => new Heap(Good.Diamonds, 6),
        ["bottles-6"] = () => new Heap(Good.Adrenaline, 6),
        ["shelf-gold"] = () => new Shelf(ClubExamples.Kites, 2),
        ["slots-4"] = () => new Heap(Good.CardSlots, 4),
    };

    public DrawingTests() => LocalizationDB.Init(LanguageID.English);

    public static TheoryData<string> Names => [.. _drawings.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void A_drawing_looks_as_if_drawn_by_hand(string name) => HandDrawing.AssertFollowed(name, _drawings[name]());

    [Theory]
    [InlineData("zarn_avatar_GB_005", 5)]
    [InlineData("zarn_avatar_KC_009", null)]
    [InlineData("zarn_avatar_XX_001", null)]
    [InlineData("zarn_avatar_GB_0", null)]
    [InlineData("zarn_avatar_GB_-1", null)]
    [InlineData("5", null)]
    [InlineData("", null)]
    [InlineData(null, null)]
    public void An_avatar_that_no_club_has_is_an_owl(string? id, int? thing)
    {
        Artwork avatar = AvatarCatalog.Find(id, null, code => code is "GB" or "KC" ? _club : null);
        Artwork owl = AvatarCatalog.Find("zarn_avatar_A_01", null, _ => null);
        Assert.Equal(thing is { } number ? new ClubAvatar(_club, number) : owl, avatar);
    }

    [Fact]
    public void A_face_can_be_told_from_its_ground()
    {
        Color own = Color.Rgb(0x225566);
        Assert.Equal(own, ((FaceAvatar)AvatarCatalog.Find("x_A_03", own, _ => null)).Ground);
        Assert.NotEqual(Color.White, ((FaceAvatar)AvatarCatalog.Find("x_A_03", Color.White, _ => null)).Ground);
    }
}
