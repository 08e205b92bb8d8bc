using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;
using Zarn.Online.Tracking;
using Zarn.Storage;

namespace Zarn.Community;

/// <summary>
/// Tells the league which posts were read and followed, as far as the player has agreed to that. What it didn't hear of is kept until
/// the same player comes back.
/// </summary>
public sealed class NewsEventManager(OnlineSDK online) : IOnlineManager
{
    private const string NewsImpressionDataKey = "NewsImpressionData";

    /// <summary>Nobody misses the rest.</summary>
    private const int MostKept = 200;

    private static readonly OnlineCall _report = new(FeatureCode.Community, FeatureCommunityCode.ServerHandler, LogCategory.Community) { FailureLevel = LogLevel.Warning };

    /// <summary>What the league hasn't taken yet, also what is just on its way.</summary>
    private readonly List<NewsImpressionData> _unsent = [];

    /// <summary>Whether what was kept has been taken up. A start that doesn't come so far leaves it alone.</summary>
    private bool _hasBegun;

    private bool _isOver;

    public void Init() => online.OnOnlineChange += OnOnline;

    public void Shutdown()
    {
        online.OnOnlineChange -= OnOnline;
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

    private void OnOnline(bool isOnline)
    {
        if (!isOnline)
        {
            Keep();
            return;
        }
        Wrapper? kept = LiteLocalStorageManager.GetProfileSpaceLocalData<Wrapper>(NewsImpressionDataKey);
        _hasBegun = true;
        Keep();
        foreach (NewsImpressionData data in kept?.Items ?? [])
            SendCommunityImpressionEvent(data);
    }

    private async Task Send(NewsImpressionData data)
    {
        OnlineAsyncResult<EmptyResult> sent = await online.Send(online.Services.News.ReportNewsImpression(data.NewsId, data.Placement, data.Duration), _report);
        // A refusal would come again and again.
        if (_isOver || (sent.Failed && sent.Error.IsSilence))
            return;
        _unsent.Remove(data);
    }

    /// <summary>As long as one knows whose it is.</summary>
    private void Keep()
    {
        if (_hasBegun && online.ProfileId != Guid.Empty)
            LiteLocalStorageManager.SaveProfileSpaceLocalData(NewsImpressionDataKey, new Wrapper([.. _unsent.TakeLast(MostKept)]));
    }

    /// <summary>As it lies on the device.</summary>
    private sealed record Wrapper(NewsImpressionData[]? Items);
}

/// <summary>A post that was read.</summary>
/// <param name="NewsId">Which one.</param>
/// <param name="Placement">What it consisted of, such as "TextMedia - Video".</param>
/// <param name="Duration">For how many seconds.</param>
public readonly record struct NewsImpressionData(string NewsId, string Placement, uint Duration);

/// <summary>A post that was followed.</summary>
/// <param name="ActionName">Where it leads.</param>
/// <param name="NewsId">Which one.</param>
/// <param name="Placement">What it consisted of.</param>
/// <param name="Parameter">The page or club that it leads to; empty where there is only one.</param>
public readonly record struct NewsActionData(string ActionName, string NewsId, string Placement, string Parameter);
