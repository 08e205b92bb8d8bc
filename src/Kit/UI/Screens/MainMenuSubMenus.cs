namespace Zarn.UI.Screens;

/// <summary>The tabs of the main menu, from left to right. Analytics uses these names.</summary>
public enum MainMenuSubMenus
{
    Shop = 0,
    Collection = 1,
    Events = 2,
    Community = 3,
    News = 4,
}
