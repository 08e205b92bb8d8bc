using System.Text.Json.Serialization;
using Zarn.Online.Http;
using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>Why a request to the services platform failed, or why the client has cancelled it.</summary>
public sealed record ErrorDetails(int Code, string Description)
{
    /// <summary>The session has ended.</summary>
    public const int NoSession = 401;

    /// <summary>The player isn't allowed to do it.</summary>
    public const int Forbidden = 403;

    /// <summary>The session has ended because the account was opened on another device.</summary>
    public const int SignedInElsewhere = 4010;

    /// <summary>The league's disk is full. The change hasn't been made.</summary>
    public const int DiskFull = 507;

    public const int WrongPassword = 6930;
    public const int AccountNameTaken = 6931;
    public const int AccountInputTooShort = 6932;
    public const int NameNotAllowed = 7939;
    public const int NameTaken = 7948;
    public const int NameUnsupported = 7956;

    public const int GroupFull = 10249;

    /// <summary>The group, the invitation or the request doesn't exist any more.</summary>
    public const int GroupGone = 10251;

    public const int GroupHasTooManyPending = 10257;
    public const int ProfileHasTooManyPending = 10258;
    public const int AlreadyInGroup = 10259;
    public const int InvitationExpired = 10261;

    /// <summary>The player to remove isn't a member of the group any more.</summary>
    public const int NotGroupMember = 13584;

    public static readonly ErrorDetails Unreadable = new(2, "Unreadable answer.") { IsSilence = true };
    public static readonly ErrorDetails ShuttingDown = new(9, "Shutting down.");
    public static readonly ErrorDetails TimedOut = new(84, "Timedout.") { IsSilence = true };
    public static readonly ErrorDetails LostInternet = new(1792, "Lost internet.") { IsSilence = true };
    public static readonly ErrorDetails Cancelled = new(65534, "Cancelled.");

    /// <summary>Whether there was no answer, or none that could be read.</summary>
    [JsonIgnore]
    public bool IsSilence { get; private init; }

    /// <summary>The error in a refusal; one without a text is described by its status.</summary>
    internal static ErrorDetails Of(ZarnHttpResponse refusal)
    {
        ErrorDetails? details = string.IsNullOrWhiteSpace(refusal.Json) ? null : refusal.GetResponseAs<ErrorDetails>();
        if (details is not { Code: not 0 })
            details = new ErrorDetails(refusal.GetError().Code is > 0 and < int.MaxValue and var code ? (int)code : refusal.StatusCode, details?.Description ?? "");
        return details with { IsSilence = PassingTrouble.Is(refusal) };
    }
}
