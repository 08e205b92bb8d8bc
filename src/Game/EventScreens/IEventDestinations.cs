using Zarn.Events;
using Zarn.Localisation;
using Zarn.Store;
using Zarn.UI.Overlays;

namespace Zarn.EventScreens;

/// <summary>Where the event screens lead to in areas that come after them, which fill it in.</summary>
public interface IEventDestinations
{
    /// <summary>The game centre, with a game that is on.</summary>
    void WatchGame(ZarnEvent zarnEvent);

    /// <summary>How a finished event went for the player.</summary>
    void OpenSummary(ZarnEvent zarnEvent);

    /// <summary>What the player has won in a finished event, to be taken there.</summary>
    void ClaimRewards(ZarnEvent zarnEvent);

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

/// <summary>Says that what would open isn't there yet.</summary>
internal sealed class NoDestinations : IEventDestinations
{
    public void WatchGame(ZarnEvent zarnEvent) => Tell();

    public void OpenSummary(ZarnEvent zarnEvent) => Tell();

    public void ClaimRewards(ZarnEvent zarnEvent) => Tell();

    public void OpenRanking(ZarnEvent zarnEvent) => Tell();

    public void OpenCard(CardValue card, ZarnEvent zarnEvent) => Tell();

    public void OpenCollection(ZarnEvent zarnEvent) => Tell();

    public void OpenPack(StoreOffer pack) => Tell();

    public void BuyAdrenaline(int remaining) => Tell();

    private static void Tell() => new Toast(Texts.Events_AvailableSoon).Show();
}
