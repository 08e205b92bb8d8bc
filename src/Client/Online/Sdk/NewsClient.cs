using Zarn.Core.Json;
using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>Reports to the league which news have been read and opened.</summary>
public sealed class NewsClient : PlatformClient
{
    internal NewsClient(ServicesClient services) : base("news", RequestType.News, services)
    {
    }

    /// <param name="newsId">The piece of news.</param>
    /// <param name="placement">Its place in the game.</param>
    /// <param name="seconds">How long it was shown.</param>
    public ServicesRequest<EmptyResult> ReportNewsImpression(string newsId, string placement, uint seconds) =>
        Write<EmptyResult>("reportNewsImpression", new { NewsId = newsId, Placement = placement, Duration = seconds });

    public ServicesRequest<EmptyResult> ReportNewsAction(string newsId, string placement, string actionName, string parameter) =>
        Write<EmptyResult>("reportNewsAction", new { NewsId = newsId, Placement = placement, ActionName = actionName, CustomData = JsonHelper.ToJson(new { parameter }) });
}
