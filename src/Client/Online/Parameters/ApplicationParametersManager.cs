using Zarn.Core;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Sdk;

namespace Zarn.Online.Parameters;

/// <summary>The remote parameters of the application, the same in every space and known before sign-in.</summary>
public sealed class ApplicationParametersManager(OnlineSDK online) : IOnlineManager
{
    /// <summary>The group of the feature switches.</summary>
    public const string AppSettings = "zarn-appSettings";

    private static readonly OnlineCall _fetch = new(FeatureCode.Core, FeatureCoreCode.FetchApplicationParameter, LogCategory.ApplicationParameter)
    {
        FailureLevel = LogLevel.Warning,
    };

    private Dictionary<string, ParametersGroupInfo> _groups = [];

    public ParametersGroupInfo? GetApplicationParameters(string applicationParameterGroupName) =>
        _groups.GetValueOrDefault(applicationParameterGroupName);

    /// <summary>Fetches the group of the feature switches; a failure leaves what is held and is told in the log.</summary>
    public async Task RequestApplicationParametersHttpAsync(CancellationToken cancellationToken)
    {
        ZarnHttpRequest request = ZarnHttpRequest.Get($"{online.Urls.Gateway}/v2/applications/{WireIds.Application}/parameters") with
        {
            Access = RequestAccess.Application,
        };
        OnlineAsyncResult<ParametersAnswer> answer = await online.Send<ParametersAnswer>(request, _fetch, cancellationToken);
        if (answer.IsSuccess)
            _groups = answer.Result.Parameters;
    }
}

/// <summary>Groups of remote parameters as the gateway gives them before sign-in.</summary>
public sealed record ParametersAnswer
{
    public Dictionary<string, ParametersGroupInfo> Parameters { get; init; } = [];
}
