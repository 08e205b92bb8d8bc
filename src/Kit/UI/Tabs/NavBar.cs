using System.Numerics;
using Zarn.Engine.Input;

namespace Zarn.UI.Tabs;

/// <summary>
/// A row of tabs of which one is chosen. They have equal widths if their texts allow it. Use a <see cref="PanelStrip"/> for their contents; the
/// player can then also swipe from tab to tab.
/// </summary>
public class NavBar : LayoutGroup, IOneStop
{
    private List<NavbarButtonWrapper> _subMenuButtons = [];

    /// <summary>The first tab is chosen at first.</summary>
    public NavBar(params IEnumerable<NavbarButtonWrapper> buttons)
    {
        SetupNavBarButton([.. buttons]);
        if (_subMenuButtons is [var first, ..])
            OnSwapToMenu(first.MenuIndex);
    }

    /// <summary>Whether the tabs are as wide as their texts, with equal gaps, even if all could have the same width.</summary>
    public bool IsByWords { get; init; }

    /// <summary>Raised with the value of the tab when the player has chosen another one.</summary>
    public event Action<int>? Chosen;

    /// <summary>The value of the chosen tab.</summary>
    public int Current { get; private set; }

    /// <summary>The tabs, from left to right.</summary>
    public IReadOnlyList<NavbarButtonWrapper> SubMenuButtons => _subMenuButtons;

    /// <summary>Marks a tab as chosen, without raising the event.</summary>
    public void OnSwapToMenu(int newSubMenuIndex)
    {
        Current = newSubMenuIndex;
        foreach (NavbarButtonWrapper button in _subMenuButtons)
            button.SetActiveState(newSubMenuIndex);
    }

    /// <summary>Chooses a tab, as a press on it does.</summary>
    public void Choose(int menuIndex)
    {
        if (menuIndex == Current)
            return;
        OnSwapToMenu(menuIndex);
        Guard.Raise(Chosen, menuIndex);
    }

    /// <summary>The value of the next tab, or with -1 of the one before; null at the ends, or if that tab is disabled.</summary>
    public int? Next(int direction)
    {
        int next = _subMenuButtons.FindIndex(button => button.IsActive) + direction;
        return next >= 0 && next < _subMenuButtons.Count && _subMenuButtons[next].InteractableInTree ? _subMenuButtons[next].MenuIndex : null;
    }

    /// <summary>Replaces the tabs. None of the new ones is marked as chosen.</summary>
    public void SetupNavBarButton(List<NavbarButtonWrapper> subMenu)
    {
        ClearNavBar();
        _subMenuButtons = subMenu;
        foreach (NavbarButtonWrapper button in subMenu)
        {
            button.Pressed += () => Choose(button.MenuIndex);
            Children.Add(button);
        }
    }

    public void ClearNavBar()
    {
        foreach (NavbarButtonWrapper button in _subMenuButtons)
            button.Destroy();
        _subMenuButtons = [];
    }

    protected override Vector2 MeasureContent(float width)
    {
        Vector2 size = new(Padding.Across, 0);
        int count = 0;
        foreach (Element tab in TakingPart)
        {
            Vector2 wanted = tab.Measure(width);
            size = new(size.X + wanted.X + (count++ > 0 ? Gap : 0), Math.Max(size.Y, wanted.Y));
        }
        return size + new Vector2(0, Padding.Down);
    }

    protected override void Arrange()
    {
        float wanted = 0, widest = 0;
        int count = 0;
        foreach (Element tab in TakingPart)
        {
            float width = tab.Measure(float.PositiveInfinity).X;
            wanted += width;
            widest = Math.Max(widest, width);
            count++;
        }
        if (count == 0)
            return;
        float space = Width - Padding.Across - Gap * (count - 1), equal = space / count;
        float x = Padding.Left;
        foreach (Element tab in TakingPart)
        {
            float own = tab.Measure(float.PositiveInfinity).X;
            // If the texts don't fit into equal widths, each gets the same extra room. If they don't fit into the row, all shrink by the same factor.
            float width = widest <= equal && !IsByWords ? equal : wanted <= space ? own + (space - wanted) / count : own * space / wanted;
            Put(tab, x, Padding.Top, width, Height - Padding.Down);
            x += width + Gap;
        }
        PlaceOthers();
    }
}
