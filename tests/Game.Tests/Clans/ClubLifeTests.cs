/*
 * Follows one private club from its founding to its second member, with two ClubMate clients on
 * one league. Each step waits until the client that acts next knows of the one before.
 */
using Zarn.Clans;
using Zarn.Game.Tests.Online;

namespace Zarn.Game.Tests.Clans;

/// <summary>Players' clubs as several clients on one league see them.</summary>
public sealed class ClubLifeTests
{
    [Fact]
    public void A_club_lives()
    {
        using OnlinePlay play = new();
        using ClubMate anna = new(play);
        using ClubMate ben = new(play);

        anna.Do(clans => clans.CreateClan(Form("Kites", ClanPrivacyType.Private)));
        Assert.Equal([anna.Id], anna.Clan.Clan!.Members.Select(member => member.ProfileId));
        ben.Do(clans => clans.SendJoinRequest(anna.Clan.Clan.Id));
        Assert.Equal(anna.Clan.Clan.Id, Assert.Single(ben.Clans.ProfilePendingJoinRequests.Value).GroupId);
        // Ben's request reaches anna's client on its own, after his call has ended, so it is
        // awaited before she accepts.
        play.Until(() => anna.Clans.ClanPendingJoinRequests.Value.Count == 1);
        anna.Do(clans => clans.AcceptJoinRequest(ben.Id));
        play.Until(() => ben.Clan.IsMember);
    }

    private static ClanForm Form(string name, ClanPrivacyType privacy) => new(name, "", "ghost", "0DA8A3", true, privacy);
}
