using System.Numerics;
using Zarn.Engine.Input;

namespace Zarn.UI.Tabs;

/// <summary>
/// A row of tabs of which one is chosen. They are equally wide as long as their texts allow it. What they show is a
/// <see cref="PanelStrip"/>, over which swipes change them too.
/// </summary>
public class NavBar : LayoutGroup, IOneStop
{
    private List<NavbarButtonWrapper> _subMenuButtons = [];

    /// <summary>A row of these, the first one chosen.</summary>
    public NavBar(params IEnumerable<NavbarButtonWrapper> buttons)
    {
        SetupNavBarButton([.. buttons]);
        if (_subMenuButtons is [var first, ..])
            OnSwapToMenu(first.MenuIndex);
    }

    /// <summary>Whether each is as wide as its words, with equal gaps, although all could be equally wide.</summary>
    public bool IsByWords { get; init; }

    /// <summary>Raised when the player has chosen another tab, with what that stands for.</summary>
    public event Action<int>? Chosen;

    /// <summary>What the chosen tab stands for.</summary>
    public int Current { get; private set; }

    /// <summary>The tabs, from left to right.</summary>
    public IReadOnlyList<NavbarButtonWrapper> SubMenuButtons => _subMenuButtons;

    /// <summary>Marks a tab as chosen and tells nobody.</summary>
    public void OnSwapToMenu(int newSubMenuIndex)
    {
        Current = newSubMenuIndex;
        foreach (NavbarButtonWrapper button in _subMenuButtons)
            button.SetActiveState(newSubMenuIndex);
    }

    /// <summary>Chooses a tab as a press on it does.</summary>
    public void Choose(int menuIndex)
    {
        if (menuIndex == Current)
            return;
        OnSwapToMenu(menuIndex);
        Guard.Raise(Chosen, menuIndex);
    }

    /// <summary>What the next tab stands for, or with -1 the one before; nothing at the ends, and where that can't be chosen.</summary>
    public int? Next(int direction)
    {
        int next = _subMenuButtons.FindIndex(button => button.IsActive) + direction;
        return next >= 0 && next < _subMenuButtons.Count && _subMenuButtons[next].InteractableInTree ? _subMenuButtons[next].MenuIndex : null;
    }

    /// <summary>Puts other tabs into the row. None is chosen until it is told.</summary>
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

    /// <summary>Takes all tabs away.</summary>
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
            // Too much for equal parts: what is left over is shared. Too much for the row: all give way alike.
            float width = widest <= equal && !IsByWords ? equal : wanted <= space ? own + (space - wanted) / count : own * space / wanted;
            Put(tab, x, Padding.Top, width, Height - Padding.Down);
            x += width + Gap;
        }
        PlaceOthers();
    }
}
