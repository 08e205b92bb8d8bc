using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>Advertisements for which the league itself gives the rewards.</summary>
public sealed class AdsClient : PlatformClient
{
    internal AdsClient(ServicesClient services) : base("ads", RequestType.Generic, services)
    {
    }

    public ServicesRequest<EmptyResult> CompleteView(string customData) => Write<EmptyResult>("completeView", new { CustomData = customData });
}
