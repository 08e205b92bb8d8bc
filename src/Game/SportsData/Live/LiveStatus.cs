namespace Zarn.SportsData.Live;

/// <summary>The states of the live channel, as it names them.</summary>
public static class LiveStatus
{
    public const string ConnectOk = "NOTIFY_CONNECT_OK";

    /// <summary>The token was refused; only a new one helps.</summary>
    public const string ConnectDeny = "NOTIFY_CONNECT_DENY";
    public const string TokenToExpire = "NOTIFY_TOKEN_TO_EXPIRE";
    public const string TokenExpired = "NOTIFY_TOKEN_EXPIRED";
    public const string TokenInvalid = "NOTIFY_TOKEN_INVALID";
    public const string TokenUpdated = "NOTIFY_TOKEN_UPDATED";
    public const string SubscribeDeny = "NOTIFY_SUBSCRIBE_DENY";
    public const string PublishDeny = "NOTIFY_PUBLISH_DENY";

    /// <summary>Messages of the subject were lost; the newest ones follow.</summary>
    public const string DataResync = "NOTIFY_DATA_RESYNC";

    /// <summary>The league doesn't answer. The client goes on trying, but less often.</summary>
    public const string ServerDown = "NOTIFY_SERVER_DOWN";
}

/// <summary>One message of the live channel. <paramref name="Latency"/> is the time that it took to arrive.</summary>
public sealed record LiveMessage(string Subject, LiveMessageType MessageType, string Content, TimeSpan Latency);

/// <summary>Why a message was sent.</summary>
public enum LiveMessageType
{
    /// <summary>The present state, sent after subscribing.</summary>
    Snapshot = 0,
    Update = 1,

    /// <summary>Missed while the connection was down.</summary>
    Recovery = 2,
    Historical = 3,
}
