namespace Zarn.Results.Notifications;

/// <summary>
/// The reminders of kick-offs that the player has had since signing in. They are kept here, because the main menu is built anew after each
/// lesson.
/// </summary>
public sealed class HeardKickoffs
{
    /// <summary>
    /// Until when the player has had all reminders, by the league's time; null before the first ones. It stands still while there is nobody to
    /// remind: during a lesson, while the player is looking at rewards, or while the machine is asleep.
    /// </summary>
    internal DateTime? ToldUntil { get; set; }

    internal HashSet<KickoffReminder> Told { get; } = [];
}

/// <summary>A reminder for an event, and the time in which it is useful.</summary>
internal sealed record KickoffReminder(Guid EventId, DateTime From, DateTime Until, bool IsBefore);
