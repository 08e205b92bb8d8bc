namespace Zarn.UI.Screens;

/// <summary>A panel of the main menu that others can open at a certain place: <c>MainMenu.Instance?.Show(MainMenuSubMenus.Shop, page)</c></summary>
public interface IPagedPanel<in TPage>
{
    /// <summary>Goes there, whether the panel has just appeared or was seen already.</summary>
    void ShowPage(TPage page);
}
