namespace Zarn.Online.Sdk;

/// <summary>How long an invitation or a request to join stays open.</summary>
public sealed record PendingUntil
{
    public DateTime ExpiresAt { get; init; }
}
