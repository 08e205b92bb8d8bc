/*
 * Opens the pages and popups that the event screens lead to, and builds the service bundles those
 * need. The constructor derives everything from one player's universe, so an instance belongs to
 * that player and mustn't outlive the universe. The event screens hold this object as their way
 * out, while it holds their services in Events and hands them on to claims and game center. Page
 * openings are passed to Background.Observe, so callers don't wait for them.
 */
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.GameCenter;
using Zarn.Online;
using Zarn.Results;
using Zarn.Results.Claims;
using Zarn.Results.Rankings;
using Zarn.Results.Summary;
using Zarn.Shop;
using Zarn.Shop.Cards;
using Zarn.Shop.Collection;
using Zarn.Shop.Details;
using Zarn.Store.Cards;
using Zarn.Store.Offers;

namespace Zarn.App.Menu;

/// <summary>Leads from the event screens to the areas that come after them.</summary>
internal sealed class EventDestinations : IEventDestinations
{
    private readonly GameCenterServices _gameCenter;
    private readonly ShopServices _shop;
    private readonly IOtherManagers _managers;
    private readonly CardServices _cards;

    public EventDestinations(GameplayUniverse player, ShopServices shop, CardServices cards)
    {
        OnlineSDK online = OnlineSDK.Instance;
        (_shop, _cards) = (shop, cards);
        // Comes first because the rating, the claims and the game center below all take Events. It
        // hands out this object half built: until the constructor ends, _gameCenter and _managers
        // are still null, so no destination may be called before then. GameManager must exist
        // already.
        Events = EventScreenServices.Of(player.Basics, player.Sports, player.Store, player.Events, this) with { ConnectionNotices = GameManager.Instance!.ConnectionNotices };
        // The survey address is made when the delegate runs, with the profile id of that moment.
        AppRating rating = new(Events.Switches, () => online.Urls.Survey(online.ProfileId));
        Claims = new ClaimServices(Events, player.Results.Claims, player.Results.Levels, player.Store.Rewards, rating);
        _managers = new OtherManagers(online, player.Accounts, player.Events, player.Results);
        _gameCenter = GameCenterServices.Of(online.Connection, player.Sports, player.Store, player.Events, Events);
    }

    /// <summary>What the event screens need; they lead here.</summary>
    public EventScreenServices Events { get; }

    /// <summary>What the screens need on which rewards are taken.</summary>
    public ClaimServices Claims { get; }

    public void WatchGame(ZarnEvent zarnEvent) => Background.Observe(Pages.Open(new GameCenterPage(zarnEvent, _gameCenter)));

    public void OpenSummary(ZarnEvent zarnEvent) => Background.Observe(Pages.Open(new EventSummary(zarnEvent, _gameCenter)));

    public void ClaimRewards(ZarnEvent zarnEvent)
    {
        // Another device may have been faster; then the button goes by itself.
        if (ClaimScreenData.Of(Events.Claims.PlayerClaims.Value, zarnEvent.Id) is { } waiting)
            Background.Observe(Pages.Open(new EventClaimNotification(zarnEvent, waiting, Claims)));
    }

    public void OpenRanking(ZarnEvent zarnEvent) => Background.Observe(Pages.Open(new EventLeaderboardUI(zarnEvent, _gameCenter, _managers)));

    public void OpenCard(CardValue card, ZarnEvent zarnEvent) => Background.Observe(Pages.Open(new CardDetail(card, _cards, zarnEvent, CardDetailNavigation.Fantasy)));

    public void OpenCollection(ZarnEvent zarnEvent) => Background.Observe(Pages.Open(new InCollectionPanel(zarnEvent, _cards)));

    /// <summary>
    /// Wraps the one pack as a whole set of offers, which is the form that the details take.
    /// </summary>
    public void OpenPack(StoreOffer pack) => OfferDetails.Open(_shop, new ShopOffers(pack), from: null);

    public void BuyAdrenaline(int remaining) => new AdrenalinePopup(_shop, remaining).Open();
}
