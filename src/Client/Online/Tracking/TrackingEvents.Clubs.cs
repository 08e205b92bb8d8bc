/*
 * Builds the signals about a club's changes, its objectives and its chat, and passes each to Send
 * without keeping state. Analytics receives the quoted names, so renaming a parameter leaves the
 * signal alone, but editing a quoted name changes the data. SendClanUpdate and its siblings use
 * the same quoted names, so both sets must change together to stay alike.
 */
using System.Globalization;

namespace Zarn.Online.Tracking;

// Clubs and their chat.
public static partial class TrackingEvents
{
    public static void SendClubUpdate(string clubId, string clubType, string captainId, string managerId, string clubAction) =>
        Send("OnClubUpdate", ("clubID", clubId), ("clubType", clubType), ("captainID", captainId), ("managerID", managerId), ("clubAction", clubAction));

    /// <summary>
    /// Formatting with the invariant culture keeps the milestone's text independent of the device's
    /// language.
    /// </summary>
    public static void SendOnContextStartClubObjective(string clubId, string clubType, string managerId, int milestone, string rewardIds) =>
        Send("OnContextStartClubObjective", ("clubID", clubId), ("clubType", clubType), ("managerID", managerId),
            ("milestone", milestone.ToString(CultureInfo.InvariantCulture)), ("rewardIDList", rewardIds));

    /// <summary>
    /// Carries only the club's id; milestone and rewards are in the start signal.
    /// </summary>
    public static void SendOnContextStopClubObjective(string clubId) => Send("OnContextStopClubObjective", ("clubID", clubId));

    /// <param name="clubId">The club.</param>
    /// <param name="followedEvent">The event that the player follows meanwhile, if any.</param>
    public static void SendOnContextStartClubChat(string clubId, Guid? followedEvent) =>
        Send("OnContextStartClubChat", ("clubChatContext", followedEvent?.ToString() ?? NotApplicable), ("clubID", clubId));

    public static void SendOnContextStopClubChat(string clubId, int seconds, int messagesSent, int messagesDeleted, string reactionsUsed) =>
        Send("OnContextStopClubChat", ("clubID", clubId), ("duration", seconds), ("nbMessages", messagesSent), ("nbMessagesDeleted", messagesDeleted),
            ("reactionsUsed", reactionsUsed));
}
