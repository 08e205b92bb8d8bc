/*
 * Checks that the invitations shown by a NotificationManager stay tied to their clubs when the
 * clubs' details arrive late. ClubTown plays the clubs with a delay, and time passes only through
 * the ClientStage.
 */
using Zarn.Clans;
using Zarn.Results.Notifications;

namespace Zarn.Game.Tests.Clans;

public sealed class ClubInvitationTests : IDisposable
{
    private readonly ClientStage _client = new();

    public void Dispose() => _client.Dispose();

    /// <summary>However late the clubs tell who they are, and in whatever order.</summary>
    [Fact]
    public void Each_invitation_behind_the_bell_is_answered_for_its_own_club()
    {
        // Nothing may show after 0.5 seconds; after 1.5 all three invitations must.
        ClubTown town = new() { Latency = TimeSpan.FromSeconds(1) };
        NotificationManager bell = new(Guid.NewGuid(), new ClubInvitationNotificationHandler(town));
        int told = 0;
        bell.Changed += () => told++;
        town.Invite(ClubTown.Others[0]);
        town.Invite(ClubTown.Others[1]);
        town.Invite(ClubTown.Others[3]);
        _client.Run(0.5);
        Assert.Empty(bell.Value);
        _client.Run(1);
        Assert.Equal([ClubTown.Others[0].Id, ClubTown.Others[1].Id, ClubTown.Others[3].Id], bell.Value.Select(static one => one.Key));

        Answer(place: 1, action: 0);
        Assert.Equal([ClubTown.Others[0].Id, ClubTown.Others[3].Id], bell.Value.Select(static one => one.Key));
        // Place 1 was the second club before and is the last one now. Accepting it also clears the
        // first club's unanswered invitation.
        Answer(place: 1, action: 1);
        Assert.Equal(ClubTown.Others[3].Name, town.Clan.Value.Clan?.Name);
        Assert.Empty(bell.Value);
        Assert.True(told > 0);

        void Answer(int place, int action)
        {
            // Only starts the answer; the two seconds after it outlast the delay.
            Background.Observe(bell.Value[place].Actions[action].Do());
            _client.Run(2);
        }
    }
}
