using Zarn.Events;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Offers;

namespace Zarn.EventScreens;

/// <summary>The pages to which the event screens lead: those that every area knows, and those of areas that come after this one.</summary>
public interface IEventDestinations : IWays
{
    /// <summary>Opens a live game in the game centre.</summary>
    void WatchGame(ZarnEvent zarnEvent);

    /// <summary>Opens a live game from any page. Going back leads to the player's events.</summary>
    void GoToGame(ZarnEvent zarnEvent);

    /// <summary>Opens the player's result in a finished event.</summary>
    void OpenSummary(ZarnEvent zarnEvent);

    /// <summary>Opens the player's rewards of a finished event, where they can be taken.</summary>
    void ClaimRewards(ZarnEvent zarnEvent);

    /// <summary>Opens the rewards of an event of an earlier season, of which only the id is known.</summary>
    void ClaimOldRewards(Guid eventId);

    /// <summary>Opens the ranking of an event.</summary>
    void OpenRanking(ZarnEvent zarnEvent);

    /// <summary>Opens a card, with its athlete's points in the event.</summary>
    void OpenCard(CardValue card, ZarnEvent zarnEvent);

    /// <summary>Opens the player's cards that may play in the event.</summary>
    void OpenCollection(ZarnEvent zarnEvent);

    /// <summary>Shows what a pack may contain.</summary>
    void OpenPack(StoreOffer pack);

    /// <summary>Opens the popup that sells adrenaline.</summary>
    /// <param name="remaining">How much adrenaline may still be spent in the event.</param>
    void BuyAdrenaline(int remaining);
}
