/*
 * Reads, marks, deploys and deletes messages through the back office's "message" service. Each
 * method describes one request as a Call and hands it to Ask, which parses the answer, or to Do,
 * which only checks it; the base class authenticates and sends it, and accepts no status but 200.
 * Addresses with /me leave it to the authentication to say who the player is, while those with
 * /profile name the player. The client keeps nothing between calls, so they need no order. Default
 * arguments stand only in the interface, so code that holds the class itself must pass them all.
 */
using System.Globalization;
using System.Text.Json;
using Zarn.DevTools.Toolbox.BackOffice.Inbox;

namespace Zarn.DevTools.Toolbox.BackOffice;

/// <summary>
/// All operations of the back office's message service. "Self" is the signed-in player; only tools can use those for other players.
/// </summary>
public interface IDynamicMessageClient
{
    /// <summary>An older form of <see cref="GetServiceMetadataV2Async"/>.</summary>
    [Obsolete("use GetServiceMetadataV2Async instead")]
    Task<ServiceMetadata> GetServiceMetadataAsync(Guid spaceId, CancellationToken cancellationToken = default);

    /// <summary>Information about the service. The depth says how detailed it is.</summary>
    Task<ServiceMetadataV2> GetServiceMetadataV2Async(Guid spaceId, uint? depth = null, CancellationToken cancellationToken = default);

    /// <summary>The player's messages without their content.</summary>
    Task<MessageExtended[]> GetSelfMessagesHeaderAsync(
        Guid spaceId, string? language = null, ContentType contentType = ContentType.Text, bool? withSegmentCompute = null, CancellationToken cancellationToken = default);

    /// <summary>
    /// Needs the ids of the wanted messages, whereas GetSelfMessagesHeaderAsync takes none. A null
    /// language isn't sent, which leaves the choice to the service.
    /// </summary>
    Task<MessageExtended[]> GetSelfMessagesAsync(
        Guid spaceId, IEnumerable<MessageId> messages, string? language = null, ContentType contentType = ContentType.Text, bool? withSegmentCompute = null, CancellationToken cancellationToken = default);

    /// <summary>
    /// Throws a RestClientException&lt;NotFoundErrorDefinition[]&gt; when the service answers 404.
    /// Both ids are strings, so the compiler doesn't notice when they are swapped.
    /// </summary>
    Task<MessageExtended> GetSelfMessageAsync(
        Guid spaceId, string id, string campaignId, string? language = null, ContentType contentType = ContentType.Text, bool? withSegmentCompute = null, CancellationToken cancellationToken = default);

    /// <summary>
    /// The flag has three states: true and false are sent as a header, and null sends none.
    /// </summary>
    Task<ulong> GetSelfUnreadMessagesCountAsync(Guid spaceId, bool? withSegmentCompute = null, CancellationToken cancellationToken = default);

    /// <summary>A player's messages without their content.</summary>
    Task<MessageExtended[]> GetMessagesHeaderAsync(
        Guid spaceId, Guid profileId, string? language = null, ContentType contentType = ContentType.Text, bool? withSegmentCompute = null, CancellationToken cancellationToken = default);

    Task<MessageExtended[]> GetMessagesAsync(
        Guid spaceId, IEnumerable<MessageId> messages, Guid profileId, string? language = null, ContentType contentType = ContentType.Text, bool? withSegmentCompute = null, CancellationToken cancellationToken = default);

    /// <summary>
    /// The space and the player are neighbouring Guids, so swapped arguments still compile.
    /// </summary>
    Task<MessageExtended> GetMessageAsync(
        Guid spaceId, Guid profileId, string id, string campaignId, string? language = null, ContentType contentType = ContentType.Text, bool? withSegmentCompute = null, CancellationToken cancellationToken = default);

    Task<ulong> GetUnreadMessagesCountAsync(Guid spaceId, Guid profileId, bool? withSegmentCompute = null, CancellationToken cancellationToken = default);

    /// <summary>
    /// Gives the same status to all listed messages in one request. Only the signed-in player's can
    /// be set; there is no counterpart for other players.
    /// </summary>
    Task<MessageExtended[]> SetSelfMessageStatusesAsync(
        Guid spaceId, IEnumerable<MessageId> messages, MessageStatus status, string? language = null, ContentType contentType = ContentType.Text, bool? withSegmentCompute = null, CancellationToken cancellationToken = default);

    Task<MessageExtended> SetSelfMessageStatusAsync(
        Guid spaceId, string id, string campaignId, MessageStatus status, string? language = null, ContentType contentType = ContentType.Text, bool? withSegmentCompute = null, CancellationToken cancellationToken = default);

    /// <summary>Deletes the states of messages, as if the player had never seen them.</summary>
    Task DeleteMessagesStatusesAsync(Guid spaceId, IEnumerable<MessageId> messages, Guid profileId, CancellationToken cancellationToken = default);

    Task CreateOrUpdateMessagesAsync(Guid spaceId, IEnumerable<MessageFull> messages, CancellationToken cancellationToken = default);

    /// <summary>
    /// Has no language parameter because the authored form holds the translations itself, in
    /// Languages, each with its path in Data.
    /// </summary>
    Task<MessageFull[]> GetDeployedMessagesAsync(Guid spaceId, CancellationToken cancellationToken = default);

    /// <summary>Deletes messages for all players.</summary>
    Task CleanMessagesAsync(Guid spaceId, IEnumerable<MessageId> messages, CancellationToken cancellationToken = default);

    /// <summary>The messages that belong to no campaign.</summary>
    Task<MessageFull[]> GetOrphanDeployedMessagesAsync(Guid spaceId, CancellationToken cancellationToken = default);

    /// <summary>
    /// Takes no ids, so the service decides which messages are orphans.
    /// GetOrphanDeployedMessagesAsync shows them beforehand.
    /// </summary>
    Task<MessageFull[]> DeleteOrphanDeployedMessagesAsync(Guid spaceId, CancellationToken cancellationToken = default);
}

/// <summary>Uses the service over the network.</summary>
public sealed class DynamicMessageClient(
        HttpClient httpClient, string title, IAuthHandler handler, string? serviceNamespace = null, JsonSerializerOptions? serializerSettings = null)
    : BackOfficeClient(httpClient, "message", title, handler, serviceNamespace, serializerSettings), IDynamicMessageClient
{
    /// <summary>
    /// The attribute is repeated because the one on the interface gives no warning to code that
    /// calls through the class. The Call keeps its default Version of 1, so the address starts with
    /// /v1.
    /// </summary>
    [Obsolete("use GetServiceMetadataV2Async instead")]
    public Task<ServiceMetadata> GetServiceMetadataAsync(Guid spaceId, CancellationToken cancellationToken) =>
        Ask<ServiceMetadata>(spaceId, Get("/servicemetadata"), cancellationToken);

    /// <summary>
    /// The parentheses make With work on the copy that has Version 2. A depth of 3 gives an address
    /// that starts with /v2 and ends with "/servicemetadata?depth=3"; null adds no query.
    /// </summary>
    public Task<ServiceMetadataV2> GetServiceMetadataV2Async(Guid spaceId, uint? depth, CancellationToken cancellationToken) =>
        Ask<ServiceMetadataV2>(
        spaceId, (Get("/servicemetadata") with { Version = 2 }).With("depth", depth?.ToString(CultureInfo.InvariantCulture)), cancellationToken);

    /// <summary>
    /// A POST without a body, although it only reads. In adds just what differs from the defaults:
    /// "fr" with Html gives "?language=fr&amp;contentType=Html", while null with Text gives no
    /// query.
    /// </summary>
    public Task<MessageExtended[]> GetSelfMessagesHeaderAsync(
        Guid spaceId, string? language, ContentType contentType, bool? withSegmentCompute, CancellationToken cancellationToken) =>
        Ask<MessageExtended[]>(spaceId, Post("/me/headers").In(language, contentType, withSegmentCompute), cancellationToken);

    /// <summary>
    /// The ids travel in the body, so a long list doesn't lengthen the address.
    /// </summary>
    public Task<MessageExtended[]> GetSelfMessagesAsync(
        Guid spaceId, IEnumerable<MessageId> messages, string? language, ContentType contentType, bool? withSegmentCompute, CancellationToken cancellationToken) =>
        Ask<MessageExtended[]>(spaceId, Post("/me", MessageId.Of(messages)).In(language, contentType, withSegmentCompute), cancellationToken);

    /// <summary>
    /// One escapes both ids, so "gift 1" in campaign "a/b" becomes "/me/gift%201/campaign/a%2Fb"
    /// and a slash can't add a path segment. Without MayMiss, a 404 would give the plain
    /// RestClientException instead of the typed one with code 5200.
    /// </summary>
    public Task<MessageExtended> GetSelfMessageAsync(
        Guid spaceId, string id, string campaignId, string? language, ContentType contentType, bool? withSegmentCompute, CancellationToken cancellationToken) =>
        Ask<MessageExtended>(spaceId, (Get($"/me/{One(id, campaignId)}") with { MayMiss = true }).In(language, contentType, withSegmentCompute), cancellationToken);

    /// <summary>
    /// Uses For instead of In, as a number has no language or format. The whole answer is read as
    /// one ulong, not as an object that contains it.
    /// </summary>
    public Task<ulong> GetSelfUnreadMessagesCountAsync(Guid spaceId, bool? withSegmentCompute, CancellationToken cancellationToken) =>
        Ask<ulong>(spaceId, Get("/me/unread/count").For(withSegmentCompute), cancellationToken);

    /// <summary>
    /// The compiler passes this method's name to Ask, and the request's options keep it as
    /// "GetMessagesHeader", without "Async". Calling Ask from a shared helper would record the
    /// helper's name instead.
    /// </summary>
    public Task<MessageExtended[]> GetMessagesHeaderAsync(
        Guid spaceId, Guid profileId, string? language, ContentType contentType, bool? withSegmentCompute, CancellationToken cancellationToken) =>
        Ask<MessageExtended[]>(spaceId, Post($"/profile/{profileId}/headers").In(language, contentType, withSegmentCompute), cancellationToken);

    public Task<MessageExtended[]> GetMessagesAsync(
        Guid spaceId, IEnumerable<MessageId> messages, Guid profileId, string? language, ContentType contentType, bool? withSegmentCompute, CancellationToken cancellationToken) =>
        Ask<MessageExtended[]>(spaceId, Post($"/profile/{profileId}", MessageId.Of(messages)).In(language, contentType, withSegmentCompute), cancellationToken);

    /// <summary>
    /// The status 404 alone selects the typed exception, so its type doesn't tell whether the
    /// player, the campaign or the message is missing.
    /// </summary>
    public Task<MessageExtended> GetMessageAsync(
        Guid spaceId, Guid profileId, string id, string campaignId, string? language, ContentType contentType, bool? withSegmentCompute, CancellationToken cancellationToken) =>
        Ask<MessageExtended>(
        spaceId, (Get($"/profile/{profileId}/{One(id, campaignId)}") with { MayMiss = true }).In(language, contentType, withSegmentCompute), cancellationToken);

    public Task<ulong> GetUnreadMessagesCountAsync(Guid spaceId, Guid profileId, bool? withSegmentCompute, CancellationToken cancellationToken) =>
        Ask<ulong>(spaceId, Get($"/profile/{profileId}/unread/count").For(withSegmentCompute), cancellationToken);

    /// <summary>
    /// The status becomes the last part of the path, as text, and the ids form the body. MayMiss
    /// makes a 404 for the list throw the typed exception too.
    /// </summary>
    public Task<MessageExtended[]> SetSelfMessageStatusesAsync(
        Guid spaceId, IEnumerable<MessageId> messages, MessageStatus status, string? language, ContentType contentType, bool? withSegmentCompute, CancellationToken cancellationToken) =>
        Ask<MessageExtended[]>(spaceId, (Post($"/me/status/{status}", MessageId.Of(messages)) with { MayMiss = true }).In(language, contentType, withSegmentCompute), cancellationToken);

    public Task<MessageExtended> SetSelfMessageStatusAsync(
        Guid spaceId, string id, string campaignId, MessageStatus status, string? language, ContentType contentType, bool? withSegmentCompute, CancellationToken cancellationToken) =>
        Ask<MessageExtended>(
        spaceId, (Post($"/me/{One(id, campaignId)}/status/{status}") with { MayMiss = true }).In(language, contentType, withSegmentCompute), cancellationToken);

    /// <summary>
    /// Delete turns Explains off unless told otherwise. With it on, a 424 throws an exception with
    /// ErrorDefinition&lt;JsonElement&gt;[] and code 5400; without it, the plain one.
    /// </summary>
    public Task DeleteMessagesStatusesAsync(Guid spaceId, IEnumerable<MessageId> messages, Guid profileId, CancellationToken cancellationToken) =>
        Do(spaceId, Delete($"/profile/{profileId}/status", MessageId.Of(messages), explains: true), cancellationToken);

    /// <summary>
    /// The sequence is first enumerated when the body is serialised, after authentication. It must
    /// stay valid until then, and an error in a lazy sequence comes out of the task, not out of
    /// this call.
    /// </summary>
    public Task CreateOrUpdateMessagesAsync(Guid spaceId, IEnumerable<MessageFull> messages, CancellationToken cancellationToken) =>
        Do(spaceId, Put(messages), cancellationToken);

    /// <summary>
    /// The empty path addresses the service itself. GET, PUT and DELETE share that address for
    /// deployed messages, so only the HTTP method tells them apart.
    /// </summary>
    public Task<MessageFull[]> GetDeployedMessagesAsync(Guid spaceId, CancellationToken cancellationToken) =>
        Ask<MessageFull[]>(spaceId, Get(explains: false), cancellationToken);

    /// <summary>
    /// Do ignores the content of a 200 answer. Other statuses throw, even a successful one such as
    /// 204.
    /// </summary>
    public Task CleanMessagesAsync(Guid spaceId, IEnumerable<MessageId> messages, CancellationToken cancellationToken) =>
        Do(spaceId, Delete(body: MessageId.Of(messages)), cancellationToken);

    public Task<MessageFull[]> GetOrphanDeployedMessagesAsync(Guid spaceId, CancellationToken cancellationToken) =>
        Ask<MessageFull[]>(spaceId, Get("/orphans", explains: false), cancellationToken);

    /// <summary>
    /// The answer is parsed only after the service has replied with 200, so a JsonException from
    /// here doesn't mean that nothing was deleted.
    /// </summary>
    public Task<MessageFull[]> DeleteOrphanDeployedMessagesAsync(Guid spaceId, CancellationToken cancellationToken) =>
        Ask<MessageFull[]>(spaceId, Delete("/orphans"), cancellationToken);
}
