using Zarn.Core;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Sdk;

namespace Zarn.Online.Parameters;

/// <summary>Fetches the application's parameters before anybody has signed in.</summary>
public sealed class ApplicationParametersManager(OnlineSDK online) : IApplicationParametersManager
{
    private static readonly OnlineCall _fetch = new(FeatureCode.Core, FeatureCoreCode.FetchApplicationParameter, LogCategory.ApplicationParameter)
    {
        FailureLevel = LogLevel.Warning,
    };

    private Dictionary<string, ParametersGroupInfo> _groups = [];

    public ParametersGroupInfo? GetApplicationParameters(string applicationParameterGroupName) =>
        _groups.GetValueOrDefault(applicationParameterGroupName);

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
