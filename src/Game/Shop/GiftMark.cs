using Zarn.Store;

namespace Zarn.Shop;

/// <summary>Marks the shop's tab of the main menu while a gift waits there.</summary>
internal sealed class GiftMark : Behaviour
{
    private readonly ISecondaryStoreManager _store;

    /// <summary>Add it to the main menu.</summary>
    public GiftMark(ISecondaryStoreManager store)
    {
        _store = store;
        Follow(store.Tokens, _ => Mark());
        Follow(store.Offers, _ => Mark());
    }

    protected override void OnCreated() => ((MainMenu)Owner).TabChanged += Mark;

    private void Mark() => ((MainMenu)Owner).Mark(MainMenuSubMenus.Shop, WaitingGift.Find(_store) is null ? 0 : Badge.Dot);
}
