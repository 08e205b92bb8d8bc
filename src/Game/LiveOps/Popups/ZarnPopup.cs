namespace Zarn.LiveOps.Popups;

public enum EPopupType
{
    PreRegistrationGift = 0,
    NewsAndOffer = 1,
    SurveyAndOffer = 2,
    HintAndTips = 3,
}

/// <summary>A popup, whatever its content.</summary>
public interface IZarnPopup
{
    PopupId Id { get; }

    EPopupType Type { get; }

    /// <summary>Whether it is part of the game, and doesn't come from the league.</summary>
    bool IsOffline { get; }

    /// <summary>Whether it may be shown now.</summary>
    bool IsEnabled { get; }

    /// <summary>Popups with a lower number come first.</summary>
    int Priority { get; }

    PopupReferential? Content { get; }
}

/// <summary>A popup with its parsed content, as it was when it was requested.</summary>
/// <param name="popup">The league's data.</param>
/// <param name="data">The parsed content; null when it is unreadable.</param>
/// <param name="type">Its kind.</param>
/// <param name="isAllowed">For a popup that is part of the game: whether it may be shown. Those of the league decide that by their own data.</param>
public sealed class ZarnPopup<T>(Popup popup, T? data, EPopupType type, Func<bool>? isAllowed = null) : IZarnPopup where T : PopupReferential
{
    public PopupId Id { get; } = new() { Id = popup.Id, CampaignId = popup.CampaignId };

    public EPopupType Type => type;

    public bool IsOffline => isAllowed is not null;

    public T? Data => data;

    public PopupReferential? Content => data;

    public int Priority => popup.Order;

    public int FatigueCount { get; } = (int)Math.Min(int.MaxValue, popup.FatigueCount ?? 0);

    public int DisplayCount { get; } = (int)Math.Min(int.MaxValue, popup.DisplayCount);

    public double FatigueSeconds => popup.FatigueSeconds ?? 0;

    /// <summary>When the count of its displays starts again at zero.</summary>
    public DateTime? RefreshTime => popup.NextReset;

    public bool IsEnabled => (isAllowed?.Invoke() ?? (data?.Enabled == true && IsInItsTime)) && DisplayCount < FatigueCount;

    private bool IsInItsTime
    {
        get
        {
            DateTime now = TimeUtils.ServerTime();
            return popup.StartDateTime <= now && (popup.EndDateTime is not { } end || now < end) && (popup.VisibilityEndDateTime is not { } last || now < last);
        }
    }
}
