/*
 * Builds the names under which the live channel's messages are subscribed, and sorts incoming
 * names by topic. A name is built with the stage and space of the instance, while the static tests
 * only look for the topic inside it.
 */
namespace Zarn.SportsData.Live;

/// <summary>The names of the live channel's subjects.</summary>
internal sealed class LiveSubjects(string stage, Guid spaceId)
{
    private const string Plays = "zarn.events.plays";
    private const string DeckScore = "zarn.deck.score";
    private const string Notifications = "zarn.notifications";
    private const string Claims = $"{Notifications}.claims";

    private const int FirstVersion = 1;
    private const int DeckScoreVersion = 2;

    public static bool ArePlays(string subject) => subject.Contains(Plays, StringComparison.Ordinal);

    public static bool IsDeckScore(string subject) => subject.Contains(DeckScore, StringComparison.Ordinal);

    public static bool AreClaims(string subject) => subject.Contains(Claims, StringComparison.Ordinal);

    /// <summary>
    /// The claims topic begins with the notifications topic, so a claims subject contains both and
    /// has to be ruled out here.
    /// </summary>
    public static bool AreNotifications(string subject) => subject.Contains(Notifications, StringComparison.Ordinal) && !AreClaims(subject);

    public string PlaysOf(Guid eventId) => Subject(FirstVersion, Plays, eventId);

    public string DeckScoreOf(Guid lineupId) => Subject(DeckScoreVersion, DeckScore, lineupId);

    public string ClaimsOf(Guid profileId) => Subject(FirstVersion, Claims, profileId);

    public string NotificationsOf(Guid profileId) => Subject(FirstVersion, Notifications, profileId);

    /// <summary>
    /// The deck score of a lineup gives "/v2.{stage}.{spaceId}.zarn.deck.score/{lineupId}".
    /// </summary>
    private string Subject(int version, string topic, Guid id) => $"/v{version}.{stage}.{spaceId}.{topic}/{id}";
}
