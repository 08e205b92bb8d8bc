using Zarn.Core;
using Zarn.Engine;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Notifications;
using Zarn.Online.Retries;
using Zarn.Online.Sdk;

namespace Zarn.Online.Parameters;

/// <summary>
/// Keeps the space's parameters: two groups before sign-in and all of them afterwards. Fetches them again when the league tells that
/// they have changed.
/// </summary>
public sealed class SpaceParametersManager(OnlineSDK online, PlayerNotificationService notices) : IOnlineManager
{
    private static readonly string[] _changes = ["SpaceParametersGroupUpdated", "SpaceParametersUpdated"];

    private static readonly OnlineCall _fetchBeforeLogin = new(FeatureCode.Core, FeatureCoreCode.FetchSpaceParameter, LogCategory.SpaceParam)
    {
        Key = "spaceParams_manual",
        FailureLevel = LogLevel.Warning,
    };

    private static readonly OnlineCall _fetch = new(FeatureCode.Core, FeatureCoreCode.GameConfig, LogCategory.Online);

    private static readonly GrowingPause _pauseAfterFailure = new(TimeSpan.FromSeconds(2), TimeSpan.FromSeconds(30));

    private readonly CancellationTokenSource _ended = new();

    private Dictionary<string, ParametersGroupInfo> _groups = [];

    /// <summary>Raised when newly fetched groups have replaced the old ones.</summary>
    public event Action? OnSpaceParamUpdated;

    public void Init()
    {
        foreach (string change in _changes)
            notices.AddListener(NotificationSource.Parameters, change, OnNotification);
        notices.OnMissed += Refresh;
    }

    /// <summary>Uses the groups that were sent with the session.</summary>
    public Task StartGameplay()
    {
        Replace(online.Services.Parameters.GetParametersGroupsSpace(SpaceParameterGroupName.All));
        return Task.CompletedTask;
    }

    public void Shutdown()
    {
        _ended.Cancel();
        foreach (string change in _changes)
            notices.RemoveListener(NotificationSource.Parameters, change, OnNotification);
        notices.OnMissed -= Refresh;
        OnSpaceParamUpdated = null;
    }

    /// <summary>A group by its name, one of <see cref="SpaceParameterGroupName"/>; null when the league has sent none.</summary>
    public ParametersGroupInfo? GetSpaceParameters(string spaceParameterGroupName) => _groups.GetValueOrDefault(spaceParameterGroupName);

    /// <summary>
    /// Fetches all groups again, and repeats that until it succeeds, because the league doesn't repeat the notice that its time has
    /// jumped or that it is closed.
    /// </summary>
    private void Refresh() => Background.Observe(_pauseAfterFailure.Repeat(RequestSpaceParametersAsync, _ended.Token));

    private async Task<bool> RequestSpaceParametersAsync()
    {
        OnlineAsyncResult<Dictionary<string, ParametersGroupInfo>> answer =
            await online.Send(online.Services.Parameters.RequestParametersGroupsSpace(SpaceParameterGroupName.All), _fetch);
        if (answer.IsSuccess)
            Replace(answer.Result);
        return answer.IsSuccess;
    }

    /// <summary>Fetches the groups that are needed before sign-in. The event is raised even when that fails.</summary>
    /// <param name="ready">A task that must have ended before the groups are used.</param>
    public async Task RefreshSpaceParamManually(Task ready)
    {
        string groups = Uri.EscapeDataString($"{SpaceParameterGroupName.RemoteSwitches},{SpaceParameterGroupName.Retries}");
        ZarnHttpRequest request = ZarnHttpRequest.Get($"{online.Urls.Gateway}/v2/spaces/{WireIds.RetailSpace}/parameters?parameterGroups={groups}") with
        {
            Access = RequestAccess.Application,
        };
        OnlineAsyncResult<ParametersAnswer> answer = await online.Send<ParametersAnswer>(request, _fetchBeforeLogin);
        await ready;
        Dictionary<string, ParametersGroupInfo> held = new(_groups);
        foreach ((string name, ParametersGroupInfo group) in answer.Result?.Parameters ?? [])
            held[name] = group;
        Replace(held);
    }

    internal void Replace(IReadOnlyDictionary<string, ParametersGroupInfo> groups)
    {
        _groups = new Dictionary<string, ParametersGroupInfo>(groups);
        Guard.Raise(OnSpaceParamUpdated);
    }

    private void OnNotification(string type, string content)
    {
        Logger.DebugAll(LogCategory.SpaceParam, "Parameters changed: {0}", content);
        Refresh();
    }
}
