using Zarn.Events;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Offers;

namespace Zarn.EventScreens;

/// <summary>Where the event screens lead to: the ways of everybody, and those into areas that come after them.</summary>
public interface IEventDestinations : IWays
{
    /// <summary>The game centre, with a game that is on.</summary>
    void WatchGame(ZarnEvent zarnEvent);

    /// <summary>The same from whatever page the player is on. From there he comes back to his events.</summary>
    void GoToGame(ZarnEvent zarnEvent);

    /// <summary>How a finished event went for the player.</summary>
    void OpenSummary(ZarnEvent zarnEvent);

    /// <summary>What the player has won in a finished event, to be taken there.</summary>
    void ClaimRewards(ZarnEvent zarnEvent);

    /// <summary>The same for an event of a season that is over, of which nobody knows more than that.</summary>
    void ClaimOldRewards(Guid eventId);

    /// <summary>Where all managers stand in the event.</summary>
    void OpenRanking(ZarnEvent zarnEvent);

    /// <summary>A card, with what its athlete does in the event.</summary>
    void OpenCard(CardValue card, ZarnEvent zarnEvent);

    /// <summary>The player's cards that may play in the event.</summary>
    void OpenCollection(ZarnEvent zarnEvent);

    /// <summary>What may be in a pack.</summary>
    void OpenPack(StoreOffer pack);

    /// <summary>Sells adrenaline where it is needed.</summary>
    /// <param name="remaining">What modifiers may still cost in the event.</param>
    void BuyAdrenaline(int remaining);
}
