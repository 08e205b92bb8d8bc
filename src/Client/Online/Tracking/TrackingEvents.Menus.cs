/*
 * Reports visited screens, clicks and changed settings. Most methods hand over to Send at once,
 * while SendOptionClick queues its signal until sign-in. Only the sub-menu signal depends on an
 * earlier call, through _previousPage.
 */
namespace Zarn.Online.Tracking;

// Signals about the screens that the player visits.
public static partial class TrackingEvents
{
    /// <summary>
    /// Only sub-menus are stored: opening Cards and then Store sends "" first and "Cards" second.
    /// </summary>
    private static string _previousPage = "";

    public static void SendMenuOpenedEvent(string menuName) => Send("OnMenuChanged", ("menuName", menuName));

    public static void SendSubMenuOpenedEvent(string menuName, string subMenuName)
    {
        if (!IsReady)
            return;
        Send("OnSubmenu", ("menu", menuName), ("subMenu", subMenuName), ("previousPage", _previousPage));
        // Must follow Send, or the signal would name the new page as the previous one.
        _previousPage = subMenuName;
    }

    public static void SendReturnToMainMenu(string previousMenuName) => Send("OnReturnToMainMenu", ("previousMenuName", previousMenuName));

    /// <summary>The first clicks come before sign-in, so this signal waits until it can be sent.</summary>
    public static void SendOptionClick(string page, string destination, string optionText) =>
        SendWhenReady(() => Send("OnOptionClick", ("page", page), ("destinationPage", destination), ("optionText", optionText)));

    public static void SendCardSelected(Guid cardId) => Send("OnCardSelected", ("selectedCardId", cardId));

    public static void SendCrossplayEvent(bool crossplay) => Send("OnMenuOptionChange", ("crossplay", crossplay));

    public static void SendFavoriteTeamEvent(string team) => Send("OnTeamChosen", ("team", team));

    public static void SendLanguageChangedEvent()
    {
        // Send's own check would come too late, as its arguments, including the SDK's LocaleCode,
        // are read before the call.
        if (IsReady)
            Send("LanguagesChanged", ("menuLanguage", OnlineSDK.Instance.LocaleCode), ("audioLanguage", "None"), ("subtitlesLanguage", "None"), ("areSubtitlesEnabled", false));
    }

    private static void ResetMenus() => _previousPage = "";
}
