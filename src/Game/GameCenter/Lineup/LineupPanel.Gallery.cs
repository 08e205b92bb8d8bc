/*
 * Sets up example games, opens a GameCenterPage on them and then drives it by clicks, steps of the
 * stage or new plays until the wanted state shows. Helped, Swapped and Several prepare the data,
 * and Page turns an example into a page with its own prices and purse. Page also puts the example
 * into the static _game, and Several its plays into _plays. The functions that run afterwards read
 * those fields, so the page has to be made before they are called, and making another page
 * replaces what they see.
 */
using Zarn.Engine.Input;
using Zarn.Events;
using Zarn.Events.Configuration;
using Zarn.EventScreens;
using Zarn.Gallery;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.UI.Behaviours;
using Zarn.UI.Cards;
using Zarn.UI.Lineups;

namespace Zarn.GameCenter.Lineup;

/// <summary>Pictures of the line-up during a game, and of everything that opens in it.</summary>
internal sealed class LineupPanelPictures : IPictures
{
    /// <summary>
    /// The order matters, since Helped picks the modifiers at 0 and 5. By name and duration the
    /// seven fall into five groups, two of which hold two strengths: RECEIVING TOUCHDOWN for 600
    /// seconds and RECEPTION for 300. ModifierDrawer makes a row of each group that suits the
    /// athlete's position.
    /// </summary>
    private static readonly ModifierConfig[] _modifiers =
    [
        Modifier("RECEIVING YARDS", AbilityType.ReceivingYards, 300, 1.25, 4),
        Modifier("RECEIVING TOUCHDOWN", AbilityType.ReceivingTouchdown, 600, 1.25, 6),
        Modifier("RECEIVING TOUCHDOWN", AbilityType.ReceivingTouchdown, 600, 2, 24),
        Modifier("RECEPTION", AbilityType.Reception, 300, 1.1, 3),
        Modifier("RECEPTION", AbilityType.Reception, 300, 1.25, 5),
        Modifier("RECEPTION", AbilityType.Reception, 600, 1.5, 8),
        Modifier("PASSING YARDS", AbilityType.PassingYards, 300, 1.5, 8),
    ];

    /// <summary>
    /// The example behind the page made last; null until Page has run.
    /// </summary>
    private static GameExample? _game;
    private static SeveralGames? _plays;

    /// <summary>
    /// The purse with 2 adrenaline is below the lowest cost in _modifiers, which is 3, so no
    /// modifier can be paid for; the usual 18 covers all but the one that costs 24.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        new("live-modifiers", () => Page(Helped())) { Then = static (stage, page) => Open(stage, page, modifiers: true), AlsoLight = true },
        new("live-modifiers-no-adrenaline", () => Page(Helped(), adrenaline: 2)) { Then = static (stage, page) => Open(stage, page, modifiers: true) },
        new("live-points", () => Page(Helped())) { Then = static (stage, page) => Open(stage, page, modifiers: false), AlsoLight = true },
        new("live-last-play", () => Page(Helped())) { Then = static (_, _) => _game!.Pass(22, 28, TeamId.NYJ, 1, 10) },
        new("live-place-lost", () => Page(Helped())) { Then = static (_, _) => _game!.Rank(340) },
        new("live-bench", () => Page(Swapped())) { Then = static (_, page) => page.Find<LineupBar>()!.Tabs.Choose(1), AlsoLight = true },
        new("live-swap", () => Page(Helped())) { Then = static (stage, page) => Swap(stage, page, 3), AlsoLight = true },
        new("live-swap-ready", () => Page(Helped())) { Then = static (stage, page) => Swap(stage, page, 3, 5) },
        new("live-swap-preview", () => Page(Helped())) { Then = static (stage, page) => Hold(stage, page, 5) },
        new("live-swap-wide", () => Page(Helped())) { Then = static (stage, page) => Swap(stage, page, 3), Size = new(1440, 1920) },
        new("live-multi", Several) { AlsoLight = true },
        new("live-multi-wide", Several) { Size = new(1440, 1920) },
        new("live-multi-moments", Several) { Then = static (_, _) => _plays!.Go() },
        new("live-swap-nobody", Several) { Then = static (stage, page) => Swap(stage, page, 0) },
    ];

    public IEnumerable<Strip> Strips =>
    [
        new("live-swap-flight", () => Page(Helped()), static (hand, _) => PressCard(hand, 5))
        {
            // Opens the sheet and chooses the card at place 3 first, so that the strip's own
            // action is only the second press, on place 5, which completes the pair.
            Before = static (hand, page) =>
            {
                page.Find<LineupBar>()!.Find<Button>()!.Click();
                // PressCard expects to find a SwapSheet under the stage's root, so the sheet needs
                // time to open before the first card is pressed.
                hand.Wait(1);
                PressCard(hand, 3);
                hand.Wait(1);
            },
            Seconds = 0.6f,
        },
        .. new Strip("live-coach", () => Page(GameExample.SecondQuarter()), static (_, _) => _game!.CallCoach()) { Seconds = 0.9f, HasLights = true }.InBothColumns(),
        new("live-points-unfold", () => Page(Helped()), static (hand, page) => hand.Press(page.Find<AthleteInPlay>()!.Find<ButtonBase>()!)),
    ];

    /// <summary>A game with a used and an active coach booster, and two modifiers on the first card.</summary>
    private static GameExample Helped()
    {
        GameExample example = GameExample.SecondQuarter();
        example.Event.Lineup = example.Event.Lineup! with
        {
            // Both modifiers go on the card with HashCode 1. One start lies far in the past and
            // the other at the last possible date, so that one stands for an effect that has begun
            // and the other for one still waiting.
            ModifierSalary = 18,
            Modifiers = [Use(_modifiers[0], 1, DateTime.UnixEpoch), Use(_modifiers[5], 2, DateTime.MaxValue)],
            CoachBoosters = [new CoachBoosterActivation { GameId = example.Game.GameKey, StartDate = DateTime.UnixEpoch, Duration = 600 }],
        };
        return example;
    }

    /// <summary>
    /// Keeps two benched slots and locks the second, so that BenchedAthletes has one row in each of
    /// its lists. The example must have at least two benched slots, or the index throws.
    /// </summary>
    private static GameExample Swapped()
    {
        GameExample example = Helped();
        EventLineup lineup = example.Event.Lineup!;
        example.Event.Lineup = lineup with { BenchedSlots = [lineup.BenchedSlots[0], lineup.BenchedSlots[1] with { Locked = true }] };
        return example;
    }

    private static GameCenterPage Page(GameExample example, int adrenaline = 18, IPlayProvider? plays = null)
    {
        _game = example;
        // The cast needs an example whose store is a Purse; the balance is given before the page
        // is built, so the page starts with it.
        GameCenterServices services = example.Services;
        ((Purse)services.Events.Store).Give(new PlayerCurrencies { AdrenalineQuantity = adrenaline });
        // The configuration holds the same ModifierConfig objects that Helped activates.
        // ModifierRow compares their Ids, so a list built anew here would leave the running
        // modifiers without a row.
        return new GameCenterPage(example.Event, services with
        {
            Plays = plays ?? services.Plays,
            Events = services.Events with
            {
                Config = new Live<EventConfig>(new EventConfig
                {
                    FreeModifiers = new FreeModifierConfig { Modifiers = [.. _modifiers] },
                    CoachBooster = new CoachBoosterConfig { Value = 0.15f, Duration = 600, NumberOfActivation = 2 },
                }),
            },
        });
    }

    /// <summary>An event with three games: one is over, and in the others teams are attacking.</summary>
    private static GameCenterPage Several()
    {
        GameExample example = new((TeamId.GB, TeamId.DEN), (TeamId.SF, TeamId.KC), (TeamId.LAR, TeamId.NYJ));
        EventWeekend.Register(example.Event, 5, 12, 10, 1, 13, 4, 11);
        example.Event.ScheduleList[0].Status = SportsData.Schedules.ScheduleStatus.Ended;
        // The same object feeds the page and stays in the field, so that "live-multi-moments" can
        // call Go on it once the page stands.
        _plays = new SeveralGames(example.Event);
        return Page(example, plays: _plays);
    }

    /// <summary>
    /// Places count from 0 in the order in which FindAll returns the sheet's cards; a place past
    /// the last one throws.
    /// </summary>
    private static void PressCard(Hand hand, int place) => hand.Press(hand.Stage.Root.Find<SwapSheet>()!.FindAll<CardPlace>().ElementAt(place));

    private static void Open(Stage stage, Element page, bool modifiers)
    {
        stage.Step(TimeSpan.FromSeconds(0.02));
        AthleteInPlay first = page.Find<AthleteInPlay>()!;
        if (modifiers)
            first.Find<ModifierSign>()!.Click();
        else
            first.Find<ButtonBase>()!.Click();
    }

    /// <summary>
    /// Without places it only opens the sheet, which is how Hold uses it.
    /// </summary>
    private static void Swap(Stage stage, Element page, params int[] places)
    {
        page.Find<LineupBar>()!.Find<Button>()!.Click();
        foreach (int place in places)
        {
            // Forty steps of 0.02 seconds let 0.8 seconds pass before each press, time for the
            // sheet or the card pressed before to move. Nothing is stepped after the last press.
            for (int i = 0; i < 40; i++)
                stage.Step(TimeSpan.FromSeconds(0.02));
            stage.Root.Find<SwapSheet>()!.FindAll<CardPlace>().ElementAt(place).Find<ButtonBase>()!.Click();
        }
    }

    private static void Hold(Stage stage, Element page, int place)
    {
        Swap(stage, page);
        for (int i = 0; i < 40; i++)
            stage.Step(TimeSpan.FromSeconds(0.02));
        // Calls the long press's handler directly, so no finger has to be held down for the time
        // it would take.
        stage.Root.Find<SwapSheet>()!.FindAll<CardPlace>().ElementAt(place).Find<CardButton>()!.Get<LongPress>()!.PointerHeld(new PointerEvent());
    }

    /// <summary>
    /// The code tells apart two activations on the same card, while ModifierId leads back to the
    /// configuration.
    /// </summary>
    private static ModifierActivation Use(ModifierConfig modifier, int code, DateTime start) =>
        new() { HashCode = 1, ModifierId = modifier.Id, ModifierHashCode = code, StartDate = start };

    /// <summary>
    /// Each call draws a new Id, so modifiers with equal names and durations still differ. The
    /// single ability is the one that ModifierButton and ModifierRow read at index 0.
    /// </summary>
    private static ModifierConfig Modifier(string name, AbilityType ability, uint seconds, double value, uint cost) =>
        new() { Id = Guid.NewGuid(), Name = name, Time = seconds, Cost = cost, Abilities = [new Ability { Name = ability, Value = value }] };
}
