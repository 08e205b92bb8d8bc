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
    public void A_pack_that_was_not_opened_before_the_game_closed_is_there_once_at_the_next_start()
    {
        using Playthrough play = Playthrough.Start();
        play.Press("Accept necessary only");
        play.Press("Play as guest");
        play.PickTeam();
        play.Press(play.Reaches<CurrencyObtainedScreen>());
        play.Until(() => play.Stage.Root.Find<SealedPack>() is not null, "there is no pack");
        play.StartAgain();
        play.Reaches<PackOpening>();
        play.Sees("Welcome pack");
        play.LeaveRewards();
        play.StartAgain();
        play.Reaches<MainMenu>();
        play.Run(TimeSpan.FromSeconds(5));
        Assert.Null(play.Stage.Root.Find<PackOpening>());
        Assert.Equal(8, Store.CardCount);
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
        StoreOffer sold = Store.Offers.Value.Values.First(static offer => offer is { MainCurrencyCost: 600, Teams.Count: 2 } && offer.IsAvailable());
        play.Wait(Store.ApplyOffers([new StoreOfferBuyRequest(sold)]));
        PackOpening pack = play.Reaches<PackOpening>();
        while (pack.Find<PackOverview>() is null)
            play.Press(Key.Escape);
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
}
