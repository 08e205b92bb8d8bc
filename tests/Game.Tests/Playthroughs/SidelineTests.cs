/*
 * Plays whole games through the simulated screens and checks what a line-up's owner can do while
 * its game runs: buy modifiers, use the coach, swap athletes and watch the points. Each test
 * starts a Playthrough, comes in, and lets Watch register a line-up and open its game; only then
 * do the helpers find their buttons. Faults are set on play.League just before the action they
 * should hit, and Calm comes before the step that should get through. Results are checked twice,
 * on the screen and in the managers of OnlineSDK.Instance, which the tests share with the running
 * game.
 */
using System.Globalization;
using Zarn.Connectivity;
using Zarn.Engine.Input;
using Zarn.Events;
using Zarn.Events.Configuration;
using Zarn.EventScreens.Hub;
using Zarn.Game.Tests.Events;
using Zarn.Game.Tests.UI;
using Zarn.GameCenter;
using Zarn.GameCenter.Lineup;
using Zarn.GameCenter.Points;
using Zarn.GameCenter.Result;
using Zarn.Online;
using Zarn.SportsData;
using Zarn.SportsData.Scores;
using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.UI.Football;
using Zarn.UI.Lineups;
using Zarn.UI.Sounds;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>The player's actions for a line-up during its game, and their failures.</summary>
public sealed class SidelineTests
{
    private const string Advice = "Leave some for the fourth quarter.";

    /// <summary>
    /// Covers three endings of a purchase: a refusal, a connection cut off twice, and an answer
    /// that can't be read. The line-up must gain one modifier per purchase and the balance must
    /// fall by its price once.
    /// </summary>
    [Fact]
    public void A_modifier_is_paid_once_whatever_happens_to_the_answer()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        ZarnEvent contest = Watch(play, static one => !one.IsMultiGameEvent());
        // Taken before the first purchase and kept to the end, so that later differences cover the
        // price of all modifiers bought so far.
        int adrenaline = Adrenaline;
        OpenModifiers(play);

        play.League.Refuse("/modifiers", status: 409);
        Buy(play);
        play.Sees("Modifier not used");
        Assert.Equal(adrenaline, Adrenaline);
        play.Calm();

        play.League.CutOff("/modifiers", times: 2);
        // Buy has already pressed the button once. The two further clicks come while the first
        // answer is still missing, and must neither buy a second modifier nor cost anything.
        ModifierButton button = Buy(play);
        button.Click();
        button.Click();
        play.Until(() => Now(contest).Lineup!.Modifiers.Count > 0, "the modifier isn’t there");
        play.Run(TimeSpan.FromSeconds(3));
        Assert.Single(Now(contest).Lineup!.Modifiers);
        Assert.Equal(adrenaline - (int)button.Modifier.Cost, Adrenaline);
        play.Sees($"{adrenaline - (int)button.Modifier.Cost}");
        // Escape works in two steps: the first folds up the modifiers and the second leaves the
        // game, which is why Open is needed again before the next purchase.
        play.Press(Key.Escape);
        play.Run(TimeSpan.FromSeconds(1));
        Assert.True(play.IsOpen<GameCenterPage>(), "Escape left the game instead of folding up the modifiers");
        play.Press(Key.Escape);
        Open(play);
        play.Sees("+50%");
        OpenModifiers(play);

        // An unreadable answer may mean success. The button stays disabled until the result is known: from the repeated answer, or from the line-ups.
        for (int known = 1; known <= 2; known++)
        {
            // Both ways of learning the result are blocked, the answer by garbling it and the
            // line-ups by refusing them, so the purchase stays undecided while the button is
            // checked.
            play.League.Garble("/modifiers");
            play.League.Refuse("events/lineups");
            button = Buy(play);
            play.Sees("You will hear how it ends");
            Assert.False(button.InteractableInTree);
            // The balance that is read meanwhile is without the price already.
            play.Wait(OnlineSDK.Instance.Get<ISecondaryStoreManager>().RequestInventoryAsync(CancellationToken.None));
            play.Calm();
            // In the second round the repeated answer is unreadable too, so only the line-ups can
            // settle the purchase. One modifier was there before the loop, so round 1 waits for
            // two and round 2 for three.
            if (known == 2)
                play.League.Garble("/modifiers");
            // With the inventory refused, the balance checked below has to be right without
            // reading it again.
            play.League.Refuse("requestInventoryAll");
            play.Until(() => Now(contest).Lineup!.Modifiers.Count == known + 1, "the modifier isn’t there");
            play.Run(TimeSpan.FromSeconds(1));
            Assert.Equal(Now(contest).Lineup!.ModifierSalary, adrenaline - Adrenaline);
            play.Calm();
        }
    }

    [Fact]
    public void Swaps_and_the_coach_can_be_asked_again_when_the_league_did_not_answer()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        ZarnEvent contest = Watch(play, static one => !one.IsMultiGameEvent());

        play.League.Refuse("/coachbooster", status: 409);
        play.Press(play.Stage.Root.Find<CoachDial>()!);
        play.Sees("Coach booster not used");
        play.Calm();
        // The first of these presses is accepted, and the second must not add another booster.
        play.Press(play.Stage.Root.Find<CoachDial>()!);
        play.Press(play.Stage.Root.Find<CoachDial>()!);
        play.Sees("+25%");
        Assert.Single(Now(contest).Lineup!.CoachBoosters);
        play.Until(() => !play.CanRead("Coach booster not used"), "the refusal stays");
        play.Press(play.Stage.Root.Find<CoachDial>()!);
        play.Run(TimeSpan.FromSeconds(1));
        Assert.False(play.CanRead("Coach booster not used"));

        // Remembered before the swap, because afterwards the first benched slot may hold somebody
        // else.
        Guid enters = Now(contest).Lineup!.BenchedSlots[0].CardId;
        play.Press("Swap");
        play.Reaches<SwapSheet>();
        play.Run(TimeSpan.FromSeconds(1));
        Ear ear = new();
        // Set only once the sheet is open, so that the sounds of opening it are not counted.
        play.Stage.Sounds = ear;
        // The places list the field first and then the bench, so the index ActiveSlots is the
        // first benched athlete: with 5 active slots, 0 to 4 are on the field and 5 is the one
        // remembered in enters.
        PressCard(play, contest.Constraint.ActiveSlots);
        // If only one athlete can be replaced, that happens at once, without a choice.
        bool isChosen = play.Stage.Root.Find<SwapSheet>()!.FindAll<CardPlace>().Any(static place => place.Card.IsSelected);
        // FindPartner has to run after the first choice, since it looks for a place that is
        // available and not selected.
        if (isChosen)
            PressCard(play, FindPartner(play));
        // A choice makes one click and the swap one throw. PressCard presses each card twice, so a
        // second press that was acted upon would show up here as an extra sound.
        Assert.Equal(isChosen ? [Sfx.Click, Sfx.Throw] : [Sfx.Throw], ear.Heard().Where(static sound => sound is Sfx.Click or Sfx.Throw));
        play.League.Refuse("lineups/swap", status: 409);
        play.Press("Confirm swap");
        play.Sees("Nobody was swapped");
        play.Press("OK");
        play.Calm();
        // The refused swap is confirmed again without choosing anybody, so the sheet must have
        // kept the choice.
        play.Press("Confirm swap");
        play.Until(() => Now(contest).Lineup!.ActiveSlots.Exists(slot => slot.CardId == enters), "he doesn’t come in");
        play.Press("Bench");
        play.Sees("Swapped out");
    }

    /// <summary>From the kick-off to the end, with everything that changes points.</summary>
    [Fact]
    public void The_points_add_up_to_the_leagues_total_whatever_happens_in_a_game()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        ZarnEvent contest = Watch(play, static one => one.IsMultiGameEvent());
        // The coach and a modifier are used at the start, so that their effect on the points is
        // part of every comparison that follows.
        play.Press(play.Stage.Root.Find<CoachDial>()!);
        OpenModifiers(play);
        play.Sees(Advice);
        Buy(play);
        DeckScoreManager scores = OnlineSDK.Instance.Get<DeckScoreManager>();
        int compared = 0;
        // Each round lets one second of the game pass. The limit of 600 ends the loop even if a
        // game stays live.
        for (int second = 0; second < 600 && Now(contest).HasLiveGame(); second++)
        {
            play.Run(TimeSpan.FromSeconds(1));
            // Before the first score there is nothing to compare, and such seconds don't count
            // towards compared.
            if (scores.GetLatestDeckScore(contest.Id) is not { } score)
                continue;
            Assert.Equal(Hundredths(score), SumOfPoints(play));
            if (score.CardScores.Exists(static card => card.StatsScores.Exists(static line => line.Quarter == 4)))
                Assert.False(play.CanRead(Advice), "What can’t wait any longer is told to wait");
            compared++;
            // The network is gone from the 20th to the 50th comparison. Meanwhile the screen must
            // still agree with the latest score that the manager holds.
            if (compared == 20)
                Playthrough.SetNetwork(SimulatedNetwork.Lost);
            if (compared == 50)
                Playthrough.SetNetwork(SimulatedNetwork.None);
            // Left open on purpose: the end of the game has to close the sheet, which is checked
            // below.
            if (compared == 80)
                play.Press("Swap");
        }
        // More than 60 comparisons means that at least ten were made after the network came back
        // at 50.
        Assert.True(compared > 60, $"The game was watched for {compared} s.");
        DeckScoreHistory whole = play.Wait(scores.GetDeckScoreAsync(contest.Id, invalidate: true, CancellationToken.None)).Result!;
        Assert.Equal(Hundredths(whole), SumOfPoints(play));
        // The plays listed for an athlete must explain his total, to three decimals.
        Assert.All(whole.CardScores.Select(card => AthletePoints.Of(whole, card.HashCode, Now(contest).Lineup!, new EventConfig())), static athlete =>
            Assert.Equal(athlete.Total, athlete.GetPlays().Sum(static one => one.Points), 3));
        play.Until(() => play.Stage.Root.Find<SwapSheet>() is null, "one can still swap");
        play.Reaches<ResultPage>();
        // Hidden signs are included, because one that is merely covered by the result could
        // otherwise go unnoticed.
        Assert.DoesNotContain(play.Stage.Root.FindAll<ModifierSign>(withHidden: true), static sign => sign.Interactable);
        Assert.False(play.Stage.Root.Find<CoachDial>(withHidden: true)!.Interactable);
    }

    private static IEventManager Events => OnlineSDK.Instance.Get<IEventManager>();

    private static int Adrenaline => OnlineSDK.Instance.Get<ISecondaryStoreManager>().PlayerCurrencies.Value.AdrenalineQuantity;

    /// <summary>
    /// Looks the event up by its id at each call. The contest returned by Watch serves for its id
    /// and constraint, while anything that changes during the game is read through here.
    /// </summary>
    private static ZarnEvent Now(ZarnEvent contest) => Events.GetEventFromId(contest.Id)!;

    /// <summary>Registers a line-up for the next event of a kind, and opens its game when it has begun.</summary>
    private static ZarnEvent Watch(Playthrough play, Func<ZarnEvent, bool> which)
    {
        play.Until(static () => Events.AvailableEvents.Value.Count > 0, "there are no events");
        ZarnEvent contest = Team.NextEvent(OnlineSDK.Instance, which: which);
        // The bench comes from a second choice of free agents. Whoever is in the team already is
        // left out, so nobody is registered twice.
        List<Guid> team = Team.OfFreeAgents(OnlineSDK.Instance, contest), others = Team.OfFreeAgents(OnlineSDK.Instance, contest, choice: 1);
        play.Wait(Events.RegisterLineup(contest, team, [.. others.Except(team).Take(contest.Constraint.BenchedSlots)]));
        for (int minute = 0; Now(contest).EventStatus != EventStatus.Live && minute < 20; minute++)
            play.Run(TimeSpan.FromMinutes(1));
        Open(play);
        return contest;
    }

    /// <summary>
    /// Goes from the menu into the first listed event. It returns only when some modifier sign can
    /// be pressed, which OpenModifiers relies on, as its First throws if there is none.
    /// </summary>
    private static void Open(Playthrough play)
    {
        play.Press("My events");
        play.Until(() => play.Reaches<MyEventsView>().Find<EventPanel>() is not null, "the event isn’t listed");
        play.Run(TimeSpan.FromSeconds(1));
        play.Press(play.Reaches<MyEventsView>().Find<EventPanel>()!);
        play.Reaches<GameCenterPage>();
        play.Run(TimeSpan.FromSeconds(1));
        play.Until(() => play.Stage.Root.FindAll<ModifierSign>().Any(static sign => sign.InteractableInTree), "nobody can be helped");
    }

    /// <summary>The index of an athlete on the field whom the chosen one can replace.</summary>
    private static int FindPartner(Playthrough play) =>
        play.Stage.Root.Find<SwapSheet>()!.FindAll<CardPlace>().ToList().FindIndex(static place => place.Card is { IsAvailable: true, IsSelected: false });

    /// <summary>
    /// Rounds halves away from zero, so 0.125 becomes 0.13, where the default rounding to even
    /// would give 0.12.
    /// </summary>
    private static decimal Hundredths(DeckScore score) => decimal.Round((decimal)score.TotalScore, 2, MidpointRounding.AwayFromZero);

    /// <summary>
    /// Adds up the numbers as the player reads them, from the first title label of each athlete.
    /// The typographic minus is replaced because the invariant culture writes its negative sign as
    /// a hyphen.
    /// </summary>
    private static decimal SumOfPoints(Playthrough play) => play.Stage.Root.FindAll<AthleteInPlay>().Sum(static athlete => decimal.Parse(
        athlete.FindAll<Label>().First(static text => text.Style == TextStyle.Title).Text.Replace('\u2212', '-'), CultureInfo.InvariantCulture));

    /// <summary>Presses twice, as many players do. The second press must not undo the first.</summary>
    private static void PressCard(Playthrough play, int place)
    {
        CardPlace card = play.Stage.Root.Find<SwapSheet>()!.FindAll<CardPlace>().ElementAt(place);
        play.Press(card);
        play.Press(card);
        play.Run(TimeSpan.FromSeconds(1));
    }

    private static void OpenModifiers(Playthrough play)
    {
        play.Press(play.Stage.Root.FindAll<ModifierSign>().First(static sign => sign.InteractableInTree));
        play.Run(TimeSpan.FromSeconds(1));
    }

    /// <summary>
    /// Waits for a modifier that can be bought, presses it and returns without waiting for the
    /// league, so callers can test what happens in between. The returned button gives them the
    /// price and its state.
    /// </summary>
    private static ModifierButton Buy(Playthrough play)
    {
        ModifierButton? button = null;
        play.Until(() => (button = play.Stage.Root.FindAll<ModifierButton>().FirstOrDefault(static one => one.InteractableInTree)) is not null, "no modifier can be bought");
        play.Press(button!);
        return button!;
    }
}
