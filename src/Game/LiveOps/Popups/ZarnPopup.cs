namespace Zarn.LiveOps.Popups;

public enum EPopupType
{
    PreRegistrationGift = 0,
    NewsAndOffer = 1,
    SurveyAndOffer = 2,
    HintAndTips = 3,
}

/// <summary>A popup, whatever it shows.</summary>
public interface IZarnPopup
{
    PopupId Id { get; }

    EPopupType Type { get; }

    /// <summary>Whether the game has it by itself, without a league.</summary>
    bool IsOffline { get; }

    /// <summary>Whether it may come now.</summary>
    bool IsEnabled { get; }

    /// <summary>Lower ones come first.</summary>
    int Priority { get; }

    PopupReferential? Content { get; }
}

/// <summary>A popup with its content, as it was when somebody asked for it.</summary>
/// <param name="popup">What the league has told of it.</param>
/// <param name="data">What was read of its content; absent when that makes no sense.</param>
/// <param name="type">Its kind.</param>
/// <param name="isAllowed">Says of one that the game has by itself whether it may come; those of the league say it themselves.</param>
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

    /// <summary>When its displays are counted anew.</summary>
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
