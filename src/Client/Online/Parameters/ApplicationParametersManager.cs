using Zarn.Core;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Sdk;

namespace Zarn.Online.Parameters;

/// <summary>The remote parameters of the application. They are the same in every space, and are fetched before sign-in.</summary>
public sealed class ApplicationParametersManager(OnlineSDK online) : IOnlineManager
{
    /// <summary>The group with the feature switches.</summary>
    public const string AppSettings = "zarn-appSettings";

    private static readonly OnlineCall _fetch = new(FeatureCode.Core, FeatureCoreCode.FetchApplicationParameter, LogCategory.ApplicationParameter)
    {
        FailureLevel = LogLevel.Warning,
    };

    private Dictionary<string, ParametersGroupInfo> _groups = [];

    public ParametersGroupInfo? GetApplicationParameters(string applicationParameterGroupName) =>
        _groups.GetValueOrDefault(applicationParameterGroupName);

    /// <summary>
    /// Sends the request once before its answer is needed. The first request of a program takes many times as long as later ones, on
    /// both sides, and this way the start doesn't have to wait for that.
    /// </summary>
    public static async Task AskAhead(Uri league)
    {
        ZarnHttpRequest request = Question(new LeagueUrls(league, static () => null, static _ => null));
        try
        {
            ZarnHttpResponse answer = await new ZarnHttpClient(static () => "").Send(request, CancellationToken.None).ConfigureAwait(false);
            answer.TryRead<ParametersAnswer>(out _, out _);
        }
        catch (Exception silence) when (silence is HttpRequestException or TimeoutException) { }
    }

    /// <summary>Fetches the group with the feature switches. When that fails, it is logged and the old ones stay.</summary>
    public async Task RequestApplicationParametersHttpAsync(CancellationToken cancellationToken)
    {
        OnlineAsyncResult<ParametersAnswer> answer = await online.Send<ParametersAnswer>(Question(online.Urls), _fetch, cancellationToken);
        if (answer.IsSuccess)
            _groups = answer.Result.Parameters;
    }

    private static ZarnHttpRequest Question(LeagueUrls urls) =>
        ZarnHttpRequest.Get($"{urls.Gateway}/v2/applications/{WireIds.Application}/parameters") with { Access = RequestAccess.Application };
}

/// <summary>Groups of remote parameters, in the form in which the gateway sends them before sign-in.</summary>
public sealed record ParametersAnswer
{
    public Dictionary<string, ParametersGroupInfo> Parameters { get; init; } = [];
}
