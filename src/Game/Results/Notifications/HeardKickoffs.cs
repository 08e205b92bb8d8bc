namespace Zarn.Results.Notifications;

/// <summary>
/// The reminders of kick-offs that the player has had since signing in. They are kept here, because the main menu is built anew after each
/// lesson.
/// </summary>
public sealed class HeardKickoffs
{
    /// <summary>
    /// Since when there have been no reminders, because the main menu is closed, as during a lesson, or because the player is looking at rewards;
    /// null while they come on time.
    /// </summary>
    internal DateTime? SilentSince { get; set; }

    internal HashSet<KickoffReminder> Told { get; } = [];
}

/// <summary>A reminder for an event, and the time in which it is useful.</summary>
internal sealed record KickoffReminder(Guid EventId, DateTime From, DateTime Until, bool IsBefore);
