using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>Advertisements whose rewards the league itself gives.</summary>
public sealed class AdsClient : PlatformClient
{
    internal AdsClient(ServicesClient services) : base("ads", RequestType.Generic, services)
    {
    }

    public ServicesRequest<EmptyResult> CompleteView(string customData) => Write<EmptyResult>("completeView", new { CustomData = customData });
}
