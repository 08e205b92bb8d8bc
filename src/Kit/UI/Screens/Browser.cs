using Zarn.UI.Overlays;

namespace Zarn.UI.Screens;

/// <summary>Opens pages in the system's browser. If there is none, the player gets to read the address.</summary>
public static class Browser
{
    /// <summary>Opens a web address. Other kinds are refused, because some addresses come from the network.</summary>
    public static void Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? page) || (page.Scheme != Uri.UriSchemeHttps && page.Scheme != Uri.UriSchemeHttp))
            Logger.WarningLocal(LogCategory.Core, "No page of the web: {0}", address);
        else if (Stage.Current.Window.Open(page))
            Stage.Current.Input.LeaveWindow();
        else
            new GenericModalPopup(Texts.Browser_OpenYourself, TextData.Literal(address)).AddConfirmAction(Texts.Popup_Ok).Open();
    }
}
