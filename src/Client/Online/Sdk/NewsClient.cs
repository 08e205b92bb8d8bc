using Zarn.Core.Json;
using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>Tells the league which news were read and followed.</summary>
public sealed class NewsClient : PlatformClient
{
    internal NewsClient(ServicesClient services) : base("news", RequestType.News, services)
    {
    }

    /// <param name="newsId">What was read.</param>
    /// <param name="placement">Where it stood.</param>
    /// <param name="seconds">For how long.</param>
    public ServicesRequest<EmptyResult> ReportNewsImpression(string newsId, string placement, uint seconds) =>
        Write<EmptyResult>("reportNewsImpression", new { NewsId = newsId, Placement = placement, Duration = seconds });

    public ServicesRequest<EmptyResult> ReportNewsAction(string newsId, string placement, string actionName, string parameter) =>
        Write<EmptyResult>("reportNewsAction", new { NewsId = newsId, Placement = placement, ActionName = actionName, CustomData = JsonHelper.ToJson(new { parameter }) });
}
