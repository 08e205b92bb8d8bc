/*
 * Drives the diamond purchase through a whole game and league in one process, and checks after
 * trouble that the balance grows by 80 once or not at all. Tests come in through Enter, note the
 * balance, and use AskForDiamonds to get to the question that “Buy” answers. Diamonds reads the
 * store of the running game, so it serves before and after StartAgain.
 */
using Zarn.Accounts.Login;
using Zarn.App;
using Zarn.Online;
using Zarn.Shop;
using Zarn.Shop.Details;
using Zarn.Store;
using Zarn.Store.Currencies;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>Buying diamonds with play money in the shop, while the league fails or the program ends.</summary>
public sealed class PlayMoneyTests
{
    private static readonly TimeSpan _moment = TimeSpan.FromSeconds(1);

    [Fact]
    public void A_purchase_whose_question_never_comes_can_be_left_and_tried_again()
    {
        using Playthrough play = Enter();
        int diamonds = Diamonds;
        // Five minutes outlast the 60 seconds that Sees waits, so the message must come from the
        // game itself and not from a late answer.
        play.Delay("requestPurse", TimeSpan.FromMinutes(5));
        AskForDiamonds(play);
        play.Sees("The league has not answered yet.");
        play.Press("Stop waiting");
        play.Sees("Nothing bought, nothing charged.");

        play.Calm();
        play.League.Refuse("requestPurse");
        // The details panel is still open here, so its price is pressed without going through the
        // shop again.
        Press(play);
        play.Sees("You have not been charged.");
        play.Press("OK");
        play.Calm();
        Press(play);
        play.Press("Buy");
        play.Until(() => Diamonds == diamonds + 80, "nothing is bought");
        LeagueBooks.AssertSameInventory(play);
    }

    /// <summary>The league has taken the money, but the program ends before the answer arrives.</summary>
    [Fact]
    public void A_purchase_paid_as_the_program_ends_is_there_at_the_next_start_and_paid_once()
    {
        using Playthrough play = Enter();
        int diamonds = Diamonds;
        play.League.CutOff("recordPurchase");
        AskForDiamonds(play);
        play.Press("Buy");
        // Gives the request time to get to the league before StartAgain disposes the game.
        play.Run(_moment);
        play.StartAgain();
        play.Reaches<MainMenu>();
        play.Calm();
        play.Until(() => Diamonds == diamonds + 80, "what was paid for doesn't come");
        // A second delivery would have time to show up here, as 160 more diamonds instead of 80.
        play.Run(TimeSpan.FromMinutes(2));
        Assert.Equal(diamonds + 80, Diamonds);
        Assert.Equal(0.01m, play.Wait(OnlineSDK.Instance.RegisterAsyncRequest(OnlineSDK.Instance.Services.PrimaryStore.RequestPurse())).Result);
        LeagueBooks.AssertSameInventory(play);
    }

    [Fact]
    public void Signing_out_over_the_question_buys_nothing_and_the_player_can_buy_later()
    {
        using Playthrough play = Enter();
        int diamonds = Diamonds;
        AskForDiamonds(play);
        play.Sees("Buy for $0.99?");
        GameManager.Instance!.RequestLogout();
        play.Reaches<LoginScreenManager>();
        play.Press("Play as guest");
        play.LookAtMenu();
        // The question belonged to the session that has ended, and mustn't come back after the
        // login.
        Assert.False(play.CanRead("Buy for $0.99?"));
        Assert.Equal(diamonds, Diamonds);
        AskForDiamonds(play);
        play.Press("Buy");
        play.Until(() => Diamonds == diamonds + 80, "nothing is bought");
        LeagueBooks.AssertSameInventory(play);
    }

    private static int Diamonds => OnlineSDK.Instance.Get<ISecondaryStoreManager>().PlayerCurrencies.Value.HardQuantity;

    private static Playthrough Enter()
    {
        Playthrough play = Playthrough.Start();
        play.ComeIn();
        // AskForDiamonds presses a price, so the offers must be there first.
        play.Until(static () => OnlineSDK.Instance.Get<ISecondaryStoreManager>().DelayedOffersReady, "there are no offers");
        return play;
    }

    /// <summary>Presses the price of some diamonds, up to the question whether to buy them.</summary>
    internal static void AskForDiamonds(Playthrough play)
    {
        MainMenu.Instance!.Show<ShopUI>(MainMenuSubMenus.Shop, static shop => shop.ShowPage(CurrencyType.HardCurrency));
        play.Run(_moment);
        play.Press("$0.99");
        Press(play);
    }

    /// <summary>
    /// Presses the price in the details panel, which must be open or about to open, because Reaches
    /// gives up after 60 seconds.
    /// </summary>
    private static void Press(Playthrough play)
    {
        play.Run(_moment);
        play.Press(play.Reaches<CurrencyDetailsPanel>().Find<PriceButton>()!);
    }
}
