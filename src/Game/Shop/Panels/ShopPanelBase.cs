using Zarn.Engine;
using Zarn.Engine.Layout;
using Zarn.Localisation;
using Zarn.UI;

namespace Zarn.Shop.Panels;

/// <summary>One page of the shop: zones below each other, made anew when the league offers something else.</summary>
internal abstract class ShopPanelBase : Element
{
    private const float Foot = 56, BetweenZones = 56, BelowTitle = 32;

    private ShopStock? _shown;

    /// <param name="shop">What there is, and how it is bought.</param>
    /// <param name="stock">What is on the shelves.</param>
    /// <param name="top">Space over the first zone; panels need less than titles.</param>
    protected ShopPanelBase(ShopServices shop, ILive<ShopStock> stock, float top = 48)
    {
        Zones = new Column { Padding = new Insets(0, top, 0, Foot), Gap = BetweenZones };
        Shop = shop;
        View = new ScrollView { Place = Place.Fill(), Content = Zones };
        Children = [View];
        Follow(stock, ShowOnce);
    }

    protected ShopServices Shop { get; }

    protected Column Zones { get; }

    protected ScrollView View { get; }

    /// <summary>Fills the empty zones.</summary>
    protected abstract void Show(ShopStock stock);

    /// <summary>A title over tiles.</summary>
    protected static Column MakeZone(TextData title, IEnumerable<Tile> tiles) => new() { Gap = BelowTitle, Children = [new SectionHeader(title), new TileGrid(tiles)] };

    /// <summary>A player who comes back finds the page as it was.</summary>
    private void ShowOnce(ShopStock stock)
    {
        if (ReferenceEquals(stock, _shown))
            return;
        _shown = stock;
        Zones.Children = null;
        Show(stock);
    }
}
