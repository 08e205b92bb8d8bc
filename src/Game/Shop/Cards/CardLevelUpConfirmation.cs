using Material.Icons;
using Zarn.Online;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;

namespace Zarn.Shop.Cards;

/// <summary>Asks whether to level up a card, and does it. After a refusal the popup stays open for another try.</summary>
internal sealed class CardLevelUpConfirmation : GenericModalPopup
{
    private const float LevelWidth = 288, Gap = 64;

    private readonly CardServices _services;
    private readonly LevelUp _step;

    public CardLevelUpConfirmation(CardValue card, LevelUp step, CardServices services) : base(Texts.Card_LevelUp_Question(TextData.Literal(card.LastName)))
    {
        (_services, _step) = (services, step);
        LevelSteps steps = new(LevelWidth);
        steps.Show(card, step.Next);
        CraftAmounts cost = new(Texts.Card_YouPay);
        cost.Show(step, services.Store.PlayerCurrencies.Value);
        Content = new Column { Gap = Gap, Children = [steps, cost] };
        AddConfirmAction(Texts.Card_LevelUp, () => Forget(Confirm()), closeAutomatically: false, icon: MaterialIconKind.ChevronDoubleUp);
        AddCancelAction(Texts.Button_NotNow);
        Follow(services.Store.CardsInInventory, cards =>
        {
            if (Interactable && !cards.ContainsKey(card.Id))
                Close();
        });
    }

    private async Task Confirm()
    {
        if (!Interactable)
            return;
        Interactable = false;
        OnlineAsyncResult<InventoryChange> done = await _services.Purchases.Craft(_services.Store, new StoreOfferBuyRequest(_step.Offer));
        Interactable = true;
        // Closes also when the answer is still to come, so that the player can't pay twice.
        if (done.IsSuccess || done.End is not null)
            Close();
        if (done.End is { } end)
            done = await end;
        if (done.IsSuccess)
            this.PlaySfx(Sfx.Spend);
    }
}
