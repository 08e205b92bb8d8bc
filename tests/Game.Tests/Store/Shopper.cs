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

/// <summary>A player who buys, and compares his inventory with the league's.</summary>
internal sealed class Shopper(OnlinePlay play)
{
    /// <summary>Two products that cost play money: 80 diamonds, and a box with three packs for one game.</summary>
    public const string Diamonds = "zarn.diamonds.80", Box = "zarn.box.3";

    public const int CardsInBox = 21;

    public ISecondaryStoreManager Store => play.Online.Get<ISecondaryStoreManager>();

    public IPrimaryStoreManager Till => play.Online.Get<IPrimaryStoreManager>();

    public CatalogManager Catalog => play.Online.Get<CatalogManager>();

    /// <summary>Signs in, and waits until the store has loaded everything.</summary>
    public void ComeIn(Guid? device = null)
    {
        play.ComeIn(device);
        play.Until(() => Store.DelayedOffersReady);
    }

    /// <summary>Signs in, with the most play money that a player can have.</summary>
    public void ComeInRich()
    {
        ComeIn();
        play.Wait(play.League.FillPurse(play.Online.ProfileId));
    }

    /// <summary>Buys with play money, and answers the question whether to pay.</summary>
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

    /// <summary>Compares all quantities with the league's, after all answers have arrived.</summary>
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
