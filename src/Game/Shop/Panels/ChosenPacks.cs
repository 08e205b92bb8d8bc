using Zarn.UI.Tabs;

namespace Zarn.Shop.Panels;

/// <summary>A zone with chips, and the packs for the one that is chosen.</summary>
internal sealed class ChosenPacks<T> : Column
{
    private const float BelowTitle = 32, BelowChips = 24;

    private readonly T[] _options;
    private readonly FilterChips _chips;
    private readonly Element _packs = new() { Place = Place.Top() };
    private readonly Func<T, IEnumerable<Tile>> _make;

    /// <param name="title">Over the zone.</param>
    /// <param name="options">What there are packs for.</param>
    /// <param name="chips">One for each, in the same order.</param>
    /// <param name="row">The chips, or what they scroll in.</param>
    /// <param name="make">Makes the tiles of one.</param>
    public ChosenPacks(TextData title, T[] options, FilterChips chips, Element row, Func<T, IEnumerable<Tile>> make)
    {
        (_options, _chips, _make) = (options, chips, make);
        chips.Chosen += Show;
        Gap = BelowChips;
        Children = [new SectionHeader(title) { Padding = new Insets(ListRow.SideMargin, 0, ListRow.SideMargin, BelowTitle - BelowChips) }, row, _packs];
    }

    /// <summary>What the packs are for.</summary>
    public T Chosen => _options[_chips.Current];

    /// <summary>Shows the packs for something; where there are none, those for the first.</summary>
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

    /// <summary>Something may be chosen while the page is still hidden; the chips scroll once they are seen.</summary>
    private void CentreChosen()
    {
        if (ActiveInTree && _chips.FindAbove<ScrollView>() is { Sideways: true } row)
            After(TimeSpan.Zero, () => row.Offset = row.OffsetThatCentres(_chips.SubMenuButtons[_chips.Current]));
    }

    private void Show(int index) => _packs.Children = [new TileGrid(_make(_options[index])) { Place = Place.Top() }];
}
