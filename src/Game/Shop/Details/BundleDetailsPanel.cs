/*
 * Builds the sheet of a bundle from a BundleContents that is read once and shared by the picture
 * and the description. Both are made by static methods, because the base constructor needs them
 * before this object exists. The description runs from heading to game, money and counted rows,
 * and each pack row leads on to a sheet of its own. The base class adds the price buttons if the
 * offer is for sale.
 */
using Zarn.Online.Parameters;
using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.UI.Football;
using Zarn.UI.Stadium;

namespace Zarn.Shop.Details;

/// <summary>The sheet of a bundle or a box, with all contents and prices. The packs in it open their own sheets.</summary>
internal sealed class BundleDetailsPanel : OfferDetailsPanel
{
    private const float BundleWidth = 840, BundleTop = 128, BoxWidth = 460, BoxTop = 152, RowHeight = 104, MoneyGap = 24, AboveMoney = 60, AboveRows = 48;

    public BundleDetailsPanel(ShopServices shop, ShopOffers item) : this(shop, item, BundleContents.Of(item.Offer, shop.Store)) { }

    private BundleDetailsPanel(ShopServices shop, ShopOffers item, BundleContents contents)
        : base(shop, item, Picture(item, contents), [.. Describe(shop, item, contents)]) => LowestTop = BalanceHeader.BarHeight;

    /// <summary>
    /// A box with a drawing of its own takes precedence: it is shown 460 wide on a shelf in its
    /// home look. Otherwise the picture is drawn from the contents, 840 wide, on a shelf without a
    /// look.
    /// </summary>
    private static LitShelf Picture(ShopOffers item, BundleContents contents) => BoxDrawings.Find(item.Offer, contents) is { } box
        ? new LitShelf(box.Home, 2, new Art(box, BoxWidth) { Place = Place.TopCentre(BoxTop, BoxWidth) })
        : new LitShelf(null, 2, new Art(contents.Draw(isLarge: true), BundleWidth) { Place = Place.TopCentre(BundleTop, BundleWidth) });

    private static IEnumerable<Element> Describe(ShopServices shop, ShopOffers item, BundleContents contents)
    {
        bool isSpecial = item.Offer.IsEventBundle && shop.Switches.GetFeatureSwitch(FeatureSwitch.SpecialEventBundleBanner);
        yield return new SectionHeader(contents.GetName(item), isSpecial ? new Tag(Texts.Shop_SpecialBanner, TagKind.Lit) : null, TextStyle.Title);
        // The line appears only if the game has exactly two entries. They come with the away team
        // first and are swapped for the title.
        if (item.Game is [var away, var home])
            yield return new Row { Padding = new Insets(ListRow.SideMargin, MoneyGap, ListRow.SideMargin, 0), Children = [new LocalizedText(GameTitles.Get([home, away]), TextStyle.Body, Palette.TextDiamond2)] };
        if (contents.Money.Count > 0)
            yield return MakeMoney(contents.Money);
        // Vouchers are no packs, so their row is added after the pack rows and opens nothing.
        List<ListRow> rows = [.. contents.Packs.Select(pack => MakePack(shop, pack))];
        if (contents.Vouchers > 0)
            rows.Add(CountedRows.MakeRow(contents.Vouchers, Texts.Voucher_First_Draft_Pick_2025));
        yield return new CountedRows(RowHeight, rows) { Padding = new Insets(0, AboveRows, 0, 0) };
    }

    private static ListRow MakePack(ShopServices shop, BundlePack pack)
    {
        ListRow row = CountedRows.MakeRow(pack.Quantity, pack.Offer.GetPackName());
        row.LeadsOn = true;
        // The row is passed along because OfferDetails looks for the sheet above it. That is this
        // sheet, so the pack's sheet is opened from here and not from the shop page.
        row.Pressed += () => OfferDetails.Open(shop, new ShopOffers(pack.Offer), row);
        return row;
    }

    /// <summary>A row of amounts, separated by lines.</summary>
    private static Row MakeMoney(IReadOnlyList<(CurrencyType Currency, int Quantity)> money)
    {
        Row row = new() { Padding = new Insets(ListRow.SideMargin, AboveMoney, ListRow.SideMargin, 0), Gap = 40 };
        foreach ((CurrencyType currency, int quantity) in money)
        {
            // A line goes before each amount except the first, so three amounts give five children
            // and no line at either end.
            if (row.Children.Count > 0)
                row.Children.Add(new Box(Palette.Default_3) { Width = 3, Height = 48 });
            CurrencyUiData look = CurrencyTypeMap.Currencies[currency];
            row.Children.Add(new Row { Gap = 16, Children = [new Icon(look.TypeIcon, look.Color, 48), new LocalizedText(NumberLocalizationHelper.FormatNumber(quantity), TextStyle.Title)] });
        }
        return row;
    }
}
