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

/// <summary>Asks whether cards should become dust, and sees to it. What was refused can be tried again.</summary>
internal sealed class CardRecyclingConfirmation : GenericModalPopup
{
    private const float CardWidth = 104, CardGap = 13, Gap = 56, AmountsGap = 96;

    private readonly CardServices _services;
    private readonly Row _faces = new() { Gap = CardGap };
    private readonly ScrollView _view;
    private readonly Row _worth = new() { Gap = AmountsGap };
    private readonly Func<IReadOnlyList<CardValue>> _getCards;
    private IReadOnlyList<CardValue> _cards = [];

    /// <param name="services">What is needed of the rest of the game.</param>
    /// <param name="getCards">What is to go, a card for each copy; asked again when some are gone and others were refused.</param>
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
    }

    /// <summary>Told when all of them are dust, or will be without any more doing.</summary>
    public required Action Recycled { get; init; }

    /// <summary>Where the player sees how much there is of a currency, if anywhere.</summary>
    public required Func<CurrencyType, Element?> BalanceOf { get; init; }

    /// <summary>The card on the screen below, where that is the one that goes.</summary>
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
            // Whoever knows only that it is on its way must not ask for it twice.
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
