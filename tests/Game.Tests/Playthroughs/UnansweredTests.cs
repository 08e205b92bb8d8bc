/*
 * Checks that the warning a player reads on leaving with unanswered requests agrees with what the
 * next start tells. Each entry of _actions prepares the game while the league still answers, then
 * has the needed request refused and starts the work without waiting for it. The test runs an
 * entry by its key, reads the warning on two ways out, calms the league, starts again and compares
 * the league's books. A key in _told must be spelled as in _actions, because a key that isn't
 * found there counts as an action without a promise.
 */
using Zarn.Clans;
using Zarn.Engine.Input;
using Zarn.Events;
using Zarn.Events.Configuration;
using Zarn.Game.Tests.Events;
using Zarn.Game.Tests.Store;
using Zarn.Online;
using Zarn.Store;
using Zarn.Store.Offers;
using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>The player leaves before the league has answered, and comes back later.</summary>
public sealed class UnansweredTests
{
    /// <summary>What the next start tells about these actions. Nothing is promised about others.</summary>
    private static readonly Dictionary<string, string> _told = new()
    {
        ["saves a line-up"] = "Line-up saved",
        ["withdraws a line-up"] = "Line-up withdrawn",
        ["pays"] = "+80",
        ["pays with money that is spent elsewhere"] = "Nothing was taken.",
    };

    /// <summary>What the player does while the league doesn't answer.</summary>
    private static readonly Dictionary<string, Action<Playthrough>> _actions = new()
    {
        ["saves a line-up"] = static play =>
        {
            RegistrationTests.PutTogether(play);
            play.League.Refuse("lineups/register");
            play.Press("Save line-up");
        },
        ["withdraws a line-up"] = static play =>
        {
            ZarnEvent contest = Register(play);
            // Withdrawing uses the same address as saving, so the refusal has to wait until
            // Register has saved the line-up.
            play.League.Refuse("lineups/register");
            Begin(Events.UnregisterLineup(contest));
        },
        ["pays"] = static play =>
        {
            PlayMoneyTests.AskForDiamonds(play);
            // Here the step after the question is refused and the payment ends well later. The
            // next entry refuses “recordPurchase” instead.
            play.League.Refuse("requestStoreSync");
            play.Press("Buy");
        },
        ["pays with money that is spent elsewhere"] = static play =>
        {
            PlayMoneyTests.AskForDiamonds(play);
            // Else there may be too little for the question.
            play.Sees("Buy for $0.99?");
            OnlineSDK online = OnlineSDK.Instance;
            // This purchase must succeed first. It uses up the play money, so the player's own
            // purchase can't be paid when it is finally carried out, and the next start tells that
            // nothing was taken.
            Assert.True(play.Wait(online.RegisterAsyncRequest(online.Services.PrimaryStore.RecordPurchase(Shopper.Diamonds, "another device", ""))).IsSuccess);
            play.League.Refuse("recordPurchase");
            play.Press("Buy");
        },
        ["buys a pack"] = static play =>
        {
            play.League.Refuse("applyOffer");
            // A new player has 1500 coins, so a price of up to 1000 can be paid. The pattern also
            // leaves out offers that cost nothing or have no such price.
            Apply(Store.Offers.Value.Values.First(static offer => offer.MainCurrencyCost is > 0 and <= 1000));
        },
        ["buys a pack and saves a line-up"] = static play =>
        {
            // The field is read when the action runs, and by then the dictionary is complete. Two
            // requests are open together here. This key isn't in _told, so the weaker warning is
            // expected, although a line-up alone would get the promise.
            _actions!["buys a pack"](play);
            _actions["saves a line-up"](play);
        },
        ["recycles a card"] = static play =>
        {
            play.League.Refuse("applyOffer");
            // Recycling is an offer like others, found by the DustId of the card.
            Apply(Store.Offers.Value[Store.CardsInInventory.Value.Values.First().DustId]);
        },
        ["takes another name"] = static play =>
        {
            play.League.Refuse("updatePersona");
            Begin(Playthrough.Universe.Accounts.Profiles.UpdateProfile("Tilda"));
        },
        ["founds a club"] = static play =>
        {
            play.League.Refuse("clans");
            Begin(Playthrough.Universe.Clans.Clans.CreateClan(new ClanForm("Night Owls", "", "ghost", "0DA8A3", true, ClanPrivacyType.Public)));
        },
        ["calls the coach"] = static play =>
        {
            ZarnEvent contest = Watch(play);
            // Refused after Watch, which itself needs the league to register a line-up and to
            // begin the game.
            play.League.Refuse("/coachbooster");
            Begin(Events.ApplyCoachBooster(contest, contest.ScheduleList[0].GameKey));
        },
        ["swaps two athletes"] = static play =>
        {
            ZarnEvent contest = Watch(play);
            EventLineup lineup = contest.Lineup!;
            play.League.Refuse("lineups/swap");
            // Exchanges the first active athlete with the first on the bench, so the line-up from
            // Register must have somebody on the bench.
            Begin(Events.SwapLineup(contest, [new Swap(lineup.ActiveSlots[0].CardId, lineup.BenchedSlots[0].CardId, 0, 0)]));
        },
        ["uses a modifier"] = static play =>
        {
            ZarnEvent contest = Watch(play);
            play.League.Refuse("/modifiers");
            Begin(Events.ApplyFreeModifier(contest, 0, Playthrough.Universe.Events.Config.Config.Value.FreeModifiers.Modifiers[0]));
        },
    };

    /// <summary>
    /// A new entry in _actions becomes a test case by itself.
    /// </summary>
    public static TheoryData<string> Actions => [.. _actions.Keys];

    [Theory]
    [MemberData(nameof(Actions))]
    public void What_players_read_as_they_leave_is_true_when_they_come_back(string action)
    {
        string? told = _told.GetValueOrDefault(action);
        // The promise to tell how it ended is expected just for the actions in _told. The others
        // get the warning that they may not happen.
        string warning = told is null ? "If you leave now, it may not happen" : "You will hear how it ended when you come back";
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        // The offers may come later than the menu, and some of the actions look one up.
        play.Until(static () => Store.DelayedOffersReady, "there are no offers");
        _actions[action](play);
        // The player must leave while the work is still open, or there would be no reason for a
        // warning.
        play.Until(static () => Playthrough.Universe.Basics.Errands.AreOnTheirWay, "the league has answered");

        // Pages may lie over the menu. Escape is pressed each half second until the question about
        // leaving appears.
        for (; !play.CanRead("Leave ZARN?"); play.Run(TimeSpan.FromSeconds(0.5)))
            play.Press(Key.Escape);
        play.Sees(warning);
        play.Press("Stay");
        ProfileTests.OpenAccount(play);
        play.Press("Sign out");
        // Signing out must give the same warning as closing the game.
        play.Sees(warning);

        // Ends the refusals before the new start, so that the open work can be settled there.
        play.Calm();
        play.StartAgain();
        // Searches for a part of a label, since the amount or message may stand in a longer text.
        if (told is not null)
            play.Until(() => play.Stage.Root.FindAll<Label>().Any(text => text.Text.Contains(told, StringComparison.Ordinal)), $"nobody tells “{told}”");
        play.LookAtMenu();
        Assert.Empty(LeagueBooks.FindDifferences(play));
    }

    private static IEventManager Events => OnlineSDK.Instance.Get<IEventManager>();

    private static ISecondaryStoreManager Store => OnlineSDK.Instance.Get<ISecondaryStoreManager>();

    private static void Apply(StoreOffer offer) => Begin(Store.ApplyOffers([new StoreOfferBuyRequest(offer)]));

    /// <summary>The player doesn't wait for the end.</summary>
    private static void Begin(Task work) => Background.Observe(work);

    private static ZarnEvent Register(Playthrough play)
    {
        ZarnEvent contest = Team.NextEvent(OnlineSDK.Instance, which: static one => !one.IsMultiGameEvent());
        // Two different choices of free athletes. Those already in the team are taken out of the
        // second one, so that nobody is both active and on the bench.
        List<Guid> team = Team.OfFreeAgents(OnlineSDK.Instance, contest), others = Team.OfFreeAgents(OnlineSDK.Instance, contest, choice: 1);
        Assert.True(play.Wait(Events.RegisterLineup(contest, team, [.. others.Except(team).Take(contest.Constraint.BenchedSlots)])).IsSuccess);
        // Asks the manager again, because callers need the event with the line-up that was just
        // registered.
        return Events.GetEventFromId(contest.Id)!;
    }

    private static ZarnEvent Watch(Playthrough play)
    {
        ZarnEvent contest = Register(play);
        // Moves the league's clock to the beginning of the game. The player's side learns of it a
        // little later, so the status is awaited and the event is fetched anew.
        play.InLeague(league => league.Jump(contest.GetNextGameSchedule()!.GameTimeUTC));
        play.Until(() => Events.GetEventFromId(contest.Id)!.EventStatus == EventStatus.Live, "the game doesn’t begin");
        return Events.GetEventFromId(contest.Id)!;
    }
}
