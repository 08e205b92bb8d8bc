using Zarn.Engine.Motion;

namespace Zarn.Shop.Panels;

/// <summary>A grid of tiles with three columns, or four in a wide window. The tiles appear one after the other.</summary>
internal sealed class TileGrid : Grid
{
    private const int UsualColumns = 3, WideColumns = 4;
    private const float Wide = 1280, Distance = 24, BetweenColumns = 0.2f;

    public TileGrid(params IEnumerable<Element> tiles)
    {
        Padding = new Insets(ListRow.SideMargin, 0);
        Gap = Distance;
        Columns = UsualColumns;
        Children = [.. tiles];
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        foreach (Element tile in Children)
            tile.FadeTo(1, Motions.Panel).From(0).Delay(BetweenColumns * (tile.Index % Columns));
    }

    protected override void OnResized()
    {
        base.OnResized();
        Columns = Width < Wide ? UsualColumns : WideColumns;
    }
}
