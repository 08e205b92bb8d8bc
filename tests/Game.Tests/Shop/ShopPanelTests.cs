/*
 * Keeps panels, tiles and price buttons of the shop open on a client stage while offers, balances
 * and stock change beneath them. Changes come in two ways: through the purse of the ShopExample,
 * which the services share, or through a new value for the Live stock that Stock has made. The
 * tests then look for what must stay, such as an unfolded game or a button being pressed, and for
 * what must go, such as a used offer. Show replaces all that was on the stage and lays out the new
 * panel.
 */
using Zarn.Ads;
using Zarn.EventScreens;
using Zarn.Online.Parameters;
using Zarn.Shop;
using Zarn.Shop.Details;
using Zarn.Shop.Panels;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Billing;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Offers;
using Zarn.UI.Tabs;

namespace Zarn.Game.Tests.Shop;

/// <summary>Pages of the shop whose contents change while they are open.</summary>
public sealed class ShopPanelTests : IDisposable
{
    private readonly ClientStage _client = new();
    private readonly ShopExample _shop = new();

    public void Dispose() => _client.Dispose();

    [Fact]
    public void A_gift_that_was_taken_leaves_no_gap()
    {
        ShopServices shop = _shop.Services with { Switches = new ShopExample.Switches(FeatureSwitch.UseShopTag) };
        // Each call shows a new panel with the offers of that moment. The gift would otherwise
        // have to appear in a panel that is already open, which isn't the question here.
        float TopOfBanners() => Show(new FeaturedPanel(shop, Stock(_shop.Offers))).Find<GameBanner>()!.CanvasArea.Top;
        float without = TopOfBanners();

        _shop.GiveGift();
        Assert.True(TopOfBanners() > without);
        _shop.TakeAllOnce();
        _client.Run(0.1);
        // This is still the panel that showed the gift, found from the root. Its banners must
        // return to exactly the height they have without a gift.
        Assert.Equal(without, _client.Stage.Root.Find<GameBanner>()!.CanvasArea.Top);
    }

    [Fact]
    public void Offers_for_money_are_labelled_as_play_money()
    {
        // The products are needed here, as they stand for what is sold for money.
        FeaturedPanel panel = Show(new FeaturedPanel(_shop.Services, Stock(_shop.Offers, _shop.Products)));
        Assert.NotNull(panel.Find<PlayMoney>());
        _shop.TakeAllOnce();
        _client.Run(0.1);
        Assert.Null(panel.Find<PlayMoney>());
    }

    /// <summary>Its clock jumps to eight minutes before the next kick-off as soon as no game is on.</summary>
    [Fact]
    public void Hours_until_the_next_free_coins_are_counted_only_where_the_league_lets_them_pass()
    {
        foreach (ShopExample shop in (ShopExample[])[_shop, new() { Kickoffs = EventWeekend.Jumping }])
        {
            // The free coins are taken first, because only then does the tile say when the next
            // ones come.
            shop.TakeAllOnce();
            Tile coins = Show(MoneyTiles.Make(shop.Services, [new ShopOffers(shop.Offers.First(static offer => offer.IsDailyOffer))]).Single());
            // Where the clock jumps, a number of hours would be wrong, so the tile names two
            // kick-offs instead.
            Assert.Contains(coins.FindAll<LocalizedText>(), text => text.TextData == (shop == _shop ? Texts.Daily_Reset_Time : Texts.Events_AfterKickoffs(2)));
        }
    }

    /// <summary>The reward arrives while the advertisement is still open, or there is none.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Advertisements_are_watched_one_at_a_time_until_they_have_given_something(bool isRewarded)
    {
        // The availability comes from the same purse that TakeAllOnce changes, so a reward shows
        // in it before the advertisement is closed.
        Advertiser ads = new() { Rewards = new AdRewards(_shop.Purse).GetAvailability };
        AdPanel panel = Show(new AdPanel(_shop.Services with { Ads = ads }, AdPlacement.DailyFreeAdrenaline));
        ButtonBase button = panel.Find<ButtonBase>()!;
        button.Click();
        Assert.False(button.Interactable);
        if (isRewarded)
        {
            _shop.TakeAllOnce();
            ads.OnScreen!.Earned();
        }
        _client.Run(0.1);
        // While the advertisement is on the screen, the button stays locked whether or not the
        // reward has come.
        Assert.False(button.Interactable);
        Assert.NotNull(ads.OnScreen);
        ads.OnScreen.Closed();
        _client.Run(3);
        Assert.Null(ads.OnScreen);
        // Without a reward the player may try again. With one, the button stays locked and a
        // countdown tells when the next is due.
        Assert.Equal(!isRewarded, button.Interactable);
        Assert.Equal(isRewarded, panel.Find<Countdown>() is not null);
    }

    [Fact]
    public void While_offers_are_loading_a_shelf_waits_instead_of_saying_that_it_is_empty()
    {
        // The stock is empty both before and after. Only this flag tells the shelf whether that
        // means waiting or nothing to sell.
        _shop.Purse.DelayedOffersReady = false;
        Live<ShopStock> stock = Stock([]);
        BundlesPanel panel = Show(new BundlesPanel(_shop.Services, stock));
        Assert.NotNull(panel.Find<Lamps>());
        Assert.Null(panel.Find<EmptyState>());

        _shop.Purse.DelayedOffersReady = true;
        // The new stock is as empty as the old one, but setting it makes the panel look at the
        // flag again.
        stock.Value = Stock([]).Value;
        _client.Run(0.1);
        Assert.Null(panel.Find<Lamps>());
        Assert.NotNull(panel.Find<EmptyState>());
    }

    /// <summary>The league often repeats a known balance, also while the player is pressing a button.</summary>
    [Fact]
    public void A_price_can_be_pressed_while_the_same_balance_is_told_again()
    {
        _shop.Purse.Give(StoreExamples.Currencies);
        ShopOffers pack = Stock(_shop.Offers).Value.LeaguePacks[0];
        PriceButtons prices = Show(new PriceButtons(_shop.Services, pack));
        bool isBought = false;
        prices.Ended += () => isBought = true;
        System.Numerics.Vector2 at = _client.Stage.ToPixels(prices.Find<PriceButton>()!.CanvasArea.Centre);
        _client.Stage.Input.PointerPressed(at.X, at.Y);
        _client.Run(0.1);
        // The copy has equal values but is another object. If the buttons were made anew for it,
        // the one under the pointer would be gone before the release and nothing would be bought.
        _shop.Purse.Give(StoreExamples.Currencies with { });
        _client.Stage.Input.PointerReleased(at.X, at.Y);
        _client.Run(0.02);
        Assert.True(isBought);
    }

    /// <summary>Without another game there is no button that would open it again.</summary>
    [Fact]
    public void The_only_game_cannot_be_closed()
    {
        // The ids are noted from the full stock, since all games but the first are taken out of it
        // below.
        Guid[] games = [.. Stock(_shop.Offers).Value.Games.Select(static game => game.Id)];
        Live<ShopStock> stock = Stock(_shop.Offers);
        BundlesPanel panel = Show(new BundlesPanel(_shop.Services, stock));
        panel.Find<FoldingPanel>()!.Find<ButtonBase>()!.Click();
        _client.Run(1);
        // With several games on the shelf, the unfolded one has an icon button. It must be gone
        // once no other game is left.
        Assert.Single(panel.FindAll<IconButton>());

        // Offers whose group is one of the later games are left out, and those without a game
        // stay.
        stock.Value = Stock(_shop.Offers.Where(offer => !games.Skip(1).Contains(offer.BundleData.GroupBundleID))).Value;
        _client.Run(1);
        Assert.True(Assert.Single(panel.FindAll<FoldingPanel>()).Opened);
        Assert.Empty(panel.FindAll<IconButton>());
    }

    [Fact]
    public void An_unfolded_game_stays_where_it_is_when_an_earlier_one_begins()
    {
        Live<ShopStock> stock = Stock(_shop.Offers);
        BundlesPanel panel = Show(new BundlesPanel(_shop.Services, stock));
        // The panel gets a fixed height, so that the games don't all fit and it has to scroll.
        panel.Place = Place.Top(height: 800);
        // The last game is unfolded, so that taking out the first one changes the height above it.
        Press(panel.FindAll<FoldingPanel>().Last());
        float top = Unfolded().CanvasArea.Top;

        stock.Value = Stock(WithoutGame(stock.Value.Games[0])).Value;
        _client.Run(1);
        // The content above has become shorter, so the panel has to correct its offset by as much.
        // Half a unit is allowed for rounding.
        Assert.Equal(top, Unfolded().CanvasArea.Top, 0.5f);
        Press(panel.FindAll<FoldingPanel>().First());
        // Unfolded finds exactly one open game, so opening the first must also have folded the
        // last.
        Assert.Same(panel.FindAll<FoldingPanel>().First(), Unfolded());
        Press(Unfolded());
        Assert.DoesNotContain(panel.FindAll<FoldingPanel>(), static game => game.Opened);

        FoldingPanel Unfolded() => Assert.Single(panel.FindAll<FoldingPanel>(), static game => game.Opened);
    }

    [Fact]
    public void Each_featured_game_says_when_it_ends_and_stays_open_when_another_one_begins()
    {
        Live<ShopStock> stock = Stock(_shop.Offers);
        FeaturedPanel panel = Show(new FeaturedPanel(_shop.Services, stock));
        Assert.Equal(2, panel.FindAll<KickoffTitle>().Count());
        // The last banner is opened and the first one's game is then taken out, so the one that
        // remains must be the open one.
        Press(panel.FindAll<GameBanner>().Last());
        stock.Value = Stock(WithoutGame(stock.Value.Banners[0])).Value;
        _client.Run(0.1);
        Assert.True(Assert.Single(panel.FindAll<GameBanner>()).IsOpen);
        Assert.Single(panel.FindAll<KickoffTitle>());
    }

    [Fact]
    public void A_daily_pack_is_marked_and_not_offered_again_as_soon_as_it_is_taken()
    {
        StoreOffer coins = _shop.Offers.First(static offer => offer.IsDailyOffer);
        // The pack is made by hand as a daily one and shares the last item of the daily coins.
        // That is how taking the shop's offers once uses it up as well, although it isn't among
        // them.
        StoreOffer pack = new(new Offer { Type = OfferType.CardPack, Tags = [OfferTag.Daily, OfferTag.PackOffers], Items = [new SpaceOfferItem { ItemId = coins.Items[^1].Id, Quantity = 1 }] }, _ => coins.Items[^1].Item);
        Tile tile = Show(PackTiles.Make(_shop.Services, [new ShopOffers(pack)]).Single());
        Assert.True(tile.IsAvailable);
        bool isOver = false;
        PriceButtons prices = new(_shop.Services, new ShopOffers(pack));
        prices.Ended += () => isOver = true;
        // The buttons are put beside the tile, so both hear of the same change in the purse.
        _client.Stage.Root.Children.Add(prices);
        Assert.False(isOver);
        _shop.TakeAllOnce();
        // The client doesn't run in between, so the tile and the buttons must react within the
        // call that takes the offer.
        Assert.False(tile.IsAvailable);
        Assert.True(isOver);
    }

    /// <summary>The league changes it while the player looks at it.</summary>
    [Fact]
    public void An_offer_with_another_price_is_no_longer_sold_for_the_old_one()
    {
        PriceButtons prices = Show(new PriceButtons(_shop.Services, Stock(_shop.Offers).Value.LeaguePacks[0]));
        int ended = 0;
        prices.Ended += () => ended++;
        // The same offers told again are no change, and the buttons stay.
        _shop.Purse.Offer(_shop.Offers);
        Assert.Equal(0, ended);
        // Each offer keeps its id and gets the next revision, which is enough to make the shown
        // price outdated. Ended must be raised once, not once for each offer.
        _shop.Purse.Offer(_shop.Offers.Select(static offer => new StoreOffer(new Offer { OfferId = offer.Id, Revision = offer.Revision + 1 }, static _ => null)));
        Assert.Equal(1, ended);
    }

    /// <summary>A button on a card leads here while the shop is still hidden below the card.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Looking_for_an_athlete_shows_the_packs_of_his_team_and_position(bool isHidden)
    {
        CardsPanel panel = Show(new CardsPanel(_shop.Services, Stock(_shop.Offers)));
        // In the hidden case the request comes before the panel is active, so it has to be kept
        // until the panel is shown.
        panel.Active = !isHidden;
        panel.GoTo(TeamId.PHI, CardPosition.RB);
        panel.Active = true;
        _client.Run(0.1);
        ChosenPacks<TeamId> teams = panel.Find<ChosenPacks<TeamId>>()!;
        Assert.Equal(TeamId.PHI, teams.Chosen);
        FilterChips chips = teams.Find<FilterChips>()!;
        // Choosing the team isn't enough: its chip must also be scrolled into the panel, with its
        // right edge no further than that of the panel.
        Assert.InRange(chips.SubMenuButtons[chips.Current].CanvasArea.Right, 0, panel.CanvasArea.Right);
        ChosenPacks<CardPosition> positions = panel.Find<ChosenPacks<CardPosition>>()!;
        Assert.Equal(CardPosition.RB, positions.Chosen);
        // The same holds downwards for the packs of the position, whose lower edge must be inside
        // the panel.
        Assert.InRange(positions.CanvasArea.Bottom, 0, panel.CanvasArea.Bottom);
    }

    /// <summary>
    /// Clicks the first button inside the element, which folds or unfolds a game, and waits until
    /// the movement is over.
    /// </summary>
    private void Press(Element panel)
    {
        panel.Find<ButtonBase>()!.Click();
        _client.Run(1);
    }

    /// <summary>
    /// An offer belongs to a game if its GroupBundleID is the id of that game, so this is the shop
    /// after the game's packs have gone.
    /// </summary>
    private IEnumerable<StoreOffer> WithoutGame(GameBundle game) => _shop.Offers.Where(offer => offer.BundleData.GroupBundleID != game.Id);

    /// <summary>
    /// Makes a stock that can be replaced while a panel follows it. Without products it has only
    /// the offers, and it asks the purse for linked offers by their token.
    /// </summary>
    private Live<ShopStock> Stock(IEnumerable<StoreOffer> offers, params IReadOnlyList<PrimaryStoreProduct> products) =>
        new(new ShopStock(offers, products, _shop.Purse.GetLinkedOffersByToken, needsShopTag: true, sellsSlots: true));

    /// <summary>
    /// Takes everything else off the stage, so a search from the root finds only this panel, and
    /// runs briefly to give it a layout.
    /// </summary>
    private T Show<T>(T panel) where T : Element
    {
        panel.Place = Place.Fill();
        _client.Stage.Root.Children = [panel];
        _client.Run(0.1);
        return panel;
    }
}
