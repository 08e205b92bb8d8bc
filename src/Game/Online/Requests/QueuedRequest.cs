using Zarn.Online.Http;
using Zarn.Online.Retries;
using Zarn.Online.Sdk;

namespace Zarn.Online.Requests;

/// <summary>A request with all it needs on its way: who speaks, which limit it counts for and how patient it is.</summary>
internal sealed record QueuedRequest(ZarnHttpRequest Http, ServicesClient? Speaker, RequestType Type, RetryPolicy Policy);
