using Zarn.Game.Tests.Online;
using Zarn.Online;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Billing;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.Store;

/// <summary>A player who buys, and looks whether he has what the league says.</summary>
internal sealed class Shopper(OnlinePlay play)
{
    /// <summary>Two things that are sold for play money: 80 diamonds, and three packs for one game.</summary>
    public const string Diamonds = "zarn.diamonds.80", Box = "zarn.box.3";

    public const int CardsInBox = 21;

    public ISecondaryStoreManager Store => play.Online.Get<ISecondaryStoreManager>();

    public IPrimaryStoreManager Till => play.Online.Get<IPrimaryStoreManager>();

    public CatalogManager Catalog => play.Online.Get<CatalogManager>();

    /// <summary>Comes into the main menu and waits for everything that follows.</summary>
    public void ComeIn(Guid? device = null)
    {
        play.ComeIn(device);
        play.Until(() => Store.DelayedOffersReady);
    }

    /// <summary>The same with all the play money that one can have.</summary>
    public void ComeInRich()
    {
        ComeIn();
        play.Wait(play.League.FillPurse(play.Online.ProfileId));
    }

    /// <summary>Buys with play money, and says yes or no when asked.</summary>
    public OnlineAsyncResult<InventoryChange> Buy(string product, bool pays = true, TeamId[]? game = null, Action? onPaid = null)
    {
        Task<OnlineAsyncResult<InventoryChange>> bought = Till.BuyProduct(product, game, onPaid);
        Answer(pays, bought);
        return play.Wait(bought);
    }

    public void Answer(bool pays, Task bought)
    {
        GenericModalPopup? question = null;
        play.Until(() => bought.IsCompleted || (question = play.Stage.Root.FindAll<GenericModalPopup>().FirstOrDefault(popup => popup.IsOpen)) is not null);
        if (pays)
            question?.OnConfirmButtonPressed();
        else
            question?.OnCancelButtonPressed();
    }

    public Task<OnlineAsyncResult<InventoryChange>> Apply(StoreOffer offer) => Store.ApplyOffers([new StoreOfferBuyRequest(offer)]);

    public StoreOffer Offer(Func<StoreOffer, bool> which) => Store.Offers.Value.Values.First(which);

    /// <summary>Compares every quantity with the league's, once all answers have come.</summary>
    public void HasWhatTheLeagueSays()
    {
        Dictionary<Guid, int> held = play.Wait(play.Online.RegisterAsyncRequest(play.Online.Services.PlayerInventory.RequestInventoryAll())).Result!
            .Where(item => item.Quantity > 0 && Catalog.GetItemForId(item.ItemId)!.Type != EZarnItemType.XP).ToDictionary(item => item.ItemId, item => item.Quantity);
        Assert.Equal(held.OrderBy(item => item.Key), Quantities().OrderBy(item => item.Key));
    }

    private Dictionary<Guid, int> Quantities()
    {
        Dictionary<Guid, int> all = Store.CardsInInventory.Value.Values.Concat<BaseCard>(Store.ModifiersInInventory.Value.Values).ToDictionary(card => card.Id, card => card.Quantity);
        foreach (ExtractedCatalogItem item in Catalog.SearchItems())
        {
            int quantity = CurrencyTypeMap.GetCurrencyTypeFromItem(item) is { } currency ? Store.PlayerCurrencies.Value[currency] : Store.GetTokenDetails(item.Id)?.Quantity ?? 0;
            if (quantity != 0)
                all.Add(item.Id, quantity);
        }
        return all;
    }
}
