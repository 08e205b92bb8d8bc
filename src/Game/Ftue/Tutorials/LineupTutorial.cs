using Zarn.Events;
using Zarn.Events.Selection;
using Zarn.EventScreens.Registration;
using Zarn.Ftue.Scripted;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.UI.Lessons;
using Zarn.UI.Lineups;
using Zarn.UI.Tabs;

namespace Zarn.Ftue.Tutorials;

/// <summary>A lesson in which a line-up is put together for an event whose game never begins.</summary>
internal abstract class LineupTutorial : TrainingCampTutorial
{
    /// <param name="name">Its name in analytics.</param>
    /// <param name="place">What it gets from the scene around it.</param>
    /// <param name="readEvents">Reads its events.</param>
    /// <param name="cards">The file with the player's cards.</param>
    protected LineupTutorial(string name, LessonPlace place, Func<GameplayScheduleManager, IReadOnlyList<ZarnEvent>> readEvents, string cards)
        : base(name, place, TeamsDatas.GetTeamDataById(TeamId.PHI)?.Look)
    {
        GameplayScheduleManager games = new();
        Data = new FakeDataProvider(Services.GameCenter, Services.Cards, readEvents(games), games, [], new LessonWays(place));
        Data.Store.Give(PlayerCurrencies.None, new FtueGameConfiguration(Services.Cards.CreateCard).ReadCards(cards));
        if (Services.Clock is { } clock)
        {
            clock.OnServerTimeUpdated += Postpone;
            Left.Register(() => clock.OnServerTimeUpdated -= Postpone);
        }

        void Postpone()
        {
            FtueGameConfiguration.Postpone(games);
            Data.Events.Tell();
        }
    }

    /// <summary>The lesson's data for its pages.</summary>
    protected FakeDataProvider Data { get; }

    /// <summary>Finds the panel with the event's rules.</summary>
    protected static Func<Element?> Requirements { get; } = Piece.Of<RegistrationRequirements>();

    /// <summary>Finds the list of cards.</summary>
    protected static Func<Element?> Cards { get; } = Piece.Of<CardSelectionUI>();

    /// <summary>Finds the row of slots on the field.</summary>
    protected static Func<Element?> Field { get; } = Piece.Of<LineupRow>();

    /// <summary>Finds the row of slots on the bench.</summary>
    protected static Func<Element?> Bench { get; } = () => Stage.Current.Root.FindAll<LineupRow>().ElementAtOrDefault(1);

    /// <summary>The line-up as it is at the moment.</summary>
    protected static LineupRows? Lineup => Stage.Current.Root.Find<EventRegistration>()?.Lineup;

    /// <summary>Finds a card in the list, and scrolls to it.</summary>
    protected static Func<Element?> EntryOf(Guid card) => () => FindEntry(card);

    /// <summary>Puts a card into the line-up for the player.</summary>
    internal static void Choose(Guid card) => FindEntry(card)?.Press();

    /// <summary>Whether a card is in the line-up.</summary>
    protected static bool Holds(Guid card) => Lineup is { } lineup && lineup.ActiveSlots.Concat(lineup.BenchSlots).Any(slot => slot.Card?.Id == card);

    /// <summary>Finds the filter for a position.</summary>
    protected static Func<Element?> ChipOf(CardPosition position) => Piece.On<Chip>(Cards, chip => chip.MenuIndex == (int)position);

    /// <summary>Whether the list is filtered by this position.</summary>
    protected static bool Shows(CardPosition position) => ChipOf(position)() is Chip { IsActive: true };

    private static CardEntry? FindEntry(Guid card) => Stage.Current.Root.Find<CardSelectionUI>()?.Reveal(card);
}
