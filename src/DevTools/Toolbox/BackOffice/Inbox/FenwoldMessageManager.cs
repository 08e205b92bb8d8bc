/*
 * Lists the player's messages by status and changes that status, through requests sent with the
 * given OnlineSDK. A list takes two requests: one for the headers, which are filtered here, and
 * one for the content of those that match. TestMessage then picks the title and body out of each
 * answer. A failed request ends the call, and its error becomes the result.
 */
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;

namespace Zarn.DevTools.Toolbox.BackOffice.Inbox;

/// <summary>The messages from the league to the player.</summary>
public interface IFenwoldMessageManager
{
    Task<OnlineAsyncResult<TestMessage[]>> GetUnreadMessages(CancellationToken cancellationToken = default);

    Task<OnlineAsyncResult<TestMessage[]>> GetReadMessages(CancellationToken cancellationToken = default);

    Task<OnlineAsyncResult<Message>> MarkMessageAsUnread(MessageId message, CancellationToken cancellationToken = default);

    Task<OnlineAsyncResult<Message>> MarkMessageAsRead(MessageId message, CancellationToken cancellationToken = default);
}

/// <summary>A message with the text to show.</summary>
public sealed record TestMessage(string Title, string Body, MessageExtended RefMessage)
{
    /// <summary>
    /// Tells the status at the time of the fetch: marking a message returns a new Message and
    /// leaves this one as it was.
    /// </summary>
    public bool IsRead => RefMessage.Status == MessageStatus.Read;

    public static TestMessage Of(MessageExtended message)
    {
        // Message doesn't declare the title and body, so the converter has put them into
        // AdditionalData; the more specific type makes them readable as members.
        DemoInboxMessage text = message.As<DemoInboxMessage>();
        return new TestMessage(text.Title, text.Body, message);
    }
}

/// <summary>Fetches the messages from the back office each time, without saving them.</summary>
public sealed class FenwoldMessageManager(OnlineSDK online) : IFenwoldMessageManager
{
    private static readonly OnlineCall _fetch = new(FeatureCode.Fenwold, FenwoldCode.FetchMessages, LogCategory.Online);
    private static readonly OnlineCall _fetchData = new(FeatureCode.Fenwold, FenwoldCode.FetchMessageData, LogCategory.Online);
    private static readonly OnlineCall _update = new(FeatureCode.Fenwold, FenwoldCode.UpdateMessageStatus, LogCategory.Online);

    private string BaseAddress => $"{online.Urls.BackOffice}/message/me";

    private static string Language => $"language={LocalizationDB.ActiveLocaleCode}";

    public Task<OnlineAsyncResult<TestMessage[]>> GetUnreadMessages(CancellationToken cancellationToken) => GetMessagesWithStatus(MessageStatus.Unread, cancellationToken);

    public Task<OnlineAsyncResult<TestMessage[]>> GetReadMessages(CancellationToken cancellationToken) => GetMessagesWithStatus(MessageStatus.Read, cancellationToken);

    public Task<OnlineAsyncResult<Message>> MarkMessageAsUnread(MessageId message, CancellationToken cancellationToken) => SetMessageStatus(message, MessageStatus.Unread, cancellationToken);

    public Task<OnlineAsyncResult<Message>> MarkMessageAsRead(MessageId message, CancellationToken cancellationToken) => SetMessageStatus(message, MessageStatus.Read, cancellationToken);

    private async Task<OnlineAsyncResult<TestMessage[]>> GetMessagesWithStatus(MessageStatus status, CancellationToken cancellationToken)
    {
        OnlineAsyncResult<Message[]> headers = await online.Send<Message[]>(ZarnHttpRequest.Ask($"{BaseAddress}/headers?{Language}"), _fetch, cancellationToken);
        if (headers.Failed)
            return headers.Error;
        // The headers are requested without a status, so the choice is made here. Of headers that
        // are Read, Unread and Archive, GetUnreadMessages keeps the second alone; archived ones
        // are in neither list.
        MessageId[] wanted = MessageId.Of(headers.Result.Where(message => message.Status == status));
        // With no ids there is no content to ask for, so the second request is saved.
        if (wanted.Length == 0)
            return Array.Empty<TestMessage>();
        OnlineAsyncResult<MessageExtended[]> messages = await online.Send<MessageExtended[]>(ZarnHttpRequest.Ask($"{BaseAddress}?{Language}", wanted), _fetchData, cancellationToken);
        // The status isn't compared again, so a message marked between the two requests is
        // returned with the status in the second answer.
        return messages.Failed ? messages.Error : messages.Result.Select(TestMessage.Of).ToArray();
    }

    /// <summary>
    /// The status stands in the path by its name, as in "status/Read", so renaming an enum member
    /// changes the address. Escaping keeps an id in one path segment: "a/b" becomes "a%2Fb".
    /// </summary>
    private Task<OnlineAsyncResult<Message>> SetMessageStatus(MessageId message, MessageStatus status, CancellationToken cancellationToken) => online.Send<Message>(
        ZarnHttpRequest.Post($"{BaseAddress}/{Uri.EscapeDataString(message.Id)}/campaign/{Uri.EscapeDataString(message.CampaignId)}/status/{status}?{Language}"), _update, cancellationToken);
}
