/*
 * Supplies a gallery with still pictures and moving strips of the banners, touchdown cards and
 * closing splashes, all built from example teams and literal words. The pictures hold factories,
 * so their elements are made only when a factory is called. Stills and strips share the same
 * closing splash, but only a strip plays it. Scores are passed with the guests first throughout.
 */
using Zarn.Gallery;
using Zarn.UI.Cards;
using Zarn.UI.Football;

namespace Zarn.UI.Moments;

/// <summary>Pictures of the announcements over a game.</summary>
internal sealed class MomentPictures : IPictures
{
    private static readonly Kit _home = new(TeamExamples.Lightkeepers), _road = new(TeamExamples.Jaywalkers, OnTheRoad: true);

    public IEnumerable<Picture> All =>
    [
        new("moments", Banners) { Size = new(1080, 2400) },
        new("moment-touchdown", () => Cards(_home, CardExamples.Thorne, CardExamples.Holloway)),
        new("moment-touchdown-road", () => Cards(_road, CardExamples.Okonkwo)),
        new("moment-splash", () => Splash(17, 27)),
        new("moment-splash-road", () => Splash(31, 7)),
        new("moment-splash-tie", () => Splash(20, 20)),
        new("moment-splash-wide", () => Splash(17, 27)) { Size = new(1440, 1920) },
    ];

    public IEnumerable<Strip> Strips =>
    [
        .. Winner("moment-winner", 17, 27).InBothColumns(),
        Winner("moment-winner-road", 31, 7),
    ];

    /// <summary>
    /// The first function makes an empty stage; the second puts the splash on it and only then
    /// plays it. The scores must differ, since a tie would name the Lightkeepers as winners: 17 to
    /// 27 names them rightly, 31 to 7 the Jaywalkers.
    /// </summary>
    private static Strip Winner(string name, int road, int home) => new(name, static () => new Element { Place = Place.Fill() }, (_, stage) =>
    {
        ClosingSplash splash = new((TeamExamples.Jaywalkers, road), (TeamExamples.Lightkeepers, home), Texts.Game_Wins(Word(road > home ? "Jaywalkers" : "Lightkeepers")));
        stage.Children = [splash];
        splash.Play();
    })
    {
        Seconds = 2.3f,
        HasLights = true,
    };

    /// <summary>All banners below each other, though over a game they share a place.</summary>
    private static Element Banners()
    {
        Element all = new() { Place = Place.Fill() };
        float y = 0;
        foreach (Element banner in (Element[])
        [
            new TeamBanner(_home, Word("Field goal")),
            new TeamBanner(_road, Word("Touchdown")),
            new FieldBanner(_home, Word("Interception")),
            SmallBanner.TimeOut(TeamExamples.Jaywalkers, Word("Time-out Jaywalkers")),
            SmallBanner.Penalty(TeamExamples.Lightkeepers, Word("Holding, 10 yards")),
            SmallBanner.EndOfQuarter(Word("End of the 1st quarter")),
            new BowlWord(Word("Half-time")) { Lit = 0.5f },
            new BowlWord(Word("Final")) { Lit = 1 },
            new MedalBanner(MedalMetal.Silver, Word("Silver"), Word("110")),
        ])
        {
            const float gap = 32;
            banner.Position = new(0, y);
            all.Children.Add(banner);
            // The width is that of the picture in All, so a change there belongs here too. A
            // banner measured 80 high puts the next one 112 lower.
            y += banner.Measure(1080).Y + gap;
        }
        return all;
    }

    private static CardMoment Cards(Kit side, params CardFace[] cards)
    {
        CardMoment moment = new(side, Word("Touchdown"), cards);
        // Points go by the card's index: of two cards, the first shows 13.7 and the second 5.5.
        for (int i = 0; i < cards.Length; i++)
            moment.ShowPoints(i, i == 0 ? 13.7f : 5.5f);
        return moment;
    }

    /// <summary>
    /// Equality is tested first, so 20 to 20 reads as a tie and not as a home win.
    /// </summary>
    private static ClosingSplash Splash(int road, int home) =>
        new((TeamExamples.Jaywalkers, road), (TeamExamples.Lightkeepers, home), Word(road == home ? "A tie" : road > home ? "Jaywalkers win" : "Lightkeepers win"));

    private static TextData Word(string text) => TextData.Literal(text);
}
