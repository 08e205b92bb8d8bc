namespace Zarn.SportsData.Live;

/// <summary>What the live channel tells about itself, in its own words.</summary>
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

    /// <summary>Messages of the subject were missed for good; its newest ones follow.</summary>
    public const string DataResync = "NOTIFY_DATA_RESYNC";

    /// <summary>The league doesn't answer. We go on trying, but less often.</summary>
    public const string ServerDown = "NOTIFY_SERVER_DOWN";
}

/// <summary>One message of the live channel. <paramref name="Latency"/>: its way from the league to here.</summary>
public sealed record LiveMessage(string Subject, LiveMessageType MessageType, string Content, TimeSpan Latency);

/// <summary>Why a message comes.</summary>
public enum LiveMessageType
{
    /// <summary>How things stand, for somebody who has just subscribed.</summary>
    Snapshot = 0,
    Update = 1,

    /// <summary>Missed while the connection was down.</summary>
    Recovery = 2,
    Historical = 3,
}
