/*
 * Ties a message service client to one space, so that callers needn't pass the space with each
 * call. Apart from the metadata methods, which take a space of their own, the service methods put
 * the stored space before their arguments and hand the call on. They return the inner client's
 * task as it is, so results, failures and cancellation come from there. Both fields are fixed at
 * construction; ForSpace makes a new wrapper around the same inner client.
 */
using System.Text.Json;
using Zarn.DevTools.Toolbox.BackOffice.Inbox;

namespace Zarn.DevTools.Toolbox.BackOffice;

/// <summary>The message service for one space.</summary>
public sealed class MessageClient(Guid spaceId, IDynamicMessageClient client)
{
    /// <summary>
    /// Service calls read this field. In ForSpace and the metadata methods, the name spaceId means
    /// the method's own argument, which may be a different space.
    /// </summary>
    private readonly Guid _spaceId = spaceId;
    /// <summary>
    /// Shared with the wrappers that ForSpace makes, so whatever changes or ends this client
    /// affects them too.
    /// </summary>
    private readonly IDynamicMessageClient _client = client;

    /// <summary>Uses the service over the network, see <see cref="DynamicMessageClient"/>.</summary>
    public MessageClient(HttpClient httpClient, Guid spaceId, string title, IAuthHandler handler, string? serviceNamespace = null, JsonSerializerOptions? serializerSettings = null)
        : this(spaceId, new DynamicMessageClient(httpClient, title, handler, serviceNamespace, serializerSettings)) { }

    /// <summary>The client for another space.</summary>
    public MessageClient ForSpace(Guid spaceId) => new(spaceId, _client);

    /// <summary>Information about the service in any space.</summary>
    public Task<ServiceMetadataV2> GetServiceMetadataV2Async(Guid spaceId, uint? depth = null, CancellationToken cancellationToken = default) =>
        _client.GetServiceMetadataV2Async(spaceId, depth, cancellationToken);

    /// <summary>An older form of <see cref="GetServiceMetadataV2Async"/>.</summary>
    [Obsolete("use GetServiceMetadataV2Async instead")]
    public Task<ServiceMetadata> GetServiceMetadataAsync(Guid spaceId, CancellationToken cancellationToken = default) => _client.GetServiceMetadataAsync(spaceId, cancellationToken);

    /// <summary>
    /// The returned records inherit from MessageId, so the array can be given to
    /// GetSelfMessagesAsync as it is. A null language or segment setting is passed on as null; no
    /// default is filled in here.
    /// </summary>
    public Task<MessageExtended[]> GetSelfMessagesHeaderAsync(
        string? language = null, ContentType contentType = ContentType.Text, bool? withSegmentCompute = null, CancellationToken cancellationToken = default) =>
        _client.GetSelfMessagesHeaderAsync(_spaceId, language, contentType, withSegmentCompute, cancellationToken);

    /// <summary>
    /// An empty sequence is handed on like any other, so a caller that wants to save the call must
    /// check first.
    /// </summary>
    public Task<MessageExtended[]> GetSelfMessagesAsync(
        IEnumerable<MessageId> messages, string? language = null, ContentType contentType = ContentType.Text, bool? withSegmentCompute = null, CancellationToken cancellationToken = default) =>
        _client.GetSelfMessagesAsync(_spaceId, messages, language, contentType, withSegmentCompute, cancellationToken);

    /// <summary>
    /// The id and the campaign are both strings, so swapping them still compiles; named arguments
    /// prevent that.
    /// </summary>
    public Task<MessageExtended> GetSelfMessageAsync(
        string id, string campaignId, string? language = null, ContentType contentType = ContentType.Text, bool? withSegmentCompute = null, CancellationToken cancellationToken = default) =>
        _client.GetSelfMessageAsync(_spaceId, id, campaignId, language, contentType, withSegmentCompute, cancellationToken);

    /// <summary>
    /// Gives the number directly, so a caller that needs no more than a count doesn't have to fetch
    /// headers and filter them by status.
    /// </summary>
    public Task<ulong> GetSelfUnreadMessagesCountAsync(bool? withSegmentCompute = null, CancellationToken cancellationToken = default) =>
        _client.GetSelfUnreadMessagesCountAsync(_spaceId, withSegmentCompute, cancellationToken);

    /// <summary>
    /// The caller names the player by profile, whereas the Self methods pass none and leave it to
    /// the inner client to know whose messages are meant.
    /// </summary>
    public Task<MessageExtended[]> GetMessagesHeaderAsync(
        Guid profileId, string? language = null, ContentType contentType = ContentType.Text, bool? withSegmentCompute = null, CancellationToken cancellationToken = default) =>
        _client.GetMessagesHeaderAsync(_spaceId, profileId, language, contentType, withSegmentCompute, cancellationToken);

    /// <summary>
    /// The profile follows the messages here, but comes first in GetMessageAsync.
    /// </summary>
    public Task<MessageExtended[]> GetMessagesAsync(
        IEnumerable<MessageId> messages, Guid profileId, string? language = null, ContentType contentType = ContentType.Text, bool? withSegmentCompute = null, CancellationToken cancellationToken = default) =>
        _client.GetMessagesAsync(_spaceId, messages, profileId, language, contentType, withSegmentCompute, cancellationToken);

    public Task<MessageExtended> GetMessageAsync(
        Guid profileId, string id, string campaignId, string? language = null, ContentType contentType = ContentType.Text, bool? withSegmentCompute = null, CancellationToken cancellationToken = default) =>
        _client.GetMessageAsync(_spaceId, profileId, id, campaignId, language, contentType, withSegmentCompute, cancellationToken);

    public Task<ulong> GetUnreadMessagesCountAsync(Guid profileId, bool? withSegmentCompute = null, CancellationToken cancellationToken = default) =>
        _client.GetUnreadMessagesCountAsync(_spaceId, profileId, withSegmentCompute, cancellationToken);

    /// <summary>
    /// One status applies to the whole sequence, so messages that need different ones take a call
    /// for each status. This class sets statuses only in the Self form, without a profile.
    /// </summary>
    public Task<MessageExtended[]> SetSelfMessageStatusesAsync(
        IEnumerable<MessageId> messages, MessageStatus status, string? language = null, ContentType contentType = ContentType.Text, bool? withSegmentCompute = null, CancellationToken cancellationToken = default) =>
        _client.SetSelfMessageStatusesAsync(_spaceId, messages, status, language, contentType, withSegmentCompute, cancellationToken);

    public Task<MessageExtended> SetSelfMessageStatusAsync(
        string id, string campaignId, MessageStatus status, string? language = null, ContentType contentType = ContentType.Text, bool? withSegmentCompute = null, CancellationToken cancellationToken = default) =>
        _client.SetSelfMessageStatusAsync(_spaceId, id, campaignId, status, language, contentType, withSegmentCompute, cancellationToken);

    /// <summary>
    /// There is no Self form, so the profile must be given even for the current player. The plain
    /// Task tells of completion or failure, not of which messages were affected.
    /// </summary>
    public Task DeleteMessagesStatusesAsync(IEnumerable<MessageId> messages, Guid profileId, CancellationToken cancellationToken = default) =>
        _client.DeleteMessagesStatusesAsync(_spaceId, messages, profileId, cancellationToken);

    /// <summary>
    /// No profile is passed: the space and the messages alone say what the call acts on.
    /// </summary>
    public Task CreateOrUpdateMessagesAsync(IEnumerable<MessageFull> messages, CancellationToken cancellationToken = default) =>
        _client.CreateOrUpdateMessagesAsync(_spaceId, messages, cancellationToken);

    public Task<MessageFull[]> GetDeployedMessagesAsync(CancellationToken cancellationToken = default) => _client.GetDeployedMessagesAsync(_spaceId, cancellationToken);

    public Task CleanMessagesAsync(IEnumerable<MessageId> messages, CancellationToken cancellationToken = default) =>
        _client.CleanMessagesAsync(_spaceId, messages, cancellationToken);

    public Task<MessageFull[]> GetOrphanDeployedMessagesAsync(CancellationToken cancellationToken = default) => _client.GetOrphanDeployedMessagesAsync(_spaceId, cancellationToken);

    /// <summary>
    /// Takes no ids, so the caller can't narrow the choice. GetOrphanDeployedMessagesAsync passes
    /// the same space and can be called first to look.
    /// </summary>
    public Task<MessageFull[]> DeleteOrphanDeployedMessagesAsync(CancellationToken cancellationToken = default) =>
        _client.DeleteOrphanDeployedMessagesAsync(_spaceId, cancellationToken);
}

/// <summary>Creates clients for a space.</summary>
public static class DynamicMessageClientExtensions
{
    /// <summary>
    /// Wraps the given client without making another, so one client can serve several spaces.
    /// </summary>
    public static MessageClient ForSpace(this IDynamicMessageClient client, Guid spaceId) => new(spaceId, client);
}
