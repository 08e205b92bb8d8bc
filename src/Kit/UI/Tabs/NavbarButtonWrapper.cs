namespace Zarn.UI.Tabs;

/// <summary>A tab with a value.</summary>
public abstract class NavbarButtonWrapper(int menuIndex) : ButtonWrapper
{
    /// <summary>The value: its index in the row, or a number of the screen's own.</summary>
    public int MenuIndex => menuIndex;

    /// <summary>Makes the tab look chosen if its value is the chosen one.</summary>
    public virtual void SetActiveState(int chosenIndex) => SetActiveState(chosenIndex == MenuIndex);
}
