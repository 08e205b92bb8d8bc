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

    /// <summary>
    /// Asks a league before anybody needs the answer. The first question of a program takes many times as long as those after it, on both
    /// sides; so the start, which asks again, needn't wait for that.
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

    /// <summary>Fetches the group of the feature switches; a failure leaves what is held and is told in the log.</summary>
    public async Task RequestApplicationParametersHttpAsync(CancellationToken cancellationToken)
    {
        OnlineAsyncResult<ParametersAnswer> answer = await online.Send<ParametersAnswer>(Question(online.Urls), _fetch, cancellationToken);
        if (answer.IsSuccess)
            _groups = answer.Result.Parameters;
    }

    private static ZarnHttpRequest Question(LeagueUrls urls) =>
        ZarnHttpRequest.Get($"{urls.Gateway}/v2/applications/{WireIds.Application}/parameters") with { Access = RequestAccess.Application };
}

/// <summary>Groups of remote parameters as the gateway gives them before sign-in.</summary>
public sealed record ParametersAnswer
{
    public Dictionary<string, ParametersGroupInfo> Parameters { get; init; } = [];
}
