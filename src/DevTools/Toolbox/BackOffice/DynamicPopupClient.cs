/*
 * Fetches, marks, deploys and deletes popups through the back office's "popup" service. Methods
 * build a Call from their arguments; the base class signs, sends and checks it, and then Ask
 * parses the answer while Do drops it. A player's lists come as Popup, single popups as
 * Popup<TData> with a type that the caller picks, and deployed content as PopupFull, in its
 * author's form. The only shared state is what the constructor received, so calls don't depend on
 * one another. Default arguments exist only in the interface.
 */
using System.Globalization;
using System.Text.Json;
using Zarn.LiveOps.Popups;

namespace Zarn.DevTools.Toolbox.BackOffice;

/// <summary>
/// All operations of the back office's popup service. "Self" is the signed-in player; only tools can use those for other players.
/// </summary>
public interface IDynamicPopupClient
{
    /// <summary>An older form of <see cref="GetServiceMetadataV2Async"/>.</summary>
    [Obsolete("use GetServiceMetadataV2Async instead")]
    Task<ServiceMetadata> GetServiceMetadataAsync(Guid spaceId, CancellationToken cancellationToken = default);

    /// <summary>Information about the service. The depth says how detailed it is.</summary>
    Task<ServiceMetadataV2> GetServiceMetadataV2Async(Guid spaceId, uint? depth = null, CancellationToken cancellationToken = default);

    /// <summary>
    /// A null trigger or limit is left out of the address, so the service then gets no restriction
    /// from the caller.
    /// </summary>
    Task<Popup[]> GetSelfPopupsAsync(
        Guid spaceId, string? trigger = null, string? language = null, ContentType contentType = ContentType.Text, int? limit = null, bool? withSegmentCompute = null, CancellationToken cancellationToken = default);

    /// <summary>
    /// TData appears only in the result, so the compiler can't infer it and callers must write it
    /// out. It has to fit the data of this particular popup.
    /// </summary>
    Task<Popup<TData>> GetSelfPopupAsync<TData>(
        Guid spaceId, string id, string campaignId, string? language = null, ContentType contentType = ContentType.Text, bool? withSegmentCompute = null, CancellationToken cancellationToken = default);

    Task<Popup[]> GetPopupsAsync(
        Guid spaceId, Guid profileId, string? trigger = null, string? language = null, ContentType contentType = ContentType.Text, int? limit = null, bool? withSegmentCompute = null, CancellationToken cancellationToken = default);

    /// <summary>
    /// Two Guids are followed by two strings, so swapping either pair still compiles; named
    /// arguments help.
    /// </summary>
    Task<Popup<TData>> GetPopupAsync<TData>(
        Guid spaceId, Guid profileId, string id, string campaignId, string? language = null, ContentType contentType = ContentType.Text, bool? withSegmentCompute = null, CancellationToken cancellationToken = default);

    /// <summary>
    /// Sets one status for all listed popups. Records derived from PopupId can be passed as they
    /// are, since only their Id and CampaignId are sent.
    /// </summary>
    Task<Popup[]> SetSelfPopupStatusesAsync(
        Guid spaceId, IEnumerable<PopupId> popups, PopupStatus status, string? language = null, ContentType contentType = ContentType.Text, bool? withSegmentCompute = null, CancellationToken cancellationToken = default);

    /// <summary>
    /// Returns the popup from the answer, so TData must fit its data even if the caller only wants
    /// to set the status.
    /// </summary>
    Task<Popup<TData>> SetSelfPopupStatusAsync<TData>(
        Guid spaceId, string id, string campaignId, PopupStatus status, string? language = null, ContentType contentType = ContentType.Text, bool? withSegmentCompute = null, CancellationToken cancellationToken = default);

    /// <summary>
    /// The player comes before the popups here, but after them in DeletePopupsStatusesAsync.
    /// </summary>
    Task<Popup[]> SetPopupStatusesAsync(
        Guid spaceId, Guid profileId, IEnumerable<PopupId> popups, PopupStatus status, string? language = null, ContentType contentType = ContentType.Text, bool? withSegmentCompute = null, CancellationToken cancellationToken = default);

    Task<Popup<TData>> SetPopupStatusAsync<TData>(
        Guid spaceId, Guid profileId, string id, string campaignId, PopupStatus status, string? language = null, ContentType contentType = ContentType.Text, bool? withSegmentCompute = null, CancellationToken cancellationToken = default);

    /// <summary>Deletes the states of popups, as if the player had never seen them.</summary>
    Task DeletePopupsStatusesAsync(Guid spaceId, IEnumerable<PopupId> popups, Guid profileId, CancellationToken cancellationToken = default);

    Task CreateOrUpdatePopupsAsync(Guid spaceId, IEnumerable<PopupFull> popups, CancellationToken cancellationToken = default);

    Task<PopupFull[]> GetDeployedPopupsAsync(Guid spaceId, CancellationToken cancellationToken = default);

    /// <summary>Deletes popups for all players.</summary>
    Task CleanPopupsAsync(Guid spaceId, IEnumerable<PopupId> popups, CancellationToken cancellationToken = default);

    /// <summary>The popups that belong to no campaign.</summary>
    Task<PopupFull[]> GetOrphanDeployedPopupsAsync(Guid spaceId, CancellationToken cancellationToken = default);

    Task<PopupFull[]> DeleteOrphanDeployedPopupsAsync(Guid spaceId, CancellationToken cancellationToken = default);
}

/// <summary>Uses the service over the network.</summary>
public sealed class DynamicPopupClient(HttpClient httpClient, string title, IAuthHandler handler, string? serviceNamespace = null, JsonSerializerOptions? serializerSettings = null)
    : BackOfficeClient(httpClient, "popup", title, handler, serviceNamespace, serializerSettings), IDynamicPopupClient
{
    /// <summary>
    /// With this, an answer that is valid JSON but doesn't fit the requested type, such as a wrong
    /// TData, throws a RestClientJsonException with code 5500 and the content. An answer that isn't
    /// JSON at all, such as an empty one, still throws the parser's own exception.
    /// </summary>
    private protected override bool ExplainsUnexpectedJson => true;

    /// <summary>
    /// Repeats the attribute so that calls through the class are warned about too.
    /// </summary>
    [Obsolete("use GetServiceMetadataV2Async instead")]
    public Task<ServiceMetadata> GetServiceMetadataAsync(Guid spaceId, CancellationToken cancellationToken) =>
        Ask<ServiceMetadata>(spaceId, Get("/servicemetadata"), cancellationToken);

    /// <summary>
    /// Differs from the older method in its address, /v2 instead of /v1, and in the optional depth.
    /// With returns the Call unchanged when depth is null.
    /// </summary>
    public Task<ServiceMetadataV2> GetServiceMetadataV2Async(Guid spaceId, uint? depth, CancellationToken cancellationToken) =>
        Ask<ServiceMetadataV2>(
        spaceId, (Get("/servicemetadata") with { Version = 2 }).With("depth", depth?.ToString(CultureInfo.InvariantCulture)), cancellationToken);

    /// <summary>
    /// With puts '?' before the first parameter that has a value and '&amp;' before later ones, so
    /// any of them may be null. Trigger "login" and limit 5 alone give
    /// "/me?trigger=login&amp;limit=5".
    /// </summary>
    public Task<Popup[]> GetSelfPopupsAsync(
        Guid spaceId, string? trigger, string? language, ContentType contentType, int? limit, bool? withSegmentCompute, CancellationToken cancellationToken) =>
        Ask<Popup[]>(
        spaceId, Get("/me").With("trigger", trigger).In(language, contentType, withSegmentCompute).With("limit", limit?.ToString(CultureInfo.InvariantCulture)), cancellationToken);

    /// <summary>
    /// The ids are escaped by One because they become path segments. MayMiss selects the exception
    /// with NotFoundErrorDefinition[] for a 404.
    /// </summary>
    public Task<Popup<TData>> GetSelfPopupAsync<TData>(
        Guid spaceId, string id, string campaignId, string? language, ContentType contentType, bool? withSegmentCompute, CancellationToken cancellationToken) =>
        Ask<Popup<TData>>(spaceId, (Get($"/me/{One(id, campaignId)}") with { MayMiss = true }).In(language, contentType, withSegmentCompute), cancellationToken);

    /// <summary>
    /// The limit isn't checked here: 0 is sent as "limit=0", which is not the same as null. The
    /// segment flag isn't part of the query but goes into a header.
    /// </summary>
    public Task<Popup[]> GetPopupsAsync(
        Guid spaceId, Guid profileId, string? trigger, string? language, ContentType contentType, int? limit, bool? withSegmentCompute, CancellationToken cancellationToken) =>
        Ask<Popup[]>(
        spaceId, Get($"/profile/{profileId}").With("trigger", trigger).In(language, contentType, withSegmentCompute).With("limit", limit?.ToString(CultureInfo.InvariantCulture)), cancellationToken);

    public Task<Popup<TData>> GetPopupAsync<TData>(
        Guid spaceId, Guid profileId, string id, string campaignId, string? language, ContentType contentType, bool? withSegmentCompute, CancellationToken cancellationToken) =>
        Ask<Popup<TData>>(spaceId, (Get($"/profile/{profileId}/{One(id, campaignId)}") with { MayMiss = true }).In(language, contentType, withSegmentCompute), cancellationToken);

    /// <summary>
    /// IdsOf builds its array at once, so a null sequence or element throws directly from this call
    /// and not through the task. The body is serialised by its runtime type, so an array of larger
    /// records would otherwise be sent with all their members.
    /// </summary>
    public Task<Popup[]> SetSelfPopupStatusesAsync(
        Guid spaceId, IEnumerable<PopupId> popups, PopupStatus status, string? language, ContentType contentType, bool? withSegmentCompute, CancellationToken cancellationToken) =>
        Ask<Popup[]>(spaceId, (Post($"/me/status/{status}", IdsOf(popups)) with { MayMiss = true }).In(language, contentType, withSegmentCompute), cancellationToken);

    /// <summary>
    /// Parsing follows the 200 answer, so a RestClientJsonException doesn't show that the status
    /// was left unchanged.
    /// </summary>
    public Task<Popup<TData>> SetSelfPopupStatusAsync<TData>(
        Guid spaceId, string id, string campaignId, PopupStatus status, string? language, ContentType contentType, bool? withSegmentCompute, CancellationToken cancellationToken) =>
        Ask<Popup<TData>>(spaceId, (Post($"/me/{One(id, campaignId)}/status/{status}") with { MayMiss = true }).In(language, contentType, withSegmentCompute), cancellationToken);

    public Task<Popup[]> SetPopupStatusesAsync(
        Guid spaceId, Guid profileId, IEnumerable<PopupId> popups, PopupStatus status, string? language, ContentType contentType, bool? withSegmentCompute, CancellationToken cancellationToken) =>
        Ask<Popup[]>(spaceId, (Post($"/profile/{profileId}/status/{status}", IdsOf(popups)) with { MayMiss = true }).In(language, contentType, withSegmentCompute), cancellationToken);

    /// <summary>
    /// Id "p1" in campaign "c1" gives "/profile/{profileId}/p1/campaign/c1/status/{status}". The
    /// address says everything, so there is no body.
    /// </summary>
    public Task<Popup<TData>> SetPopupStatusAsync<TData>(
        Guid spaceId, Guid profileId, string id, string campaignId, PopupStatus status, string? language, ContentType contentType, bool? withSegmentCompute, CancellationToken cancellationToken) =>
        Ask<Popup<TData>>(
        spaceId, (Post($"/profile/{profileId}/{One(id, campaignId)}/status/{status}") with { MayMiss = true }).In(language, contentType, withSegmentCompute), cancellationToken);

    /// <summary>
    /// Asks for explained errors, which Delete leaves off by default, so a 424 carries the
    /// definitions of the failure.
    /// </summary>
    public Task DeletePopupsStatusesAsync(Guid spaceId, IEnumerable<PopupId> popups, Guid profileId, CancellationToken cancellationToken) =>
        Do(spaceId, Delete($"/profile/{profileId}/status", IdsOf(popups), explains: true), cancellationToken);

    /// <summary>
    /// Unlike the ids, the popups are not copied first: they are enumerated while the body is
    /// serialised, so the sequence must not change before the task ends.
    /// </summary>
    public Task CreateOrUpdatePopupsAsync(Guid spaceId, IEnumerable<PopupFull> popups, CancellationToken cancellationToken) =>
        Do(spaceId, Put(popups), cancellationToken);

    /// <summary>
    /// Data stays a JsonElement, so popups with different kinds of data fit into one array. An
    /// entry that has only FatigueHours, say 2, is read as FatigueSeconds 7200.
    /// </summary>
    public Task<PopupFull[]> GetDeployedPopupsAsync(Guid spaceId, CancellationToken cancellationToken) =>
        Ask<PopupFull[]>(spaceId, Get(explains: false), cancellationToken);

    /// <summary>
    /// An empty sequence still sends a request, with "[]" as its body. The address is the one that
    /// lists and stores popups, so the DELETE method alone makes this a removal.
    /// </summary>
    public Task CleanPopupsAsync(Guid spaceId, IEnumerable<PopupId> popups, CancellationToken cancellationToken) =>
        Do(spaceId, Delete(body: IdsOf(popups)), cancellationToken);

    public Task<PopupFull[]> GetOrphanDeployedPopupsAsync(Guid spaceId, CancellationToken cancellationToken) =>
        Ask<PopupFull[]>(spaceId, Get("/orphans", explains: false), cancellationToken);

    /// <summary>
    /// Sends neither ids nor a body, and unlike CleanPopupsAsync it reads the answer, as PopupFull
    /// records.
    /// </summary>
    public Task<PopupFull[]> DeleteOrphanDeployedPopupsAsync(Guid spaceId, CancellationToken cancellationToken) =>
        Ask<PopupFull[]>(spaceId, Delete("/orphans"), cancellationToken);

    /// <summary>The plain ids of popups whose records have more members.</summary>
    private static PopupId[] IdsOf(IEnumerable<PopupId> popups) => [.. popups.Select(static one => new PopupId { Id = one.Id, CampaignId = one.CampaignId })];
}
