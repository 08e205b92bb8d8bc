using Zarn.Store;

namespace Zarn.Shop;

/// <summary>Marks the shop's tab of the main menu while a gift waits there: the one for newcomers, or that of the day.</summary>
internal sealed class GiftMark : Behaviour
{
    private readonly ISecondaryStoreManager _store;
    private readonly DailyGift _daily;

    /// <summary>Add it to the main menu.</summary>
    public GiftMark(ISecondaryStoreManager store) => (_store, _daily) = (store, new DailyGift(store, Mark));

    protected override void OnCreated()
    {
        ((MainMenu)Owner).TabChanged += Mark;
        Owner.Add(_daily);
    }

    private void Mark() => ((MainMenu)Owner).Mark(MainMenuSubMenus.Shop, _daily.IsWaiting || WaitingGift.Find(_store) is not null ? Badge.Dot : 0);
}
