/*
 * Ties a popup service client to one space and forwards calls to it, with the stored space as the
 * first argument. The metadata methods are the exception: they pass on the space that their caller
 * gives. Nothing is awaited, cached or caught here, so the task that a caller gets is the inner
 * client's own. Self methods name no player, while the others either take a profile or act on the
 * space as a whole.
 */
using System.Text.Json;
using Zarn.LiveOps.Popups;

namespace Zarn.DevTools.Toolbox.BackOffice;

/// <summary>The popup service for one space.</summary>
public sealed class PopupClient(Guid spaceId, IDynamicPopupClient client)
{
    /// <summary>
    /// Never changes after construction, so callers can share this object without one of them
    /// moving another to a different space; ForSpace returns a new object instead.
    /// </summary>
    private readonly Guid _spaceId = spaceId;
    /// <summary>
    /// ForSpace passes this same instance on, so wrappers for different spaces depend on one
    /// client.
    /// </summary>
    private readonly IDynamicPopupClient _client = client;

    /// <summary>Uses the service over the network, see <see cref="DynamicPopupClient"/>.</summary>
    public PopupClient(HttpClient httpClient, Guid spaceId, string title, IAuthHandler handler, string? serviceNamespace = null, JsonSerializerOptions? serializerSettings = null)
        : this(spaceId, new DynamicPopupClient(httpClient, title, handler, serviceNamespace, serializerSettings)) { }

    /// <summary>The client for another space.</summary>
    public PopupClient ForSpace(Guid spaceId) => new(spaceId, _client);

    /// <summary>Information about the service in any space.</summary>
    public Task<ServiceMetadataV2> GetServiceMetadataV2Async(Guid spaceId, uint? depth = null, CancellationToken cancellationToken = default) =>
        _client.GetServiceMetadataV2Async(spaceId, depth, cancellationToken);

    /// <summary>An older form of <see cref="GetServiceMetadataV2Async"/>.</summary>
    [Obsolete("use GetServiceMetadataV2Async instead")]
    public Task<ServiceMetadata> GetServiceMetadataAsync(Guid spaceId, CancellationToken cancellationToken = default) => _client.GetServiceMetadataAsync(spaceId, cancellationToken);

    /// <summary>
    /// The trigger comes before the language and both are strings, so a language given by position
    /// as the first argument is taken for a trigger. A null trigger or limit is passed on as null.
    /// </summary>
    public Task<Popup[]> GetSelfPopupsAsync(
        string? trigger = null, string? language = null, ContentType contentType = ContentType.Text, int? limit = null, bool? withSegmentCompute = null, CancellationToken cancellationToken = default) =>
        _client.GetSelfPopupsAsync(_spaceId, trigger, language, contentType, limit, withSegmentCompute, cancellationToken);

    /// <summary>
    /// The caller chooses TData for the popup's data, and the compiler can't infer it from the
    /// arguments, so it must be written out. The lists return plain Popup, since one call may bring
    /// popups with different data.
    /// </summary>
    public Task<Popup<TData>> GetSelfPopupAsync<TData>(
        string id, string campaignId, string? language = null, ContentType contentType = ContentType.Text, bool? withSegmentCompute = null, CancellationToken cancellationToken = default) =>
        _client.GetSelfPopupAsync<TData>(_spaceId, id, campaignId, language, contentType, withSegmentCompute, cancellationToken);

    /// <summary>
    /// The profile is required and comes first, before the optional filters.
    /// </summary>
    public Task<Popup[]> GetPopupsAsync(
        Guid profileId, string? trigger = null, string? language = null, ContentType contentType = ContentType.Text, int? limit = null, bool? withSegmentCompute = null, CancellationToken cancellationToken = default) =>
        _client.GetPopupsAsync(_spaceId, profileId, trigger, language, contentType, limit, withSegmentCompute, cancellationToken);

    /// <summary>
    /// Three values identify the popup within the space: profile, id and campaign. The last two are
    /// both strings, so the compiler doesn't notice when they are swapped.
    /// </summary>
    public Task<Popup<TData>> GetPopupAsync<TData>(
        Guid profileId, string id, string campaignId, string? language = null, ContentType contentType = ContentType.Text, bool? withSegmentCompute = null, CancellationToken cancellationToken = default) =>
        _client.GetPopupAsync<TData>(_spaceId, profileId, id, campaignId, language, contentType, withSegmentCompute, cancellationToken);

    /// <summary>
    /// The whole sequence gets the same status; split it by status when the popups need different
    /// ones.
    /// </summary>
    public Task<Popup[]> SetSelfPopupStatusesAsync(
        IEnumerable<PopupId> popups, PopupStatus status, string? language = null, ContentType contentType = ContentType.Text, bool? withSegmentCompute = null, CancellationToken cancellationToken = default) =>
        _client.SetSelfPopupStatusesAsync(_spaceId, popups, status, language, contentType, withSegmentCompute, cancellationToken);

    /// <summary>
    /// Returns the popup with its data typed as TData, so the caller can go on with the answer
    /// without calling GetSelfPopupAsync.
    /// </summary>
    public Task<Popup<TData>> SetSelfPopupStatusAsync<TData>(
        string id, string campaignId, PopupStatus status, string? language = null, ContentType contentType = ContentType.Text, bool? withSegmentCompute = null, CancellationToken cancellationToken = default) =>
        _client.SetSelfPopupStatusAsync<TData>(_spaceId, id, campaignId, status, language, contentType, withSegmentCompute, cancellationToken);

    /// <summary>
    /// Sets statuses for the profile given, which MessageClient has no method for. The profile
    /// comes before the popups here, but after them in DeletePopupsStatusesAsync.
    /// </summary>
    public Task<Popup[]> SetPopupStatusesAsync(
        Guid profileId, IEnumerable<PopupId> popups, PopupStatus status, string? language = null, ContentType contentType = ContentType.Text, bool? withSegmentCompute = null, CancellationToken cancellationToken = default) =>
        _client.SetPopupStatusesAsync(_spaceId, profileId, popups, status, language, contentType, withSegmentCompute, cancellationToken);

    public Task<Popup<TData>> SetPopupStatusAsync<TData>(
        Guid profileId, string id, string campaignId, PopupStatus status, string? language = null, ContentType contentType = ContentType.Text, bool? withSegmentCompute = null, CancellationToken cancellationToken = default) =>
        _client.SetPopupStatusAsync<TData>(_spaceId, profileId, id, campaignId, status, language, contentType, withSegmentCompute, cancellationToken);

    /// <summary>
    /// Needs a profile even for the current player, as there is no Self form. The result carries no
    /// popups, so a caller that needs the new state must fetch it.
    /// </summary>
    public Task DeletePopupsStatusesAsync(IEnumerable<PopupId> popups, Guid profileId, CancellationToken cancellationToken = default) =>
        _client.DeletePopupsStatusesAsync(_spaceId, popups, profileId, cancellationToken);

    /// <summary>
    /// Takes full records and no profile, so the call is bound to the space and not to one player.
    /// </summary>
    public Task CreateOrUpdatePopupsAsync(IEnumerable<PopupFull> popups, CancellationToken cancellationToken = default) =>
        _client.CreateOrUpdatePopupsAsync(_spaceId, popups, cancellationToken);

    public Task<PopupFull[]> GetDeployedPopupsAsync(CancellationToken cancellationToken = default) => _client.GetDeployedPopupsAsync(_spaceId, cancellationToken);

    /// <summary>
    /// Ids are enough here, unlike in CreateOrUpdatePopupsAsync, which needs the full records.
    /// </summary>
    public Task CleanPopupsAsync(IEnumerable<PopupId> popups, CancellationToken cancellationToken = default) => _client.CleanPopupsAsync(_spaceId, popups, cancellationToken);

    public Task<PopupFull[]> GetOrphanDeployedPopupsAsync(CancellationToken cancellationToken = default) => _client.GetOrphanDeployedPopupsAsync(_spaceId, cancellationToken);

    /// <summary>
    /// The space is the only thing that limits this call. To look before deleting, call
    /// GetOrphanDeployedPopupsAsync, though the set may have changed by the time of the second
    /// call.
    /// </summary>
    public Task<PopupFull[]> DeleteOrphanDeployedPopupsAsync(CancellationToken cancellationToken = default) => _client.DeleteOrphanDeployedPopupsAsync(_spaceId, cancellationToken);
}

/// <summary>Creates clients for a space.</summary>
public static class DynamicPopupClientExtensions
{
    /// <summary>
    /// Each call makes a new wrapper and leaves the given client as it is, so it can be repeated
    /// for other spaces.
    /// </summary>
    public static PopupClient ForSpace(this IDynamicPopupClient client, Guid spaceId) => new(spaceId, client);
}
