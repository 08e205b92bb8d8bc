/*
 * Builds sample screens of score bugs, line-ups, event panels and athlete rows, filled with fixed
 * example teams, cards and texts. The list of pictures pairs a name and a size with the method
 * that builds the element tree. Those methods vary a few base records using "with", so a sample
 * states only what differs from its base. Elements that take their contents through Show go
 * through small helpers, which set the options first, then show the contents and return the
 * element.
 */
using Material.Icons;
using Zarn.Gallery;
using Zarn.UI.Cards;
using Zarn.UI.Football;

using static Zarn.UI.KitPictures;

namespace Zarn.UI.Lineups;

/// <summary>Pictures of games, line-ups and athletes, as several screens show them.</summary>
internal sealed class LineupPictures : IPictures
{
    /// <summary>
    /// The first counts lie on both sides of the limit in NameBand, which draws emblems for up to 3
    /// games: 2 and 3 have them, 5 and 9 don't. Each list has four entries, and the heights of its
    /// picture are made for four.
    /// </summary>
    private static readonly int[] _gameCounts = [2, 3, 5, 9], _bandCounts = [2, 3, 8, 13];

    /// <summary>
    /// The points fall by 4.1 from card to card: 24.6, 20.5, 16.4, 12.3, 8.2. The line-ups below
    /// read up to index 4, so the examples must hold at least five faces. The records are shared by
    /// several pictures, which change them only as copies.
    /// </summary>
    private static readonly LineupCard[] _five =
    [
        .. CardExamples.All.Select((face, i) => new LineupCard { Face = face with { Locked = false }, Points = Points(24.6 - 4.1 * i) }),
    ];

    /// <summary>
    /// The methods are handed over, not called, so reading this list builds no elements. A
    /// picture's size doesn't follow from its contents: whoever adds a row or a panel has to raise
    /// the height here too.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        new("score-bugs", ScoreBugs) { Size = new(1080, 1560), AlsoLight = true },
        new("lineups", Lineups) { Size = new(1080, 1500), AlsoLight = true },
        new("event-panels", EventPanels) { Size = new(1080, 1900), AlsoLight = true },
        new("event-panels-of-games", PanelsOfGames) { Size = new(1080, 1176), AlsoLight = true },
        new("event-bands-of-games", BandsOfGames) { Size = new(1080, 416 * 4 + 24 * 3) },
        new("athlete-rows", AthleteRows) { Size = new(1080, 1500), AlsoLight = true },
    ];

    private static Column ScoreBugs()
    {
        // Base for the samples of a running game; each copy keeps the clock and the quarter and
        // replaces the teams' standings.
        GameStanding second = new() { Road = new(17, 3), Home = new(21, 2, HasBall: true), Clock = Word("07:05"), Quarter = NumberLocalizationHelper.FormatQuarter(2) };
        GameStanding final = new() { Road = new(17), Home = new(27), Clock = Word("Final"), IsOver = true };
        return new Column
        {
            Place = Place.Fill(),
            Gap = 24,
            Children =
            [
                Large(second),
                Large(second with { Road = new(31, 1, HasBall: true), Home = new(13, 0) }),
                Large(final),
                Small(second with { Road = new(10, 1, HasBall: true), Home = new(14, 3) }),
                Small(new GameStanding { Road = new(13, 3), Home = new(13, 3), Clock = Word("Half-time") }),
                Small(final),
                Small(new GameStanding { Road = new(null), Home = new(null), Clock = Word("07:05") }),
                InPanel(new GameBand(TeamExamples.Lightkeepers, TeamExamples.Jaywalkers) { Score = (27, 17) }),
                InPanel(new GameBand(TeamExamples.Pitmasters, TeamExamples.Trolleys) { Score = (20, 23) }),
            ],
        };

        static ScoreBug Large(GameStanding standing)
        {
            ScoreBug bug = new(TeamExamples.Jaywalkers, TeamExamples.Lightkeepers, isLarge: true);
            bug.Show(standing);
            return bug;
        }

        static Column Small(GameStanding standing)
        {
            ScoreBug bug = new(TeamExamples.Dealers, TeamExamples.Kites);
            bug.Show(standing);
            return InPanel(bug);
        }

        // The panel has no padding, so the bug reaches its edges, and the rounded mask cuts the
        // bug's corners to the panel's shape.
        static Column InPanel(Element bug) => new()
        {
            Padding = new Insets(40, 0),
            Children = [new Panel { Padding = 0, Mask = Engine.Drawing.Mask.Rounded(Panel.Radius), Children = [bug] }],
        };
    }

    /// <summary>
    /// Covers the cases of LineupRow in turn: cards that only show, slots that can be pressed,
    /// narrow cards with a fixed gap and no points, marks and states, and seven cards, which exceed
    /// the five in sight and so scroll. Without a fixed gap, the 1000 left between the margins give
    /// (1000 - 5 * 168) / 4 = 40 between cards.
    /// </summary>
    private static Column Lineups() => new()
    {
        Place = Place.Fill(40),
        Gap = 64,
        Children =
        [
            Row(new LineupRow(), _five),
            Row(new LineupRow { PlacePressed = _ => { } },
                [_five[0], _five[1] with { IsSelected = true }, new LineupCard { Position = Word("WR"), IsNext = true }, new LineupCard { Position = Word("TE") }, _five[4] with { IsAvailable = false }]),
            Row(new LineupRow(112, 24, withPoints: false), [_five[3], new LineupCard { Position = Word("Flx") }]),
            Row(new LineupRow(104, 16, withPoints: false),
                [_five[1] with { Mark = CardMark.RedZone }, _five[0] with { IsAvailable = false }, _five[2] with { IsLive = true }, _five[3], _five[4]]),
            Row(new LineupRow(), [.. _five, .. _five.Take(2)]),
        ],
    };

    /// <summary>
    /// Shows the cards only after the row's initializer has run. LineupRow reads PlacePressed while
    /// it creates a slot, so a handler set after Show wouldn't reach the slots that exist by then.
    /// </summary>
    private static LineupRow Row(LineupRow row, IReadOnlyList<LineupCard> cards)
    {
        row.Show(cards);
        return row;
    }

    /// <summary>
    /// Each panel fills different parts. The first has a line-up but no CardPressed, so its cards
    /// leave the press to the panel; the third adds rewards to claim; the second and the last set
    /// neither, and those areas stay hidden.
    /// </summary>
    private static Column EventPanels() => new()
    {
        Place = Place.Fill(40, 40, 40, 0),
        Gap = 24,
        Children =
        [
            new EventPanel
            {
                // A band takes a single element, so this wrapper holds both the game and the ball
                // that lies over it.
                Band = new Element { Place = Place.Fill(), Children = [new GameBand(TeamExamples.Lightkeepers, TeamExamples.Jaywalkers), new LiveBall()] },
                Title = Word("Sunday Early"),
                Detail = Word("Since 1:00 PM"),
                Right = [new Figure(NumberLocalizationHelper.FormatPosition(312), Word("right now"), TextStyle.Number, Align.End) { Gap = 20 }],
                Lineup = _five,
                Press = () => { },
            },
            new EventPanel
            {
                Band = new GameBand(TeamExamples.Pitmasters, TeamExamples.Trolleys),
                Title = Word("Thursday Night"),
                Detail = Word("Thu, Oct 16, 8:15 PM"),
                Right = [new LocalizedText(Word("2d 18h"), TextStyle.Head), new IconButton(MaterialIconKind.ArrowRight, IconButtonGround.Primary)],
            },
            new EventPanel
            {
                Band = new GameBand(TeamExamples.Lightkeepers, TeamExamples.Jaywalkers) { Score = (27, 17) },
                Title = Word("Sunday Early"),
                Detail = Word("Sun, Oct 12, 1:00 PM"),
                Right = [new Figure(NumberLocalizationHelper.FormatPosition(41), Word("of 8.4K, official"), TextStyle.Number, Align.End) { Gap = 20 }, new Medal(MedalMetal.Silver, 84)],
                Claim = [new LocalizedText(Word("2.8K"), TextStyle.Number) { Grow = 1 }, new Button(Word("Claim"), ButtonKind.Primary, ButtonSize.Small)],
            },
            new EventPanel
            {
                Band = new NameBand(Word("Sunday Special"), Word("5 games"), Games(5)),
                Title = Word("Sunday Special of five games"),
                Detail = Word("Sonntag, 19. Oktober, 20:15 Uhr"),
                Right = [new LocalizedText(Word("2d 18h"), TextStyle.Head)],
            },
        ],
    };

    /// <summary>
    /// Four panels of 152 for the band and 112 for the foot, three gaps of 24 and the top margin of
    /// 40 make 1168, which just fits the picture's height of 1176.
    /// </summary>
    private static Column PanelsOfGames() => new()
    {
        Place = Place.Fill(40, 40, 40, 0),
        Gap = 24,
        Children =
        [
            .. _gameCounts.Select(static count => new EventPanel
            {
                Band = new NameBand(Word("Sunday Special"), Word($"{count} games"), Games(count)),
                Title = Word("Sun, Oct 19, 1:00 PM"),
                Detail = Word("Pro"),
                Right = [new LocalizedText(Word("2d 18h"), TextStyle.Head)],
            }),
        ],
    };

    /// <summary>
    /// Four bands of 416 and three gaps of 24 fill the picture's 1736 exactly, so another count
    /// needs a greater height.
    /// </summary>
    private static Column BandsOfGames() => new()
    {
        Place = Place.Fill(),
        Gap = 24,
        Children = [.. _bandCounts.Select(static count => new Element { Height = 416, Children = [new SeveralGamesBand(Games(count))] })],
    };

    /// <summary>
    /// Picks teams by index alone, so the pictures are the same on each run. The remainder wraps
    /// around the list, which allows more games than there are teams. With more than four teams,
    /// game 0 gets teams 3 and 1, and game 1 gets 4 and 3.
    /// </summary>
    private static (TeamLook Home, TeamLook Away)[] Games(int count) =>
        [.. Enumerable.Range(0, count).Select(static i => (TeamExamples.All[(i + 3) % TeamExamples.All.Count], TeamExamples.All[(2 * i + 1) % TeamExamples.All.Count]))];

    private static Column AthleteRows()
    {
        AthleteLine banks = new()
        {
            Face = CardExamples.Thorne,
            Name = Word("I. Thorne"),
            Detail = Word("#27 · Kites"),
            Bonus = Word("+25%"),
            Salary = NumberLocalizationHelper.FormatCurrency(8600),
            Points = Points(21.4),
            Note = NumberLocalizationHelper.FormatPosition(1),
        };
        // Setting the bonus and the salary to default empties them for the rows in a game; the
        // face, name and points stay those of the base.
        AthleteLine playing = banks with { Detail = Word("RB · #27"), Bonus = default, Salary = default, Note = Word("proj. 19.8") };
        AthleteRow opened = InGame(playing, new Tag(Word("+25%  4:10"), TagKind.Boost, MaterialIconKind.LightningBolt));
        // The drawer belongs to the finished row, so its content is set after the helper has
        // returned it.
        opened.Drawer.Content = new Row { Height = 136, Padding = new Insets(152, 0, 40, 0), Children = [new Figure(Points(24.1), Word("Fantasy"), TextStyle.Number)] };
        return new Column
        {
            Place = Place.Fill(),
            Children =
            [
                Choice(banks),
                Choice(banks with { Face = CardExamples.Okonkwo with { Locked = false }, Name = Word("M. Okonkwo"), IsInUse = true, Points = Points(7) }),
                Choice(banks with { Face = CardExamples.Marchetti, Name = Word("T. Marchetti-Hohenfels"), Bonus = default, IsAvailable = false }),
                opened,
                InGame(playing with { Face = CardExamples.Holloway }, new IconButton(MaterialIconKind.LightningBoltOutline)),
                InGame(playing with { Face = CardExamples.Quintero, IsAvailable = false }, new IconButton(MaterialIconKind.LightningBoltOutline)),
                InGame(playing with { Note = Word("proj. 12.2"), NoteColor = Palette.Positive }, new Tag(Word("Activated"))),
                InGame(playing with { Counts = false }, null),
            ],
        };

        static AthleteRow Choice(AthleteLine athlete)
        {
            AthleteRow row = new() { HasLine = true, Press = () => { } };
            row.Show(athlete);
            return row;
        }

        // A null aside becomes an empty list, so the row has nothing there; the last sample uses
        // this.
        static AthleteRow InGame(AthleteLine athlete, Element? aside)
        {
            AthleteRow row = new(isInGame: true) { Aside = aside is null ? [] : [aside], Arrow = MaterialIconKind.ChevronDown, Press = () => { } };
            row.Show(athlete);
            return row;
        }
    }

    private static TextData Points(double points) => NumberLocalizationHelper.FormatNumber(points, 1);
}
