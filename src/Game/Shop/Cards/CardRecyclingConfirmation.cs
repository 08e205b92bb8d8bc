using Zarn.Engine.Motion;
using Zarn.Online;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.UI.Cards;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;

namespace Zarn.Shop.Cards;

/// <summary>Asks whether to recycle cards, and does it. After a refusal the popup stays open for another try.</summary>
internal sealed class CardRecyclingConfirmation : GenericModalPopup
{
    private const float CardWidth = 104, CardGap = 13, Gap = 56, AmountsGap = 96;

    private readonly CardServices _services;
    private readonly Row _faces = new() { Gap = CardGap };
    private readonly ScrollView _view;
    private readonly Row _worth = new() { Gap = AmountsGap };
    private readonly Func<IReadOnlyList<CardValue>> _getCards;
    private IReadOnlyList<CardValue> _cards = [];

    /// <param name="services">What the popup needs of the rest of the game.</param>
    /// <param name="getCards">Returns the cards to recycle, one entry for each copy. Called again when the player's cards have changed.</param>
    public CardRecyclingConfirmation(CardServices services, Func<IReadOnlyList<CardValue>> getCards) : base(default)
    {
        (_services, _getCards) = (services, getCards);
        _view = new ScrollView { Height = Card.HeightOf(CardWidth), Sideways = true, UpAndDown = false, Content = _faces };
        Content = new Column
        {
            Gap = Gap,
            Children = [_view, _worth],
        };
        Show();
        AddConfirmAction(Texts.Recycle_Title, () => Forget(Confirm()), closeAutomatically: false);
        AddCancelAction(_cards.Count == 1 ? Texts.Button_Keep : Texts.Recycle_KeepThem);
        Follow(services.Store.CardsInInventory, _ =>
        {
            // While they crumble, the league's answer tells which of them are gone.
            if (!Interactable)
                return;
            Show();
            if (_cards.Count == 0)
                Close();
        });
    }

    /// <summary>Called when all cards are recycled, or will be when the league's answer comes.</summary>
    public required Action Recycled { get; init; }

    /// <summary>Finds the element that shows the player's balance of a currency, if there is one.</summary>
    public required Func<CurrencyType, Element?> BalanceOf { get; init; }

    /// <summary>The card on the page below, if that is the one to recycle.</summary>
    public Card? Large { private get; init; }

    private void Show()
    {
        _cards = _getCards();
        SetMessage(Texts.Recycle_Question(_cards.Count));
        _faces.Children = [.. _cards.Select(static card => new Card(card.GetFace(), CardWidth))];
        (int dust, int coins) = _services.GetWorth(_cards);
        _worth.Children = [MakeAmount(CurrencyType.DustCurrency, dust)];
        if (coins > 0)
            _worth.Children.Add(MakeAmount(CurrencyType.MainCurrency, coins));
    }

    private static Column MakeAmount(CurrencyType currency, int amount)
    {
        CurrencyAmount money = new(currency, TextStyle.Score);
        money.Show(amount);
        return new Column { Gap = 24, Across = Align.Start, Children = [money, new LocalizedText(CurrencyTypeMap.Currencies[currency].Name, TextStyle.Small, Palette.TextDiamond3)] };
    }

    private async Task Confirm()
    {
        if (!Interactable)
            return;
        StoreOfferBuyRequest[] requests = [.. _cards.Select(card => _services.Store.Offers.Value.GetValueOrDefault(card.DustId)).OfType<StoreOffer>().Select(static offer => new StoreOfferBuyRequest(offer))];
        if (requests.Length == 0)
        {
            ErrorPopup.Refuse(Texts.Purchase_Refused);
            return;
        }
        Interactable = false;
        this.PlaySfx(Sfx.Recycle);
        RecyclingScene scene = RecyclingScene.Start(Large is { } large ? [large] : _faces.Children.Cast<Card>().Where(IsInSight));
        Large?.Opacity = 0;
        this.FadeTo(0, Motions.Panel.Leaving);
        bool areGone = false, areGoing = false;
        try
        {
            await scene.WaitForDust();
            OnlineAsyncResult<InventoryChange> done = await _services.Purchases.Craft(_services.Store, requests);
            areGone = done.IsSuccess;
            // Closes also when the answer is still to come, so that the player can't recycle the cards twice.
            areGoing = done.IsSuccess || done.End is not null;
            // The player may have left meanwhile.
            if (!areGone && Exists)
                Show();
            if (areGoing || _cards.Count == 0)
                Close();
            if (areGone)
                await scene.FlyTo(BalanceOf, _worth.Children.Count > 1);
        }
        finally
        {
            scene.Destroy();
            (Opacity, Interactable) = (1, true);
            if (!areGone)
                Large?.Opacity = 1;
        }
        if (areGoing)
            Recycled();
    }

    private bool IsInSight(Card card) => card.CanvasArea.Right <= _view.CanvasArea.Right + 1 && card.CanvasArea.Left >= _view.CanvasArea.Left - 1;
}
