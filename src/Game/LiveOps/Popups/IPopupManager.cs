using Zarn.Online;

namespace Zarn.LiveOps.Popups;

/// <summary>The popups of the back office, and the one that the game has by itself.</summary>
public interface IPopupManager
{
    /// <summary>What the league has listed last, in its order.</summary>
    ILive<IReadOnlyList<Popup>> Popups { get; }

    /// <summary>Tells newcomers of their gift. The shop has what it shows.</summary>
    ZarnPopup<PopupReferential> GetPreRegistrationGiftPopup();

    IReadOnlyList<ZarnPopup<NewsAndOfferPopup>> GetNewsAndOfferPopups();

    IReadOnlyList<ZarnPopup<SurveyAndOfferPopup>> GetSurveyAndOfferPopups();

    /// <summary>The first hint for a moment of the game.</summary>
    ZarnPopup<HintAndTipsPopup>? GetHintAndTipsPopup(EHintType context);

    /// <summary>What comes next of its own accord. No popup comes twice after one sign-in.</summary>
    IZarnPopup? GetNextPopup();

    /// <summary>The player sees it.</summary>
    Task<OnlineAsyncResult> SetPopupDisplayed(IZarnPopup popup);

    /// <summary>It never comes again.</summary>
    Task<OnlineAsyncResult> StopShowingPopup(IZarnPopup popup);

    /// <summary>As if the player had never seen it.</summary>
    Task<OnlineAsyncResult> ResetPopup(IZarnPopup popup);
}
