using System.Numerics;
using Zarn.Engine;
using Zarn.Gallery;
using Zarn.Store;
using Zarn.UI;
using Zarn.UI.Fields;

namespace Zarn.Shop.Collection;

internal sealed class CollectionPictures : IPictures
{
    private static readonly Vector2 _wide = new(1440, 1920);

    public IEnumerable<Picture> All =>
    [
        new("shop-collection", static () => Menu(new CollectionExample())) { AlsoLight = true, Then = OpenRarities },
        new("shop-collection-wide", static () => Menu(new CollectionExample(slots: 15))) { Size = _wide, Then = OpenRarities },
        new("shop-collection-teams", static () => Menu(new CollectionExample(slots: 100))) { Then = (_, menu) => Group(menu, GroupBy.Team) },
        new("shop-filter", static () => Menu(new CollectionExample(slots: 100))) { AlsoLight = true, Then = (_, menu) => { Group(menu, GroupBy.Team); menu.Find<PlayerStore>()!.OpenFilter(); } },
        new("shop-search", static () => Menu(new CollectionExample())) { AlsoLight = true, Then = static (_, menu) => Search(menu, "an") },
        new("shop-search-nothing", static () => Menu(new CollectionExample())) { Then = static (_, menu) => Search(menu, "xyz") },
        new("shop-search-wrong", static () => Menu(new CollectionExample())) { Then = static (_, menu) => Search(menu, "an漢") },
        new("shop-collection-none", static () => Menu(new CollectionExample(isEmpty: true))) { AlsoLight = true },
    ];

    private static MainMenu Menu(CollectionExample example)
    {
        MainMenu menu = new(new CurrencyDisplay(example.Purse), new Dictionary<MainMenuSubMenus, Func<Element>> { [MainMenuSubMenus.Collection] = () => new PlayerStore(example.Services) });
        menu.Receive(MainMenuSubMenus.Collection);
        return menu;
    }

    private static void OpenRarities(Stage stage, Element menu) => menu.Find<RarityFiltersManager>()!.SetFiltersMenuOpen(true);

    private static void Group(Element menu, GroupBy by) => menu.Find<PlayerStore>()!.Group(by);

    private static void Search(Element menu, string text)
    {
        menu.Find<PlayerStore>()!.OpenSearch();
        menu.Find<TextField>()!.Text = text;
    }
}
