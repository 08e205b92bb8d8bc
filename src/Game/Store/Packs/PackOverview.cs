using Material.Icons;
using Zarn.Engine.Input;
using Zarn.Store.Cards;
using Zarn.UI.Cards;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;
using Zarn.UI.Stadium;

namespace Zarn.Store.Packs;

/// <summary>
/// Shows the cards of a pack side by side, with buttons to other pages. Recycled cards disappear; after the last one the screen closes.
/// </summary>
internal sealed class PackOverview : Element
{
    private const float Foot = 200, FootWithNotice = 272, BadgeHeight = 48;
    private const float RevealFrom = 0.03f, BetweenTwo = 0.04f;

    private readonly PackServices _services;
    private readonly PackOpeningContext _context;
    private readonly Action _close;
    private readonly List<CardValue> _cards;
    private readonly CardRows<NewCard> _rows;
    private readonly Element _exits;
    private IReadOnlyDictionary<Guid, CardValue> _owned;
    private (int Cards, int TooMany, bool HasMore)? _said;

    /// <param name="services">What the overview needs of the rest of the game.</param>
    /// <param name="cards">A card for each copy, in the order in which they appeared.</param>
    /// <param name="context">Why the pack was opened.</param>
    /// <param name="close">Leaves the screen.</param>
    public PackOverview(PackServices services, IEnumerable<CardValue> cards, PackOpeningContext context, Action close)
    {
        (_services, _context, _close) = (services, context, close);
        _cards = [.. cards];
        _owned = services.Store.CardsInInventory.Value;
        _rows = new CardRows<NewCard>(() => new NewCard(Look), (place, index) => place.Value = _cards[index]) { FillsScene = true, Cards = _cards.Count };
        Place = Place.Fill();
        _exits = new Exits(_rows) { Place = Place.Fill() };
        Children = [new WideNight { Children = { _rows, _exits } }];
        // Escape closes the overview as the cross does.
        Add(new BackAction(Close));
        Add(new FocusScope { Asks = true });
        Follow(services.Store.CardsInInventory, Compare);
        Follow(services.Store.PlayerCurrencies, _ => ShowExits());
    }

    private bool HasMore => _services.Rewards.HasAnotherPackReward;

    protected override void OnStarted()
    {
        base.OnStarted();
        this.PlaySfx(Sfx.CardsLaid);
        Stage.Current.LayOut();
        Card[] seen = [.. _rows.FindAll<Card>()];
        foreach ((int index, Card card) in seen.Reverse().Index())
            card.Appear(RevealFrom + BetweenTwo * index);
    }

    /// <summary>Shows a card in large; if that isn't possible here, turns it over.</summary>
    private void Look(NewCard card)
    {
        if (_services.OpenCard is { } open && _context != PackOpeningContext.Ftue)
            open(card.Value!);
        else
            card.Card.Turn();
    }

    /// <summary>Removes the copies that the player has lost since the last call, as by recycling.</summary>
    private void Compare(IReadOnlyDictionary<Guid, CardValue> owned)
    {
        int before = _cards.Count;
        foreach (CardValue card in _cards.DistinctBy(static card => card.Id).ToArray())
        {
            int lost = CopiesIn(_owned, card) - CopiesIn(owned, card);
            while (lost-- > 0 && _cards.Remove(card)) { }
        }
        _owned = owned;
        if (_cards.Count < before)
        {
            _rows.Change(_cards.Count);
            // The dust and coins for the cards arrive with the same answer, but are queued only after this event.
            MainThread.Post(() => Forget(ShowGains()));
        }
        ShowExits();
    }

    private static int CopiesIn(IReadOnlyDictionary<Guid, CardValue> cards, CardValue card) => cards.GetValueOrDefault(card.Id)?.Quantity ?? 0;

    private async Task ShowGains()
    {
        await _services.Rewards.ForceDisplayCurrencyRewards();
        if (_cards.Count == 0 && Exists)
            Close();
    }

    private void ShowExits()
    {
        bool isFtue = _context == PackOpeningContext.Ftue;
        int tooMany = _services.IsRosterLimited() ? _services.Store.CardCount - _services.Store.PlayerCurrencies.Value.CollectionCardSlotQuantity : 0;
        // Rebuilding the buttons without need could take one away while it is pressed.
        if (_said == (_cards.Count, tooMany, HasMore))
            return;
        _said = (_cards.Count, tooMany, HasMore);
        List<(TextData Text, Action Press)> ways = [];
        if (HasMore)
            ways.Add((Texts.Pack_OpenNext, _close));
        else if (isFtue)
            ways.Add((Texts.Button_Close, Close));
        else
        {
            if (_context != PackOpeningContext.Claim)
                ways.Add((Texts.Button_ToTheCollection, _services.Ways.GoToCollection));
            ways.Insert(tooMany > 0 ? 0 : ways.Count, (Texts.Button_ToTheEvents, _services.Ways.GoToEvents));
        }
        ScreenBar bar = new(Texts.Pack_NewCards(_cards.Count), HasMore || isFtue ? null : Close, MaterialIconKind.Close) { Right = [CountRarities()], IsOverGrid = true };
        FootButtons foot = new([.. ways.Select((way, index) => new Button(way.Text, index == ways.Count - 1 ? ButtonKind.Primary : ButtonKind.Secondary, ButtonSize.Main) { Press = way.Press })])
        {
            Notice = tooMany > 0 ? Texts.Pack_TooManyCards(tooMany) : default,
        };
        _exits.Children = [bar, foot];
        _rows.Place = Place.Fill(0, ScreenBar.BarHeight, 0, tooMany > 0 ? FootWithNotice : Foot);
    }

    private Row CountRarities() => new()
    {
        Padding = new Insets(0, 0, ListRow.SideMargin - ScreenBar.RightMargin, 0),
        Gap = 24,
        Children = [.. _cards.GroupBy(static card => card.CardType).OrderBy(static cards => cards.Key).Select(static cards => new Row
        {
            Gap = 12,
            Children = [new RarityBadge(CardRarityTypeMap.Rarities[cards.Key].Kind, BadgeHeight), new LocalizedText(TextData.Value(cards.Count()), TextStyle.Number)],
        })],
    };

    /// <summary>Leaves the screen, as the player goes on with what they did before.</summary>
    private void Close()
    {
        bool isLast = !HasMore;
        _close();
        if (isLast)
            _services.CheckIfOverflow?.Invoke();
    }

    /// <summary>The bar and the buttons. The bar is as wide as the cards: its title starts at the first card, its counts end at the last.</summary>
    private sealed class Exits(CardRows<NewCard> cards) : Element
    {
        protected override void Arrange()
        {
            base.Arrange();
            if (Children is not [ScreenBar bar, ..] || !new Columns(Width).AreTwo)
                return;
            (float left, float right) = cards.Edges;
            Put(bar, left - bar.TitleAt, 0, right + ListRow.SideMargin - left + bar.TitleAt, ScreenBar.BarHeight);
        }
    }

    private sealed class NewCard : CardButton
    {
        public NewCard(Action<NewCard> look) : base(new Card()) => Press = () => look(this);

        public CardValue? Value
        {
            get;
            set
            {
                field = value;
                Card.Face = value?.GetFace();
            }
        }
    }
}
