/*
 * Follows clan invitations from the town to the bell and back as answers. Results show only after
 * _client.Run has moved time past the town's latency, so steps run the stage before asserting.
 */
using Zarn.Clans;
using Zarn.Results.Notifications;

namespace Zarn.Game.Tests.Clans;

public sealed class ClanInvitationTests : IDisposable
{
    private readonly ClientStage _client = new();

    public void Dispose() => _client.Dispose();

    /// <summary>The data of the clubs may arrive late, and in any order.</summary>
    [Fact]
    public void Each_invitation_behind_the_bell_is_answered_for_its_own_club()
    {
        ClanTown town = new() { Latency = TimeSpan.FromSeconds(1) };
        Bell bell = new(Guid.NewGuid(), new ClanInvitationNotificationHandler(town));
        int told = 0;
        bell.Changed += () => told++;
        town.Invite(ClanTown.Others[0]);
        town.Invite(ClanTown.Others[1]);
        town.Invite(ClanTown.Others[3]);
        // Half a second is under the one-second latency; the next run makes 1.5.
        _client.Run(0.5);
        Assert.Empty(bell.Value);
        _client.Run(1);
        Assert.Equal([ClanTown.Others[0].Id, ClanTown.Others[1].Id, ClanTown.Others[3].Id], bell.Value.Select(static one => one.Key));

        Answer(place: 1, action: 0);
        Assert.Equal([ClanTown.Others[0].Id, ClanTown.Others[3].Id], bell.Value.Select(static one => one.Key));

        // While an answer is on its way there is nothing to press.
        TaskCompletionSource silence = new();
        // The unfinished task holds the answer open, so the pressed entry stays listed without
        // actions.
        town.Silence = silence.Task;
        Answer(place: 1, action: 1);
        Assert.Equal([2, 0], bell.Value.Select(static one => one.Actions.Count));
        silence.SetResult();
        _client.Run(2);
        // Action 1 joined this clan, which also cleared the unanswered invitation from Others[0].
        Assert.Equal(ClanTown.Others[3].Name, town.Clan.Value.Clan?.Name);
        Assert.Empty(bell.Value);
        Assert.True(told > 0);

        void Answer(int place, int action)
        {
            // Not awaited, because the answer held by Silence completes only after this helper
            // returns.
            Background.Observe(bell.Value[place].Actions[action].Do());
            _client.Run(2);
        }
    }
}
