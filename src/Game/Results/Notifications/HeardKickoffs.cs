namespace Zarn.Results.Notifications;

/// <summary>Which kick-offs the player has heard of since signing in. The main menu, which tells of them, comes and goes.</summary>
public sealed class HeardKickoffs
{
    /// <summary>Since when nobody tells of them, as in a lesson; absent until somebody has.</summary>
    internal DateTime? SilentSince { get; set; }

    internal HashSet<KickoffReminder> Told { get; } = [];
}

/// <summary>When something is worth saying about an event, and until when.</summary>
internal sealed record KickoffReminder(Guid EventId, DateTime From, DateTime Until, bool IsBefore);
