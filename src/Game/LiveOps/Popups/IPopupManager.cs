using Zarn.Online;

namespace Zarn.LiveOps.Popups;

/// <summary>The popups of the back office, and the one about the gift for newcomers, which is part of the game.</summary>
public interface IPopupManager
{
    /// <summary>The popups that the league last sent, in its order.</summary>
    ILive<IReadOnlyList<Popup>> Popups { get; }

    /// <summary>The popup about the gift for newcomers. It holds no content, because the shop has that.</summary>
    ZarnPopup<PopupReferential> GetPreRegistrationGiftPopup();

    IReadOnlyList<ZarnPopup<NewsAndOfferPopup>> GetNewsAndOfferPopups();

    IReadOnlyList<ZarnPopup<SurveyAndOfferPopup>> GetSurveyAndOfferPopups();

    /// <summary>The first hint for a situation in the game; null when there is none.</summary>
    ZarnPopup<HintAndTipsPopup>? GetHintAndTipsPopup(EHintType context);

    /// <summary>The next popup that may open by itself. Each comes only once after a sign-in.</summary>
    IZarnPopup? GetNextPopup();

    /// <summary>Notes that the player has seen a popup.</summary>
    Task<OnlineAsyncResult> SetPopupDisplayed(IZarnPopup popup);

    /// <summary>Prevents a popup from ever coming again.</summary>
    Task<OnlineAsyncResult> StopShowingPopup(IZarnPopup popup);

    /// <summary>Makes a popup unseen again.</summary>
    Task<OnlineAsyncResult> ResetPopup(IZarnPopup popup);
}
