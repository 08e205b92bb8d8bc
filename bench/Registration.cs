/*
 * Measures how fast the registration page of an event opens and answers presses. Measure first
 * makes a contest, the manager's cards and the free agents from plain numbers, and shows the
 * event's details for one frame. Open then puts a new page into the stage and into the variable
 * page, which the presses read when they run, so they act on the last page opened. Time covers an
 * action and the frame that shows it. The exit code is 0 only if every opening and the median of
 * each kind of press stay below their limits.
 */
using System.Diagnostics;
using Zarn.Engine.Windows;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.EventScreens.Details;
using Zarn.EventScreens.Registration;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Bench;

/// <summary>
/// Opens the registration for a manager with 500 cards and 200 free agents, then adds cards, filters and sorts as fast as it can.
/// </summary>
internal static class Registration
{
    private const int OwnCards = 500, FreeAgents = 200, Athletes = 250, Rounds = 20;
    private const double LongestOpening = 100, LongestFrame = 16;

    private static readonly TimeSpan _frame = TimeSpan.FromSeconds(1 / 60.0);

    public static int Measure()
    {
        using MemoryWindow window = new(1080, 1920);
        using Stage stage = new(window, new ManualTime()) { Background = Palette.BackGround };
        EventWeekend weekend = new();
        ZarnEvent contest = weekend.Add("Sunday Early", 66.5, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ))[2];
        CardValue[] own = [.. Enumerable.Range(0, OwnCards).Select(static index => MakeCard(index, CardRarity.Common + index % 3))];
        // The numbers go on at 500, so no card Id repeats one of the manager's. The athletes do
        // repeat: 500 % 250 is 0, the athlete of own cards 0 and 250.
        CardValue[] lent = [.. Enumerable.Range(OwnCards, FreeAgents).Select(static index => MakeCard(index, CardRarity.FreeAgent))];
        weekend.Purse.Give(own);
        // Takes the Id from the same method as MakeCard, so that the ZarnId of each card made here
        // belongs to a player of the contest.
        contest.Players.AddRange(Enumerable.Range(0, Athletes).Select(static athlete => new Player(Id(athlete), 3000 + 10 * athlete)));
        EventScreenServices services = weekend.Services with { FreeAgents = _ => lent };

        EventRegistration page = null!;
        // Players come from the event's page. What it has prepared by then shouldn't count for the registration.
        stage.Root.Children = [new EventDetails(contest, services) { LineupSaved = static (_, _) => { } }];
        stage.Step(_frame);
        // The first opening is timed alone, then the slowest of 20 more is taken; the limit below
        // applies to both.
        double cold = Time(Open), opening = Enumerable.Range(0, Rounds).Max(_ => Time(Open));
        (string What, Action<int> Do)[] presses =
        [
            ("card", _ => page.Find<CardEntry>()!.Find<ButtonBase>()!.Click()),
            ("position", round => page.Find<CardSelectionUI>()!.ShowPosition(CardPosition.None + round % 6)),
            ("order", round => page.Find<SortButton>()!.Choose((OrderBy)(round % 4))),
        ];
        bool isFast = Math.Max(cold, opening) < LongestOpening;
        Console.WriteLine($"{OwnCards} own cards and {FreeAgents} free agents: open after {opening:0} ms ({cold:0} the first time)");
        foreach ((string what, Action<int> press) in presses)
        {
            // Sorted, so index 10 of 20 is the median, which decides, and the last is the slowest,
            // which is only printed.
            double[] times = [.. Enumerable.Range(0, Rounds).Select(round => Time(() => press(round))).Order()];
            Console.WriteLine($"  {what,-9} shown after {times[Rounds / 2]:0.0} ms, at most {times[^1]:0.0} ms");
            isFast &= times[Rounds / 2] < LongestFrame;
        }
        return isFast ? 0 : 1;

        void Open()
        {
            page = new EventRegistration(contest, services) { LineupSaved = static (_, _) => { } };
            stage.Root.Children = [page];
        }

        double Time(Action action)
        {
            long start = Stopwatch.GetTimestamp();
            action();
            stage.Step(_frame);
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }
    /// <summary>
    /// The second part is 1 for athletes and 2 for cards, so an athlete and a card with the same
    /// number still have different Ids.
    /// </summary>
    private static Guid Id(int athlete) => new(athlete, 1, 0, new byte[8]);

    private static CardValue MakeCard(int number, CardRarity rarity)
    {
        int athlete = number % Athletes;
        return new CardValue
        {
            Id = new Guid(number, 2, 0, new byte[8]),
            ZarnId = Id(athlete),
            Name = $"Athlete {(char)('A' + athlete % 26)}{athlete}",
            Position = CardPosition.QB + athlete % 5,
            Team = athlete % 2 == 0 ? TeamId.GB : TeamId.NYJ,
            CardType = rarity,
            Number = $"{athlete % 100}",
        };
    }
}
