using Zarn.Online.Sdk;

namespace Zarn.Online.Parameters;

/// <summary>Groups of remote parameters as the gateway gives them before sign-in.</summary>
public sealed record ParametersAnswer
{
    public Dictionary<string, ParametersGroupInfo> Parameters { get; init; } = [];
}
