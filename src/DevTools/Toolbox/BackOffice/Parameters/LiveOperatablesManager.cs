using System.Collections.Frozen;
using System.Text.Json;
using Zarn.Core.Json;
using Zarn.LiveOps;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;

namespace Zarn.DevTools.Toolbox.BackOffice.Parameters;

/// <summary>Values that operators set for players while the game runs.</summary>
public interface ILiveOperatablesManager
{
    /// <summary>Asks for the parameter of this kind again. A failure leaves what was known.</summary>
    Task<OnlineAsyncResult> RefreshAsync<T>(CancellationToken cancellationToken = default);

    /// <summary>Asks for all of them again.</summary>
    Task<OnlineAsyncResult> RefreshAllAsync(CancellationToken cancellationToken = default);

    /// <summary>What was told last; nothing before that.</summary>
    T? Get<T>() where T : class;
}

/// <summary>Knows which record each parameter fills.</summary>
public sealed class LiveOperatablesManager(OnlineSDK online) : ILiveOperatablesManager
{
    private static readonly OnlineCall _fetch = new(FeatureCode.Fenwold, FenwoldCode.FetchParameters, LogCategory.Online);

    private static readonly FrozenDictionary<Type, string> _parameterIds = new Dictionary<Type, string> { [typeof(DemoOperatable)] = "6ae611ff-82a9-4e28-8de9-5c0b881fe341" }.ToFrozenDictionary();

    private readonly Dictionary<string, JsonElement> _parameterValues = [];

    public Task<OnlineAsyncResult> RefreshAsync<T>(CancellationToken cancellationToken) =>
        _parameterIds.TryGetValue(typeof(T), out string? id) ? SyncParametersAsync([id], cancellationToken) : Task.FromResult(OnlineAsyncResult.Done);

    public Task<OnlineAsyncResult> RefreshAllAsync(CancellationToken cancellationToken) => SyncParametersAsync([.. _parameterIds.Values], cancellationToken);

    public T? Get<T>() where T : class =>
        _parameterIds.TryGetValue(typeof(T), out string? id) && _parameterValues.TryGetValue(id, out JsonElement value) ? value.Deserialize<T>(JsonHelper.Options) : null;

    private async Task<OnlineAsyncResult> SyncParametersAsync(string[] ids, CancellationToken cancellationToken)
    {
        ZarnHttpRequest request = ZarnHttpRequest.Ask($"{online.Urls.BackOffice}/parameter/profiles/me/search?language={LocalizationDB.ActiveLocaleCode}", ids).WithSegmentCompute();
        OnlineAsyncResult<LocalizedParameter[]> told = await online.Send<LocalizedParameter[]>(request, _fetch, cancellationToken);
        foreach (LocalizedParameter parameter in told.Result ?? [])
            _parameterValues[parameter.Id] = parameter.Value;
        return told.Error ?? OnlineAsyncResult.Done;
    }

    private sealed record LocalizedParameter(string Id, JsonElement Value);
}
