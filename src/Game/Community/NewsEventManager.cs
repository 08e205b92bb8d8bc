using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;
using Zarn.Online.Tracking;
using Zarn.Storage;

namespace Zarn.Community;

/// <summary>
/// Reports to the league which posts were read and followed, if the player has agreed to that. Reports of reading that couldn't be sent are
/// kept until the same player comes back.
/// </summary>
public sealed class NewsEventManager(OnlineSDK online) : IOnlineManager
{
    private const string NewsImpressionDataKey = "NewsImpressionData";

    /// <summary>How many reports are kept on the device; older ones are dropped.</summary>
    private const int MostKept = 200;

    private static readonly OnlineCall _report = new(FeatureCode.Community, FeatureCommunityCode.ServerHandler, LogCategory.Community) { FailureLevel = LogLevel.Warning };

    /// <summary>Reports that the league hasn't confirmed yet, including those being sent.</summary>
    private readonly List<NewsImpressionData> _unsent = [];

    /// <summary>Whether the kept reports were loaded. Before that, saving would overwrite them.</summary>
    private bool _hasBegun;

    private bool _isOver;

    public void Init() => online.OnOnlineChange += KeepWhenLeaving;

    /// <summary>Sends the kept reports.</summary>
    public Task StartGameplay()
    {
        Wrapper? kept = LiteLocalStorageManager.GetProfileSpaceLocalData<Wrapper>(NewsImpressionDataKey);
        _hasBegun = true;
        Keep();
        foreach (NewsImpressionData data in kept?.Items ?? [])
            SendCommunityImpressionEvent(data);
        return Task.CompletedTask;
    }

    public void Shutdown()
    {
        online.OnOnlineChange -= KeepWhenLeaving;
        _isOver = true;
        Keep();
    }

    public void SendCommunityImpressionEvent(NewsImpressionData data)
    {
        if (_isOver || !TrackingEvents.HasConsent)
            return;
        _unsent.Add(data);
        Background.Observe(Send(data));
    }

    public void SendCommunityInteractionEvent(NewsActionData data)
    {
        if (!_isOver && TrackingEvents.HasConsent)
            Background.Observe(online.Send(online.Services.News.ReportNewsAction(data.NewsId, data.Placement, data.ActionName, data.Parameter), _report));
    }

    private void KeepWhenLeaving(bool isOnline)
    {
        if (!isOnline)
            Keep();
    }

    private async Task Send(NewsImpressionData data)
    {
        OnlineAsyncResult<EmptyResult> sent = await online.Send(online.Services.News.ReportNewsImpression(data.NewsId, data.Placement, data.Duration), _report);
        // Only a lost connection is worth another try: the league would refuse the same report again.
        if (_isOver || (sent.Failed && sent.Error.IsSilence))
            return;
        _unsent.Remove(data);
    }

    /// <summary>Saves the reports for the next run, if it is known which player they belong to.</summary>
    private void Keep()
    {
        if (_hasBegun && online.ProfileId != Guid.Empty)
            LiteLocalStorageManager.SaveProfileSpaceLocalData(NewsImpressionDataKey, new Wrapper([.. _unsent.TakeLast(MostKept)]));
    }

    /// <summary>The form in which reports are saved.</summary>
    private sealed record Wrapper(NewsImpressionData[]? Items);
}

/// <summary>A post that was read.</summary>
/// <param name="NewsId">The post's id.</param>
/// <param name="Placement">What it consisted of, such as "TextMedia - Video".</param>
/// <param name="Duration">How long it was read, in seconds.</param>
public readonly record struct NewsImpressionData(string NewsId, string Placement, uint Duration);

/// <summary>A post whose link was followed.</summary>
/// <param name="ActionName">The kind of link.</param>
/// <param name="NewsId">The post's id.</param>
/// <param name="Placement">What it consisted of.</param>
/// <param name="Parameter">The page or club that it leads to; empty when the kind of link has only one target.</param>
public readonly record struct NewsActionData(string ActionName, string NewsId, string Placement, string Parameter);
