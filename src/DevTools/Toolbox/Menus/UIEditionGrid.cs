using System.Numerics;

namespace Zarn.DevTools.Toolbox.Menus;

/// <summary>
/// Pages that lie over each other, each as large as this element. For working on them, the grid can be switched on, which shows them
/// side by side.
/// </summary>
public sealed class UIEditionGrid : Grid
{
    private static readonly Place _whole = Place.Fill() with { Pivot = new(0.5f) };

    /// <param name="columns">The number of pages in a row while the grid is on.</param>
    public UIEditionGrid(int columns) => (Columns, Align) = (columns, Align.Centre);

    /// <summary>Whether the pages are shown side by side.</summary>
    public bool IsOn { get; private set; }

    public void TurnOn()
    {
        if (!IsOn)
            ToggleGridLayout();
    }

    public void TurnOff()
    {
        if (IsOn)
            ToggleGridLayout();
    }

    public void ToggleGridLayout()
    {
        IsOn = !IsOn;
        if (!IsOn)
            ResetChildren();
        InvalidateLayout();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!IsOn)
            ResetChildren();
    }

    protected override Vector2 MeasureContent(float width)
    {
        if (IsOn)
            return base.MeasureContent(width);
        float highest = 0;
        foreach (Element page in TakingPart)
            highest = Math.Max(highest, page.Measure(width).Y);
        return new(width, highest);
    }

    protected override void Arrange()
    {
        if (IsOn)
        {
            base.Arrange();
            return;
        }
        foreach (Element page in TakingPart)
            Put(page, 0, 0, Width, Height);
        PlaceOthers();
    }

    /// <summary>Resets the pages' positions, because they are added to the places that the grid gives.</summary>
    private void ResetChildren()
    {
        foreach (Element page in Children)
            page.Place = _whole;
    }
}
