using Zarn.UI.Tabs;

namespace Zarn.Shop.Panels;

/// <summary>A zone of the shop with chips, which shows the packs for the chosen chip.</summary>
internal sealed class ChosenPacks<T> : Column
{
    private const float BelowTitle = 32, BelowChips = 24;

    private readonly T[] _options;
    private readonly FilterChips _chips;
    private readonly Element _packs = new() { Place = Place.Top() };
    private readonly Func<T, IEnumerable<Tile>> _make;

    /// <param name="title">The title of the zone.</param>
    /// <param name="options">The options, such as teams.</param>
    /// <param name="chips">A chip for each option, in the same order.</param>
    /// <param name="row">The chips, or the element in which they scroll.</param>
    /// <param name="make">Makes the tiles for an option.</param>
    public ChosenPacks(TextData title, T[] options, FilterChips chips, Element row, Func<T, IEnumerable<Tile>> make)
    {
        (_options, _chips, _make) = (options, chips, make);
        chips.Chosen += Show;
        Gap = BelowChips;
        Children = [new SectionHeader(title) { Padding = new Insets(ListRow.SideMargin, 0, ListRow.SideMargin, BelowTitle - BelowChips) }, row, _packs];
    }

    /// <summary>The chosen option.</summary>
    public T Chosen => _options[_chips.Current];

    /// <summary>Chooses an option; if it isn't offered, the first one.</summary>
    public void Choose(T option)
    {
        int index = Math.Max(0, Array.IndexOf(_options, option));
        _chips.OnSwapToMenu(index);
        Show(index);
        CentreChosen();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        CentreChosen();
    }

    /// <summary>Scrolls to the chosen chip. If the page is still hidden, this happens when it becomes visible.</summary>
    private void CentreChosen()
    {
        if (ActiveInTree && _chips.FindAbove<ScrollView>() is { Sideways: true } row)
            After(TimeSpan.Zero, () => row.Offset = row.OffsetThatCentres(_chips.SubMenuButtons[_chips.Current]));
    }

    private void Show(int index) => _packs.Children = [new TileGrid(_make(_options[index])) { Place = Place.Top() }];
}
