/*
 * Supplies the gallery with example scenes of the collection, the recycling page and the event
 * cards, as still pictures and as short strips. Each entry holds a function that builds its scene
 * from a new CollectionExample, and often a step that brings it into the wanted state afterwards.
 * The helpers at the end build the scenes or operate them by the same methods and clicks that the
 * pages react to.
 */
using System.Numerics;
using Zarn.Gallery;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.UI.Cards;
using Zarn.UI.Fields;

namespace Zarn.Shop.Collection;

internal sealed class CollectionPictures : IPictures
{
    private static readonly Vector2 _wide = new(1440, 1920);

    /// <summary>
    /// Each scene has its own example data, so cards chosen or filters set in one picture don't
    /// show up in another.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        new("shop-collection", static () => Menu(new CollectionExample())) { AlsoLight = true },
        new("shop-collection-wide", static () => Menu(new CollectionExample(slots: 15))) { Size = _wide },
        new("shop-collection-teams", static () => Menu(new CollectionExample(slots: 100))) { Then = (_, menu) => Group(menu, GroupBy.Team) },
        new("shop-filter", static () => Menu(new CollectionExample(slots: 100))) { AlsoLight = true, Then = (_, menu) => { Group(menu, GroupBy.Team); menu.Find<PlayerStore>()!.OpenFilter(); } },
        new("shop-search", static () => Menu(new CollectionExample())) { AlsoLight = true, Then = static (_, menu) => Search(menu, "an") },
        new("shop-search-nothing", static () => Menu(new CollectionExample())) { Then = static (_, menu) => Search(menu, "xyz") },
        new("shop-search-wrong", static () => Menu(new CollectionExample())) { Then = static (_, menu) => Search(menu, "an漢") },
        new("shop-recycle", static () => RecyclePage()) { AlsoLight = true, Then = static (_, page) => Choose(page, 7) },
        new("shop-recycle-wide", static () => RecyclePage()) { Size = _wide, Then = static (_, page) => Choose(page, 3) },
        new("shop-recycle-nothing", static () => RecyclePage()),
        new("shop-recycle-locked", static () => RecyclePage(isEmpty: true)),
        new("shop-recycle-confirm", static () => RecyclePage())
        {
            AlsoLight = true,
            Then = static (_, page) =>
            {
                // Cards are chosen first, so that the confirmation opens with seven of them. The
                // button is found by its position as the last Button in the page, so another one
                // placed after it would be clicked instead.
                Choose(page, 7);
                page.FindAll<Button>().Last().Click();
            },
        },
        new("shop-event-cards", static () => EventCards()),
        new("shop-collection-unknown", static () =>
        {
            CollectionExample example = new(isEmpty: true);
            // Set before the menu is built, so that the page opens in this state. It sets this
            // picture apart from shop-collection-none, which has the same empty collection.
            example.Purse.InventoryReceived = false;
            return Menu(example);
        }),
        new("shop-collection-none", static () => Menu(new CollectionExample(isEmpty: true))) { AlsoLight = true },
    ];

    public IEnumerable<Strip> Strips =>
    [
        new("shop-recycle-chosen", static () => RecyclePage(), static (hand, page) => hand.Press(page.FindAll<RecyclableCard>().First().Find<CardButton>()!)) { Seconds = 0.7f },
        new("shop-recycle-kept", static () => RecyclePage(), static (hand, page) => hand.Press(page.FindAll<RecyclableCard>().ElementAt(1).Find<CardButton>()!))
        {
            // This press puts the copy into the bin, so that the strip's own press finds it held
            // and Toggle takes it out again. Both presses must therefore aim at the same index.
            Before = static (hand, page) =>
            {
                hand.Press(page.FindAll<RecyclableCard>().ElementAt(1).Find<CardButton>()!);
                hand.Wait(0.8f);
            },
        },
    ];

    private static MainMenu Menu(CollectionExample example)
    {
        MainMenu menu = new(new CurrencyDisplay(example.Purse, new Signposts())) { Panels = { [MainMenuSubMenus.Collection] = () => new PlayerStore(example.Services) } };
        // Comes after Panels is filled, since the page is made by the function stored there. Group
        // and Search rely on finding a PlayerStore in the menu.
        menu.Receive(MainMenuSubMenus.Collection);
        return menu;
    }

    /// <summary>
    /// The new CollectionCards only lends its filters and order, with no rarity chosen; the cards
    /// themselves come from the example's services.
    /// </summary>
    private static CardRecyclageMenu RecyclePage(bool isEmpty = false) => new(new CollectionExample(isEmpty: isEmpty).Services, new CollectionCards());

    private static InCollectionPanel EventCards()
    {
        CollectionExample example = new();
        return new InCollectionPanel(example.Event, example.Services);
    }

    private static void Choose(Element page, int cards)
    {
        // Leaves out the first card, so 7 clicks the second to the eighth, or fewer if there
        // aren't as many. ToArray ends the search before the first click, because each click
        // refreshes the rows being searched.
        foreach (CardButton card in page.FindAll<RecyclableCard>().Skip(1).Take(cards).Select(static place => place.Find<CardButton>()!).ToArray())
            card.Click();
    }

    private static void Group(Element menu, GroupBy by) => menu.Find<PlayerStore>()!.Group(by);

    private static void Search(Element menu, string text)
    {
        // The search has to be open before the text field is looked up and filled.
        menu.Find<PlayerStore>()!.OpenSearch();
        menu.Find<TextField>()!.Text = text;
    }
}
