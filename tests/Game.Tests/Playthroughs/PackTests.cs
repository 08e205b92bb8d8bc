using Zarn.DevTools.Toolbox.Training;
using Zarn.Engine.Input;
using Zarn.EventScreens.Details;
using Zarn.Online;
using Zarn.Store;
using Zarn.Store.Offers;
using Zarn.Store.Packs;
using Zarn.Store.Rewards;
using Zarn.UI.Packs;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>Rewards are shown, and don't get into the player's way.</summary>
public sealed class PackTests
{
    private static ISecondaryStoreManager Store => OnlineSDK.Instance.Get<ISecondaryStoreManager>();

    /// <summary>A lesson that no list of lessons holds so far.</summary>
    [Fact]
    public void The_lesson_about_the_starter_pack_ends_when_its_cards_were_seen()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        Task<bool> lesson = new IntroductionOfferTutorial(Playthrough.Ways.Shop, Playthrough.Universe.Store.Rewards).StartTutorial();
        play.Sees("Including 1 Premium QB");
        play.Press(play.Reaches<PriceButton>());
        play.Reaches<PackOpening>();
        Assert.False(lesson.IsCompleted);
        play.LeaveRewards();
        Assert.True(play.Wait(lesson));
        // It can be had only once.
        Assert.False(play.Wait(new IntroductionOfferTutorial(Playthrough.Ways.Shop, Playthrough.Universe.Store.Rewards).StartTutorial()));
    }

    [Fact]
    public void A_new_player_sees_the_money_come_and_opens_the_welcome_pack()
    {
        using Playthrough play = Playthrough.Start();
        play.Press("Accept necessary only");
        play.Press("Play as guest");
        play.PickTeam();
        CurrencyObtainedScreen coins = play.Reaches<CurrencyObtainedScreen>();
        // The scene of the coins ends by itself, that of the diamonds by a press.
        play.Until(() => !coins.Exists, "the coins stay");
        play.Press(play.Reaches<CurrencyObtainedScreen>());

        PackOpening pack = play.Reaches<PackOpening>();
        play.Sees("Welcome pack");
        play.Press(pack.Find<SealedPack>()!);
        HashSet<DealtCard> dealt = [];
        while (pack.Find<PackOverview>() is null)
        {
            play.Until(() => pack.Find<PackOverview>() is not null || pack.FindAll<DealtCard>().Any(dealt.Add), "no card is dealt");
            pack.Find<DealtCard>()?.KeyDown(Key.Up, KeyModifiers.None);
        }
        Assert.Equal(8, dealt.Count);
        Assert.Equal(8, Store.CardCount);
        play.Sees("8 new cards");

        play.Press("Close");
        play.Reaches<MainMenu>();
        Assert.Equal(MainMenuSubMenus.Events, MainMenu.Instance!.CurrentSubMenu);
    }

    [Fact]
    public void A_pack_comes_again_at_the_next_start_until_its_cards_have_been_seen()
    {
        using Playthrough play = Playthrough.Start();
        play.Press("Accept necessary only");
        play.Press("Play as guest");
        play.PickTeam();
        play.Press(play.Reaches<CurrencyObtainedScreen>());
        play.Until(() => play.Stage.Root.Find<SealedPack>() is not null, "there is no pack");
        play.StartAgain();
        PackOpening pack = play.Reaches<PackOpening>();
        play.Sees("Welcome pack");
        play.Press(pack.Find<SealedPack>()!);
        play.Until(() => pack.Find<DealtCard>() is not null, "no card is dealt");
        play.StartAgain();
        LookAtCards(play);
        play.StartAgain();
        play.Reaches<MainMenu>();
        play.Run(TimeSpan.FromSeconds(5));
        Assert.Null(play.Stage.Root.Find<PackOpening>());
        Assert.Equal(8, Store.CardCount);
    }

    /// <summary>The league has forgotten the packs of that game by then.</summary>
    [Fact]
    public void A_bought_pack_that_waited_behind_another_is_still_the_same_a_week_later()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        play.Until(static () => Store.DelayedOffersReady, "there are no offers");
        play.Wait(Store.ApplyOffers([new StoreOfferBuyRequest(FindPack(teams: 1)), new StoreOfferBuyRequest(FindPack(teams: 2))]));
        play.Sees("Classic team pack");
        LookAtCards(play);
        play.Sees("Open the next pack");

        play.InLeague(static league => league.Jump(league.Now.AddDays(8)));
        play.StartAgain();
        play.Sees("Classic event pack");
        LookAtCards(play);
        play.Sees("To the collection");
    }

    /// <summary>The buttons of an opened pack close the page below it too, which is in the left or the right column of a wide window.</summary>
    [Theory]
    [InlineData(600, 1000)]
    [InlineData(1920, 1000)]
    public void A_pack_that_was_opened_over_a_page_does_not_come_back(int width, int height)
    {
        using Playthrough play = Playthrough.Start();
        play.Resize(width, height);
        play.ComeIn();
        Background.Observe(Pages.Open(new EventDetails(play.NextEvent(), Playthrough.Ways.Events) { LineupSaved = static (_, _) => { } }));
        play.Wait(Store.ApplyOffers([new StoreOfferBuyRequest(FindPack(teams: 2))]));
        PackOpening pack = LookAtCards(play);
        // A page that isn't covered yet moves out instead of being destroyed.
        play.Run(TimeSpan.FromSeconds(1));
        play.Press("To the collection");
        play.Until(() => !pack.Exists, "the pack stays");
        Assert.Equal(MainMenuSubMenus.Collection, MainMenu.Instance!.CurrentSubMenu);

        play.StartAgain();
        play.Until(static () => MainMenu.Instance is not null, "nobody comes in");
        play.Run(TimeSpan.FromSeconds(5));
        Assert.Null(play.Stage.Root.Find<PackOpening>());
    }

    /// <summary>A pack that a new player can pay, with athletes of a team, or of both teams of a game.</summary>
    private static StoreOffer FindPack(int teams) =>
        Store.Offers.Value.Values.First(offer => offer.MainCurrencyCost == 600 && offer.Teams.Count == teams && offer.IsAvailable());

    /// <summary>Opens the pack that is shown, up to the overview of its cards.</summary>
    private static PackOpening LookAtCards(Playthrough play)
    {
        PackOpening pack = play.Reaches<PackOpening>();
        while (pack.Find<PackOverview>() is null)
            play.Press(Key.Escape);
        return pack;
    }
}
