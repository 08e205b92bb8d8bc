using System.Numerics;
using Material.Icons;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Overlays;

namespace Zarn.EventScreens.Registration;

/// <summary>Shows the order of a list, and opens a menu of other orders. Each can be combined with grouping by team.</summary>
internal sealed class SortButton : ButtonBase
{
    private static readonly OrderBy[] _orders =
        [OrderBy.ProjectedPts, OrderBy.SalaryDescending, OrderBy.SalaryAscending, OrderBy.Alphabetically, OrderBy.DescendingAlphabetically];

    private readonly Action<OrderBy> _chosen;
    private readonly Action<bool> _grouped;
    private readonly LocalizedText _text = new(TextStyle.Small, Palette.TextDiamond3);
    private readonly Row _row;
    private OrderBy _order;
    private bool _isByTeam;

    /// <param name="order">The present order.</param>
    /// <param name="chosen">Called with the order that the player chooses.</param>
    /// <param name="grouped">Called with whether to group by team.</param>
    public SortButton(OrderBy order, Action<OrderBy> chosen, Action<bool> grouped)
    {
        (_order, _chosen, _grouped) = (order, chosen, grouped);
        _text.TextData = NameOf(order);
        _row = new Row { Place = Place.Fill(), Gap = 8, Children = [_text, new Icon(MaterialIconKind.MenuDown, Palette.TextDiamond3, 40)] };
        Children = [_row];
        Press = OpenMenu;
    }

    /// <summary>Chooses an order as the player would.</summary>
    public void Choose(OrderBy order)
    {
        _order = order;
        _text.TextData = NameOf(order);
        _chosen(order);
    }

    protected override Vector2 MeasureContent(float width) => _row.Measure(width);

    protected override Outline Outline => new(new Area(-16, 0, Width + 16, Height), 16);

    private static TextData NameOf(OrderBy order) => order switch
    {
        OrderBy.SalaryDescending => Texts.Registration_SalaryHighest,
        OrderBy.SalaryAscending => Texts.Registration_SalaryLowest,
        OrderBy.Alphabetically => Texts.Collection_AToZ,
        OrderBy.DescendingAlphabetically => Texts.Collection_ZToA,
        _ => Texts.Registration_ProjectedPoints,
    };

    private void OpenMenu()
    {
        FloatingMenu menu = new();
        foreach (OrderBy order in _orders)
            menu.AddAction(NameOf(order), () => Choose(order), ticked: order == _order);
        menu.AddAction(Texts.Registration_ByTeam, () => _grouped(_isByTeam = !_isByTeam), ticked: _isByTeam);
        menu.Open(this);
    }
}
