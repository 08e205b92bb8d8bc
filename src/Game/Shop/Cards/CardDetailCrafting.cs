using Material.Icons;
using Zarn.Events;
using Zarn.EventScreens.Panels;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Crafting;
using Zarn.Store.Currencies;
using Zarn.UI.Cards;
using Zarn.UI.Overlays;

namespace Zarn.Shop.Cards;

/// <summary>The card in large, with the price of its next level and what recycling it brings.</summary>
internal sealed class CardDetailCrafting : Element
{
    private const float CardWidth = 600, CardTop = 40, StatusTop = 944, StepsTop = 1080, AmountsTop = 1392;
    private const float ContentWidth = 1000, AboveFoot = 48, ButtonGap = 16, RecycleWidth = 392, LevelUpWidth = 592, LockSize = 88;

    private readonly CardServices _services;
    private readonly ZarnEvent? _event;

    /// <summary>The event with which the page was opened; empty for a card that was free then.</summary>
    private readonly Guid _opened;

    private readonly bool _canRecycle, _canLevelUp;
    private readonly Card _face;
    private readonly AthleteStatus _status;
    private readonly LevelSteps _steps = new() { Place = Place.At(0, StepsTop) };
    private readonly CraftAmounts _gained = new(Texts.Card_YouGet) { Least = new(RecycleWidth + ButtonGap, 0) };
    private readonly CraftAmounts _paid = new(Texts.Card_YouPay);
    private readonly Button _recycle, _levelUp;
    private readonly Element _crafting;
    private readonly Column _locked;
    private CardValue _card;
    private GenericModalPopup? _question;
    private bool _isCelebrating;

    public CardDetailCrafting(CardValue card, CardServices services, ZarnEvent? zarnEvent, bool canRecycle, bool canLevelUp)
    {
        (_card, _services, _event, _canRecycle, _canLevelUp) = (card, services, zarnEvent, canRecycle, canLevelUp);
        _opened = zarnEvent?.Id ?? (card.IsLocked ? AnyLineup : Guid.Empty);
        _status = new AthleteStatus(card, services.Content) { Place = Place.TopCentre(StatusTop) };
        _face = new Card { Place = Place.TopCentre(CardTop, CardWidth) };
        _recycle = new Button(Texts.Recycle_Title, size: ButtonSize.Main, icon: MaterialIconKind.Recycle) { Least = default, Grow = RecycleWidth, Press = Recycle };
        _levelUp = new Button(Texts.Card_LevelUp, ButtonKind.Primary, ButtonSize.Main, MaterialIconKind.ChevronDoubleUp) { Least = default, Grow = LevelUpWidth, Press = LevelUp };
        _crafting = new Element
        {
            // Keeps its width in a wide window, and stands in the middle.
            Place = Place.FillCentre(ContentWidth),
            Children =
            [
                _steps,
                new Row { Place = Place.Top(AmountsTop), Across = Align.Start, Children = [_gained, _paid] },
                new Row { Place = Place.Bottom(AboveFoot), Gap = ButtonGap, Children = [_recycle, _levelUp] },
            ],
        };
        // They stand in one row.
        _levelUp.Add(new KeptFree());
        _locked = MakeLocked();
        Children =
        [
            new CardButton(_face) { Sound = "", Press = card.CardType == CardRarity.FreeAgent ? null : () => _face.Turn() },
            _status,
            _crafting,
            _locked,
        ];
        Follow(services.Store.PlayerCurrencies, _ => Show());
        Follow(services.Store.CardsInInventory, _ => Show());
        Follow(services.Store.LockedCards, _ => Show());
        Follow(services.Store.Offers, _ => Show());
        Follow(services.Store.OnTheirWay, _ => Show());
        Follow(services.DustConfig, _ => Show());
        Follow(services.LevelupConfig, _ => Show());
        services.Store.OnOffersApplied += OnOfferApplied;
    }

    /// <summary>Called when the card was recycled.</summary>
    public required Action Recycled { get; init; }

    /// <summary>Called with the card of the next level when the league has given it.</summary>
    public required Action<CardValue> Risen { get; init; }

    /// <summary>Finds the element that shows the player's balance of a currency.</summary>
    public required Func<CurrencyType, Element?> BalanceOf { get; init; }

    private bool IsFreeAgent => _card.CardType == CardRarity.FreeAgent;

    private bool IsOwned => _services.Store.CardsInInventory.Value.GetValueOrDefault(_card.Id) is { Quantity: > 0 };

    /// <summary>
    /// Whether the league is being asked to exchange the copy, here or since an earlier page. The copy may be gone before the answer is there, but not
    /// into a line-up. A question hears nothing while it waits.
    /// </summary>
    private bool IsOnItsWay => _question is { Interactable: false } || _services.Store.OnTheirWay.Value.Contains(_card.LevelUpId);

    /// <summary>Whether the card plays in the event with which the page was opened.</summary>
    private bool PlaysAsOpened => _services.Store.LockedCards.Value.GetValueOrDefault(_opened, []).Contains(_card);

    private Guid AnyLineup => _services.Store.LockedCards.Value.FirstOrDefault(lineup => lineup.Value.Contains(_card)).Key;

    /// <summary>
    /// The event in which the copy of this page plays; empty while it is free. All copies are alike, so it is the one in the event with which the page
    /// was opened, then one that is free, then any other. The store tells of its line-ups and its cards one after the other, so an earlier answer may
    /// be from in between.
    /// </summary>
    private Guid Lineup => PlaysAsOpened ? _opened : IsOwned || IsOnItsWay ? Guid.Empty : AnyLineup;

    protected override void OnDestroyed()
    {
        _services.Store.OnOffersApplied -= OnOfferApplied;
        base.OnDestroyed();
    }

    /// <summary>The text that says why the card can't be changed here.</summary>
    private Column MakeLocked() => new()
    {
        Place = Place.TopCentre(StepsTop, ContentWidth),
        Gap = 40,
        Across = Align.Centre,
        Children = IsFreeAgent
            ?
            [
                new LocalizedText(Texts.Generic_CardRarity_Long_FreeAgent, TextStyle.Lead),
                new LocalizedText(Texts.Card_FreeAgent_Description, TextStyle.Body, Palette.TextDiamond3) { Align = Align.Centre, MaxLines = 2 },
            ]
            :
            [
                new Icon(MaterialIconKind.Lock, Palette.Default_5, LockSize),
                new LocalizedText(Texts.CardDetail_Locked, TextStyle.Lead),
                new LocalizedText(Texts.Card_Locked_Description, TextStyle.Body, Palette.TextDiamond3),
            ],
    };

    private void Show()
    {
        if (_isCelebrating)
            return;
        Guid lineup = Lineup;
        bool isLocked = lineup != Guid.Empty;
        ZarnEvent? contest = _services.Events.GetEventFromId(lineup) ?? _event;
        _face.Face = (contest?.GetFace(_card) ?? _card.GetFace()) with { Locked = isLocked };
        _crafting.Active = !isLocked && (_canRecycle || _canLevelUp);
        _locked.Active = isLocked || (IsFreeAgent && !_crafting.Active);
        if (!_crafting.Active)
            return;
        PlayerCurrencies held = _services.Store.PlayerCurrencies.Value;
        DustInfo? dust = _services.GetDust(_card);
        Cards.LevelUp? step = Cards.LevelUp.Of(_card, _services);
        _steps.Show(_card, step?.Next);
        _gained.Show((int)(dust?.DustValue ?? 0), (int)(dust?.SoftValue ?? 0));
        _gained.Active = _recycle.Active = _canRecycle && dust is not null;
        IReadOnlySet<Guid> onTheirWay = _services.Store.OnTheirWay.Value;
        bool isGoing = onTheirWay.Contains(_card.DustId);
        _recycle.Interactable = IsOwned && !isGoing;
        _recycle.Text = isGoing ? Texts.OnItsWay : Texts.Recycle_Title;
        _paid.Active = _levelUp.Active = _canLevelUp && step is not null;
        if (step is null)
            return;
        _paid.Show(step, held);
        isGoing = onTheirWay.Contains(step.Offer.Id);
        _levelUp.Interactable = IsOwned && !isGoing && step.CanBePaid(held);
        _levelUp.Text = isGoing ? Texts.OnItsWay : Texts.Card_LevelUp;
    }

    private void LevelUp()
    {
        if (Cards.LevelUp.Of(_card, _services) is { } step)
            Ask(new CardLevelUpConfirmation(_card, step, _services));
    }

    /// <summary>Shows the next level when the league has given it, which may be long after the player has asked for it on an earlier page.</summary>
    private void OnOfferApplied(Guid offer)
    {
        // A copy in a line-up stays as it is when another one rises.
        if (offer != _card.LevelUpId || PlaysAsOpened || Cards.LevelUp.Of(_card, _services)?.Next is not { } next)
            return;
        Risen(next);
        if (!ActiveInTree)
        {
            _card = next;
            return;
        }
        _isCelebrating = true;
        Children.Add(new LevelUpCelebration(next, _face, [_status, _crafting], () =>
        {
            (_card, _isCelebrating) = (next, false);
            Show();
        }));
    }

    private void Recycle() => Ask(new CardRecyclingConfirmation(_services, () => IsOwned ? [_card] : []) { Recycled = Recycled, BalanceOf = BalanceOf, Large = _face });

    private void Ask(GenericModalPopup question)
    {
        _question = question;
        question.Open(this);
    }
}
