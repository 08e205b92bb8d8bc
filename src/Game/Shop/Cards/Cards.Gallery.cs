/*
 * Describes example pages of the card screen as still pictures and as short strips of motion. Each
 * entry holds a function that builds its page, and some add a step that clicks or unfolds
 * something. Own puts the card into the example inventory and allows recycling and levelling up,
 * while Page shows a card without touching the inventory. Both start from a new CollectionExample
 * on each call.
 */
using Zarn.Ads;
using Zarn.Gallery;
using Zarn.Platform.Ads;
using Zarn.Shop.Collection;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;

namespace Zarn.Shop.Cards;

internal sealed class CardScreenPictures : IPictures
{
    /// <summary>
    /// Used by one picture, which builds its CardDetail directly because Page has no parameter for
    /// other services.
    /// </summary>
    private static readonly Advertiser _advertiser = new() { Enabled = [AdPlacement.PlayerNewsBanner], Tile = static () => new PretendedTile("", aspectRatio: 1) };

    /// <summary>
    /// The steps find their target by type and position, such as the last button or the first link.
    /// Adding or reordering such elements on the page can make a picture click something else.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        new("shop-card", static () => Own(CollectionExample.Thorne)) { AlsoLight = true },
        new("shop-card-wide", static () => Own(CollectionExample.Thorne)) { Size = new(1440, 1920) },
        new("shop-card-poor", static () => Own(CollectionExample.Thorne, dust: 3199)),
        new("shop-card-top", static () => Own(CollectionExample.Make(4, 5))),
        new("shop-card-locked", static () => Page(CollectionExample.Cards[1] with { IsLocked = true })),
        new("shop-card-free-agent", static () => Page(StoreExamples.Cards[^1])),
        new("shop-level-up", static () => Own(CollectionExample.Thorne)) { AlsoLight = true, Then = static (_, page) => page.FindAll<Button>().Last().Click() },
        new("shop-fantasy", static () => Page(CollectionExample.Thorne, CardDetailNavigation.Fantasy)) { AlsoLight = true },
        new("shop-fantasy-wide", static () => Page(CollectionExample.Thorne, CardDetailNavigation.Fantasy)) { Size = new(1440, 1920) },
        new("shop-fantasy-ranking", static () => Page(CollectionExample.Thorne, CardDetailNavigation.Fantasy)) { Then = static (_, page) => page.Find<Link>()!.Click() },
        new("shop-fantasy-none", static () => Page(CollectionExample.Cards[0], CardDetailNavigation.Fantasy)),
        new("shop-card-news", static () => Page(CollectionExample.Thorne, CardDetailNavigation.News)) { Then = static (_, page) => page.Find<FoldingRow>()!.Opened = true },
        new("shop-card-news-none", static () => Page(CollectionExample.Cards[0], CardDetailNavigation.News)),
        new("shop-card-news-none-ad", static () => new CardDetail(CollectionExample.Cards[0], new CollectionExample().Services with { Ads = _advertiser }, tab: CardDetailNavigation.News)),
        new("shop-card-career", static () => Page(CollectionExample.Thorne, CardDetailNavigation.Career)),
    ];

    public IEnumerable<Strip> Strips =>
    [
        new("shop-levels-up", static () => Own(CollectionExample.Make(6, 2)), static (hand, page) => hand.Press(hand.Stage.Root.FindAll<Button>().Last()))
        {
            // Opens the popup before the strip's own action and gives it 0.4 seconds. That action
            // then searches from the stage's root rather than the page, and presses the last
            // button there.
            Before = static (hand, page) =>
            {
                hand.Press(page.FindAll<Button>().Last());
                hand.Wait(0.4f);
            },
            Seconds = 2.2f,
        },
        new("shop-crumbles", static () => Own(CollectionExample.Thorne), static (hand, page) => hand.Press(hand.Stage.Root.FindAll<Button>().Last()))
        {
            // Here the page's first button opens the popup, not its last.
            Before = static (hand, page) =>
            {
                hand.Press(page.FindAll<Button>().First());
                hand.Wait(0.4f);
            },
            Seconds = 2.2f,
        },
    ];

    private static CardDetail Own(CardValue card, int? dust = null)
    {
        CollectionExample example = new();
        // DistinctBy keeps the first card with an id, so if the example already holds this one,
        // its own entry stays and the appended card is left out.
        example.Purse.Give(example.Purse.CardsInInventory.Value.Values.Append(card).DistinctBy(static one => one.Id));
        // Null leaves the example's balance as it is; a number, 0 included, replaces the dust
        // alone.
        if (dust is { } left)
            example.Purse.Give(example.Purse.PlayerCurrencies.Value with { DustQuantity = left });
        return new CardDetail(card, example.Services) { CanRecycle = true, CanLevelUp = true };
    }

    private static CardDetail Page(CardValue card, CardDetailNavigation tab = CardDetailNavigation.Card) => new(card, new CollectionExample().Services, tab: tab);
}
