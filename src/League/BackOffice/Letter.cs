/*
 * Holds a letter and the status kept of it for each player, which is unread until one is saved.
 */
using System.Text.Json.Serialization;

namespace Zarn.League.BackOffice;

/// <summary>A message in the inbox of players.</summary>
internal sealed record Letter : Mail
{
    public string[] Flags { get; init; } = [];
    public bool Warning { get; init; }
    public DateTime DeliveryDateTime { get; init; }
    public DateTime? ExpirationDateTime { get; init; }

    /// <summary>
    /// Without an expiration the comparison with null is false, so the letter stays; at the exact
    /// moment of expiration it is gone.
    /// </summary>
    public bool IsThere(DateTime now) => DeliveryDateTime <= now && !(ExpirationDateTime <= now);
}

[JsonConverter(typeof(JsonStringEnumConverter<LetterStatus>))]
internal enum LetterStatus
{
    Unread,
    Read,
    Archive,
}

internal sealed record LetterState(LetterStatus Status = LetterStatus.Unread)
{
    /// <summary>
    /// MailArea's new() constraint needs this constructor; a default parameter value doesn't
    /// satisfy it.
    /// </summary>
    public LetterState()
        : this(LetterStatus.Unread)
    {
    }
}
