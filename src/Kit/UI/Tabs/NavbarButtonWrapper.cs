namespace Zarn.UI.Tabs;

/// <summary>A tab, which knows what it stands for.</summary>
public abstract class NavbarButtonWrapper(int menuIndex) : ButtonWrapper
{
    /// <summary>What it stands for: its place in the row, or a number of the screen's own.</summary>
    public int MenuIndex => menuIndex;

    /// <summary>Tells it which tab is chosen.</summary>
    public virtual void SetActiveState(int chosenIndex) => SetActiveState(chosenIndex == MenuIndex);
}
