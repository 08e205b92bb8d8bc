/*
 * Shows the cards that fit one event as a grid, best projection first, and opens a card's details
 * when it is pressed. A change of the inventory or of the current week runs Show, which rebuilds
 * the sorted list; the rows then read that list by index.
 */
using Material.Icons;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.EventScreens.Panels;
using Zarn.EventScreens.Registration;
using Zarn.Shop.Cards;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Cards;

namespace Zarn.Shop.Collection;

/// <summary>The player's cards that may play in an event, sorted by their expected points.</summary>
public sealed class InCollectionPanel : Page
{
    private const float Above = 16, Below = 56;

    private readonly CardServices _services;
    private readonly ZarnEvent _event;
    private readonly CardRows<OwnedCard> _rows;
    private readonly EmptyState _nothing = new(MaterialIconKind.Cards, Texts.Collection_NoCardsYet) { Active = false };
    private IReadOnlyList<CardValue> _cards = [];

    public InCollectionPanel(ZarnEvent zarnEvent, CardServices services)
    {
        (_event, _services) = (zarnEvent, services);
        // The rows look up _cards by index whenever they show a place, so they follow the field as
        // Show replaces it.
        _rows = new CardRows<OwnedCard>(() => new OwnedCard(Open), (place, index) => place.Show(_cards[index], zarnEvent.GetFace(_cards[index]), EventTexts.Points(GetPoints(_cards[index]))))
        {
            Place = Place.Fill(0, ScreenBar.BarHeight, 0, 0),
            TopPadding = Above,
            BottomPadding = Below,
        };
        Children = [_rows, new ListEnd(), _nothing, new ScreenBar(Texts.Registration_MyCards, Close) { IsOverGrid = true }];
        Follow(services.Store.CardsInInventory, _ => Show());
        Follow(services.Content.CurrentWeekInfos, _ => Show());
    }

    private void Show()
    {
        // Cards without a projection count as the lowest number and go last: 12.5, none and 3
        // become 12.5, 3, none. Equal cards keep the order of the pool. The list must be replaced
        // before the rows learn its new count.
        _cards = [.. CardPool.GetFittingCards(_event, _services.Store).OrderByDescending(card => GetPoints(card) ?? float.MinValue)];
        _rows.Change(_cards.Count);
        _nothing.Active = _cards.Count == 0;
    }

    /// <summary>
    /// Null means that there is no projection, which differs from zero points.
    /// </summary>
    private float? GetPoints(CardValue card) => _services.Content.GetProjection(_event, card)?.ProjectedPoint;

    private void Open(CardValue card) => Background.Observe(Pages.Open(new CardDetail(card, _services, _event, CardDetailNavigation.Fantasy)));
}
