/*
 * Keeps the league's popups in one live list that is always replaced as a whole, never edited. A
 * new server time, another language or a changed switch leads through ReadAgain to Read, which
 * fetches the list. The getters filter that list and parse its content on each call, and
 * GetNextPopup picks from their results. Status changes are posted to the back office, and the
 * answer is merged into the list. The gift popup is never in the list; its count lives in
 * GiftPopupCount on the device.
 */
using System.Text.Json;
using Zarn.Core.Json;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Parameters;

namespace Zarn.LiveOps.Popups;

/// <summary>Reads the popups during the start, and again whenever they may have changed. Nothing waits for them.</summary>
public sealed class PopupManager(OnlineSDK online, IFeatureSwitchesManager switches, ServerTimeManager clock) : IPopupManager, IOnlineManager
{
    private const int MaxPopupCount = 20;
    private const string NewsAndOffer = "NewsAndOfferPopup", SurveyAndOffer = "SurveyAndOfferPopup", HintAndTips = "HintAndTipsPopup";

    private static readonly OnlineCall _fetch = new(FeatureCode.Fenwold, FenwoldCode.FetchPopups, LogCategory.FenwoldPopup);
    private static readonly OnlineCall _update = new(FeatureCode.Fenwold, FenwoldCode.UpdatePopupStatus, LogCategory.FenwoldPopup);

    private readonly Live<IReadOnlyList<Popup>> _popups = new([]);
    /// <summary>
    /// Holds the plain ids that ZarnPopup creates, which compare by Id and CampaignId. A whole
    /// Popup must not be added, because record equality also compares the runtime type and it would
    /// never match.
    /// </summary>
    private readonly HashSet<PopupId> _seen = [];
    private CancellationTokenSource _reading = new();
    private string _language = "";
    /// <summary>
    /// The switch as the last ReadAgain found it, so that OnSwitched can tell whether this switch
    /// is the one that changed.
    /// </summary>
    private bool _isOn;

    public ILive<IReadOnlyList<Popup>> Popups => _popups;

    private string BaseAddress => $"{online.Urls.BackOffice}/popup";

    public Task StartGameplay()
    {
        clock.OnServerTimeUpdated += Refresh;
        LocalizationDB.Language.Changed += OnLanguageChanged;
        switches.On.Changed += OnSwitched;
        Refresh();
        return Task.CompletedTask;
    }

    public void Shutdown()
    {
        clock.OnServerTimeUpdated -= Refresh;
        LocalizationDB.Language.Changed -= OnLanguageChanged;
        switches.On.Changed -= OnSwitched;
        // Cancelled before the list is emptied, so that an answer still on its way can't fill it
        // again.
        _reading.Cancel();
        _popups.Value = [];
    }

    /// <summary>
    /// Passing isAllowed is what makes this popup offline. With a FatigueCount of 1 it is enabled
    /// only while the stored count is 0: 0 &lt; 1 holds, 1 &lt; 1 doesn't.
    /// </summary>
    public ZarnPopup<PopupReferential> GetPreRegistrationGiftPopup() => new(
        new Popup { Id = nameof(EPopupType.PreRegistrationGift), Order = int.MaxValue, FatigueCount = 1, DisplayCount = (ulong)GiftPopupCount.Value }, data: null,
        EPopupType.PreRegistrationGift, isAllowed: () => switches.GetFeatureSwitch(FeatureSwitch.OfflinePopups));

    public IReadOnlyList<ZarnPopup<NewsAndOfferPopup>> GetNewsAndOfferPopups() => Find<NewsAndOfferPopup>(NewsAndOffer, EPopupType.NewsAndOffer);

    public IReadOnlyList<ZarnPopup<SurveyAndOfferPopup>> GetSurveyAndOfferPopups() => Find<SurveyAndOfferPopup>(SurveyAndOffer, EPopupType.SurveyAndOffer);

    /// <summary>
    /// Takes the first match in the league's order, whatever its priority. Callers have to check
    /// IsEnabled themselves.
    /// </summary>
    public ZarnPopup<HintAndTipsPopup>? GetHintAndTipsPopup(EHintType context) =>
        Find<HintAndTipsPopup>(HintAndTips, EPopupType.HintAndTips).FirstOrDefault(hint => hint.Data?.HintType == context);

    /// <summary>
    /// The lowest Order wins, then the kind, then the league's order, as the sort is stable. A
    /// survey with Order 2 comes before news with Order 5, but if both have 2 the news comes first.
    /// </summary>
    public IZarnPopup? GetNextPopup() => GetNewsAndOfferPopups().Concat<IZarnPopup>(GetSurveyAndOfferPopups())
        .Where(popup => popup.IsEnabled && !_seen.Contains(popup.Id))
        .OrderBy(static popup => popup.Priority).ThenBy(static popup => popup.Type)
        .FirstOrDefault();

    public Task<OnlineAsyncResult> SetPopupDisplayed(IZarnPopup popup)
    {
        // Must come before the change below, which makes followers of the list ask for the next
        // popup and would otherwise offer them this one again.
        _seen.Add(popup.Id);
        if (popup.IsOffline)
            return Keep(GiftPopupCount.Value + 1);
        // Counts at once, without waiting for the back office. With a FatigueCount of 1 the popup
        // is disabled even if the request fails; if it succeeds, the count in the answer replaces
        // this one.
        Change(popup.Id, static known => known with { DisplayCount = known.DisplayCount + 1 });
        return ChangeStatus(popup.Id, PopupStatus.Displayed);
    }

    /// <summary>
    /// For the gift popup a count of 1 already reaches its FatigueCount, which disables it.
    /// </summary>
    public Task<OnlineAsyncResult> StopShowingPopup(IZarnPopup popup) => popup.IsOffline ? Keep(1) : ChangeStatus(popup.Id, PopupStatus.Completed);

    public Task<OnlineAsyncResult> ResetPopup(IZarnPopup popup)
    {
        _seen.Remove(popup.Id);
        return popup.IsOffline ? Keep(0) : ChangeStatus(popup.Id, PopupStatus.None);
    }

    /// <summary>Reads the popups anew, and cancels a reading that is still running.</summary>
    public Task<OnlineAsyncResult> ReadAgain()
    {
        // The old reading is cancelled before a new token exists, so at most one reading can still
        // write to the list.
        _reading.Cancel();
        _reading = new CancellationTokenSource();
        _isOn = switches.GetFeatureSwitch(FeatureSwitch.FenwoldPopup);
        if (_isOn)
            return Read(_reading.Token);
        _popups.Value = [];
        return Task.FromResult(OnlineAsyncResult.Done);
    }

    private void Refresh() => Background.Observe(ReadAgain());

    private static Task<OnlineAsyncResult> Keep(int count)
    {
        GiftPopupCount.Value = count;
        return Task.FromResult(OnlineAsyncResult.Done);
    }

    private void OnSwitched()
    {
        if (_isOn != switches.GetFeatureSwitch(FeatureSwitch.FenwoldPopup))
            Refresh();
    }

    private void OnLanguageChanged()
    {
        if (_language == LocalizationDB.ActiveLocaleCode)
            return;
        // Popups in the old language must not be shown while the new ones are loading.
        _popups.Value = [];
        Refresh();
    }

    private async Task<OnlineAsyncResult> Read(CancellationToken cancellationToken)
    {
        // Noted before the request is sent, so that a change of language during the request is
        // recognised as one.
        _language = LocalizationDB.ActiveLocaleCode;
        ZarnHttpRequest request = ZarnHttpRequest.Get($"{BaseAddress}/me?language={_language}&limit={MaxPopupCount}").WithSegmentCompute();
        OnlineAsyncResult<Popup[]> told = await online.Send<Popup[]>(request, _fetch, cancellationToken);
        // The token is checked again because a request can succeed just as it is cancelled, and
        // its answer would then overwrite newer popups. After a failure the earlier list stays.
        if (told.IsSuccess && !cancellationToken.IsCancellationRequested)
            _popups.Value = told.Result;
        return told.Error ?? OnlineAsyncResult.Done;
    }

    private IReadOnlyList<ZarnPopup<T>> Find<T>(string kind, EPopupType type) where T : PopupReferential =>
        [.. _popups.Value.Where(popup => popup.Type == kind).Select(popup => new ZarnPopup<T>(popup, ReadContent<T>(popup), type))];

    /// <summary>Reads the content of a popup. If it is unreadable the result is null, and the popup is never shown.</summary>
    private static T? ReadContent<T>(Popup popup) where T : PopupReferential
    {
        try
        {
            // Missing data leaves a JsonElement of kind Undefined. Deserializing that would throw
            // something other than the JsonException caught below.
            return popup.Data.ValueKind == JsonValueKind.Object ? popup.Data.Deserialize<T>(JsonHelper.Options) : null;
        }
        catch (JsonException error)
        {
            Logger.WarningAll(LogCategory.FenwoldPopup, "The content of popup {0} can't be read: {1}", popup.Id, error.Message);
            return null;
        }
    }

    private async Task<OnlineAsyncResult> ChangeStatus(PopupId id, PopupStatus status)
    {
        // A popup that has left the list is not reported, and that counts as success.
        if (!_popups.Value.Any(popup => popup.IsSame(id)))
            return OnlineAsyncResult.Done;
        ZarnHttpRequest request = ZarnHttpRequest.Post($"{BaseAddress}/me/status/{status}?language={LocalizationDB.ActiveLocaleCode}", new[] { id });
        OnlineAsyncResult<Popup[]> told = await online.Send<Popup[]>(request, _update);
        // Only the progress is taken over, and only from the first entry, since one id was sent.
        // The list may have been replaced during the request; if the popup is gone by then,
        // nothing in it changes.
        if (told.IsSuccess && told.Result.FirstOrDefault() is { } now)
            Change(id, known => known with { Status = now.Status, DisplayCount = now.DisplayCount, NextReset = now.NextReset });
        return told.Error ?? OnlineAsyncResult.Done;
    }

    private void Change(PopupId id, Func<Popup, Popup> change) => _popups.Value = [.. _popups.Value.Select(popup => popup.IsSame(id) ? change(popup) : popup)];
}
