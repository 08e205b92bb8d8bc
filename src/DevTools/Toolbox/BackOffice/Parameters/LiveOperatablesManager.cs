using System.Collections.Frozen;
using System.Text.Json;
using Zarn.Core.Json;
using Zarn.LiveOps;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;

namespace Zarn.DevTools.Toolbox.BackOffice.Parameters;

/// <summary>Values that the league's staff can change for players while the game runs.</summary>
public interface ILiveOperatablesManager
{
    /// <summary>Fetches the parameter of this type again. When that fails, the old value stays.</summary>
    Task<OnlineAsyncResult> RefreshAsync<T>(CancellationToken cancellationToken = default);

    /// <summary>Fetches all parameters again.</summary>
    Task<OnlineAsyncResult> RefreshAllAsync(CancellationToken cancellationToken = default);

    /// <summary>The last value; null before the first fetch.</summary>
    T? Get<T>() where T : class;
}

/// <summary>Fetches the parameters from the back office, and knows the record for each.</summary>
public sealed class LiveOperatablesManager(OnlineSDK online) : ILiveOperatablesManager
{
    private static readonly OnlineCall _fetch = new(FeatureCode.Fenwold, FenwoldCode.FetchParameters, LogCategory.Online);

    private static readonly FrozenDictionary<Type, string> _parameterIds = new Dictionary<Type, string> { [typeof(DemoOperatable)] = "6ae611ff-82a9-4e28-8de9-5c0b881fe341" }.ToFrozenDictionary();

    private readonly Dictionary<string, JsonElement> _parameterValues = [];

    public Task<OnlineAsyncResult> RefreshAsync<T>(CancellationToken cancellationToken) =>
        _parameterIds.TryGetValue(typeof(T), out string? id) ? Refresh([id], cancellationToken) : Task.FromResult(OnlineAsyncResult.Done);

    public Task<OnlineAsyncResult> RefreshAllAsync(CancellationToken cancellationToken) => Refresh(_parameterIds.Values, cancellationToken);

    public T? Get<T>() where T : class =>
        _parameterIds.TryGetValue(typeof(T), out string? id) && _parameterValues.TryGetValue(id, out JsonElement value) ? value.Deserialize<T>(JsonHelper.Options) : null;

    /// <summary>Fetches parameters, also those without a record, and returns the ones that exist.</summary>
    /// <param name="parameterIds">Their ids.</param>
    /// <param name="withSegmentCompute">Whether the back office checks again to which groups of players this one belongs; null leaves that to it.</param>
    /// <param name="cancellationToken">Cancels the request.</param>
    public async Task<OnlineAsyncResult<IReadOnlyList<LocalizedParameter>>> SyncParametersAsync(
        IEnumerable<string> parameterIds, bool? withSegmentCompute = null, CancellationToken cancellationToken = default)
    {
        ZarnHttpRequest request = ZarnHttpRequest.Ask($"{online.Urls.GetBaseUrl(1)}/parameter/profiles/me/search?language={LocalizationDB.ActiveLocaleCode}", parameterIds);
        OnlineAsyncResult<LocalizedParameter[]> told =
            await online.Send<LocalizedParameter[]>(withSegmentCompute is { } computes ? request.WithSegmentCompute(computes) : request, _fetch, cancellationToken);
        if (told.Failed)
            return told.Error;
        foreach (LocalizedParameter parameter in told.Result)
            _parameterValues[parameter.Id] = parameter.Value;
        return told.Result;
    }

    private async Task<OnlineAsyncResult> Refresh(IEnumerable<string> ids, CancellationToken cancellationToken) =>
        (await SyncParametersAsync(ids, withSegmentCompute: true, cancellationToken)).Error ?? OnlineAsyncResult.Done;
}

/// <summary>A parameter for one player, in their language.</summary>
public sealed record LocalizedParameter(string Id, JsonElement Value);

