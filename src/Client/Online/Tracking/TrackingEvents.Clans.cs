/*
 * Turns club changes, objectives and chats into analytics signals, handing each straight to Send
 * instead of holding it through SendWhenReady. Nothing is remembered between a start and its stop,
 * so the caller has to pair them. The signals have the same names and attributes as those of
 * SendClubUpdate and its siblings, so reporting one happening through both sets calls Send twice.
 */
using System.Globalization;

namespace Zarn.Online.Tracking;

// Signals about clubs and their chat.
public static partial class TrackingEvents
{
    public static void SendClanUpdate(string clanId, string clanType, string captainId, string managerId, string clanAction) =>
        Send("OnClubUpdate", ("clubID", clanId), ("clubType", clanType), ("captainID", captainId), ("managerID", managerId), ("clubAction", clanAction));

    /// <summary>
    /// The milestone goes out as text, 3 as "3", while the chat's duration and counts stay numbers.
    /// </summary>
    public static void SendOnContextStartClanObjective(string clanId, string clanType, string managerId, int milestone, string rewardIds) =>
        Send("OnContextStartClubObjective", ("clubID", clanId), ("clubType", clanType), ("managerID", managerId),
            ("milestone", milestone.ToString(CultureInfo.InvariantCulture)), ("rewardIDList", rewardIds));

    public static void SendOnContextStopClanObjective(string clanId) => Send("OnContextStopClubObjective", ("clubID", clanId));

    /// <param name="clanId">The club's id.</param>
    /// <param name="followedEvent">The event that the player is following at the same time; null for none.</param>
    public static void SendOnContextStartClanChat(string clanId, Guid? followedEvent) =>
        Send("OnContextStartClubChat", ("clubChatContext", followedEvent?.ToString() ?? NotApplicable), ("clubID", clanId));

    /// <summary>
    /// The caller measures the seconds and counts the messages, because no chat state is kept here.
    /// </summary>
    public static void SendOnContextStopClanChat(string clanId, int seconds, int messagesSent, int messagesDeleted, string reactionsUsed) =>
        Send("OnContextStopClubChat", ("clubID", clanId), ("duration", seconds), ("nbMessages", messagesSent), ("nbMessagesDeleted", messagesDeleted),
            ("reactionsUsed", reactionsUsed));
}
