/*
 * Checks that sanctions reach the game, take privileges away and give them back, and that a player
 * can report others but not himself. Punish and Forgive act in the league, and the game hears of
 * them only later, so the tests wait with Until before they look. One test keeps the notices away,
 * to show that the list of sanctions is put right without them.
 */
using Zarn.Accounts;
using Zarn.Accounts.Sanctions;
using Zarn.Game.Tests.Online;

namespace Zarn.Game.Tests.Accounts;

public sealed class SanctionTests
{
    /// <summary>
    /// The league names the privilege by this id; in the game it appears as
    /// EPrivilege.ContributeTextChat.
    /// </summary>
    private static readonly Guid _contributeTextChat = new("6041651c-43a1-4a44-83a2-11e4cd039bd9");

    [Fact]
    public void Sanctions_begin_and_end_at_once()
    {
        using OnlinePlay play = new();
        Guid guest = play.PlayAsGuest();
        SanctionManager sanctions = play.Online.Get<SanctionManager>();
        PrivilegeManager privileges = play.Online.Get<PrivilegeManager>();
        List<(SanctionChange Change, bool MayChat)> told = [];
        // Asks for the privilege inside the event, because listeners must already find it changed
        // when they are told.
        sanctions.OnSanctionChanged += notice => told.Add((notice.Change, privileges.HasPrivilege(EPrivilege.ContributeTextChat)));
        // The privilege has to be there first. Otherwise a false below could mean that it had not
        // been loaded yet.
        play.Until(() => privileges.HasPrivilege(EPrivilege.ContributeTextChat));

        Guid first = play.Wait(play.League.Punish(guest, "Insults", "In the chat", null, _contributeTextChat));
        Guid second = play.Wait(play.League.Punish(guest, "Spam", "In the chat", TimeSpan.FromDays(1), _contributeTextChat));
        play.Until(() => told.Count == 2);
        Assert.Equal(["Insults", "Spam"], sanctions.Sanctions.Select(sanction => sanction.DisplayValues.BehaviorName).Order());
        Assert.All(sanctions.Sanctions, sanction => Assert.Equal([EPrivilege.ContributeTextChat], sanction.Privileges));
        Assert.All(sanctions.Sanctions, sanction => Assert.Equal(_contributeTextChat, Assert.Single(sanction.Penalties).PrivilegeId));

        play.Wait(play.League.Forgive(guest, first));
        play.Wait(play.League.Forgive(guest, second));
        play.Until(() => told.Count == 4);
        Assert.Empty(sanctions.Sanctions);
        // The sanctions overlap. After the first is lifted the second still forbids the chat, so
        // only the last notice must find it allowed; the first and third are not compared.
        Assert.Equal([(SanctionChange.Activated, false), (SanctionChange.Lifted, true)], [told[1], told[3]]);
    }

    /// <summary>The league keeps its notices only for a while.</summary>
    [Fact]
    public void A_sanction_lifted_during_a_long_absence_is_gone_afterwards()
    {
        using OnlinePlay play = new();
        // A second player is needed only as the receiver of the later notice, so that nothing is
        // sent to the guest himself.
        Guid other = play.MakeAccount("nachtschicht");
        Guid guest = play.PlayAsGuest();
        SanctionManager sanctions = play.Online.Get<SanctionManager>();
        Guid sanction = play.Wait(play.League.Punish(guest, "Insults", "In the chat", null, _contributeTextChat));
        play.Until(() => sanctions.Sanctions.Count == 1);
        play.League.Disturbances.Refuse("playerNotification/poll");
        play.Until(() => play.Log.Entries.Any(static entry => entry.Message.StartsWith("Notices: failed", StringComparison.Ordinal)));

        play.Wait(play.League.Forgive(guest, sanction));
        play.Pass(TimeSpan.FromMinutes(11));
        // With the next notice to any player, the league deletes the old ones.
        play.Wait(play.League.Notify(other, "custom", "NOTHING", "{}"));
        // Still listed, as the game has heard nothing. The notice of the lifting is gone by now,
        // so the sanction can only vanish if the game compares its list with the league's.
        Assert.Single(sanctions.Sanctions);
        play.League.Disturbances.Calm();
        play.Until(() => sanctions.Sanctions.Count == 0);
    }

    [Fact]
    public void Somebody_else_can_be_reported_once()
    {
        using OnlinePlay play = new();
        Guid other = play.MakeAccount("nachtschicht");
        Guid guest = play.PlayAsGuest();
        SanctionManager sanctions = play.Online.Get<SanctionManager>();

        Assert.True(sanctions.IsPlayerReportable(other));
        // A text of 5000 characters must not make the report fail.
        Assert.True(play.Wait(play.Profiles.ReportOffensiveName(other, new string('!', 5000))).IsSuccess);
        sanctions.ReportPlayer(other);

        Assert.True(sanctions.IsPlayerReported(other));
        Assert.False(sanctions.IsPlayerReportable(other));
        // The guest has not been reported, but he is the player himself.
        Assert.False(sanctions.IsPlayerReportable(guest));
    }
}
