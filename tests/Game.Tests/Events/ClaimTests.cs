/*
 * Plays against a league through OnlinePlay to check that rewards arrive, can be accepted once,
 * and survive failures and a restart. One test wins an event and takes its two claims under
 * disturbances, the other lets a club reach a tier while the menu opens. The helpers at the end
 * read the claims anew from the current client on each call, which matters because a restart comes
 * between.
 */
using Zarn.Clans;
using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.Game.Tests.Online;
using Zarn.Online;
using Zarn.Store;
using Zarn.Store.Currencies;

namespace Zarn.Game.Tests.Events;

/// <summary>Rewards of events, in the real league.</summary>
public sealed class ClaimTests
{
    [Theory]
    [InlineData(ClaimSource.Events)]
    [InlineData(ClaimSource.ScoreTarget)]
    public void Both_rewards_of_an_event_are_granted_once_despite_a_failure_and_a_restart(ClaimSource first)
    {
        using OnlinePlay play = new();
        Guid device = Guid.NewGuid();
        play.ComeIn(device);
        ZarnEvent zarnEvent = Team.NextEvent(play, ZarnEventType.Rookie, static one => one.Games.Count == 1);
        StarGame.Win(play.League, zarnEvent, work => play.Wait(work), play.Pass);
        play.Pass(TimeSpan.FromMinutes(1));
        play.Until(() => Seen(play, PlayerClaims(play).Count == 2));

        // The source under test is the claim taken before the restart, and the other one is left
        // for afterwards. The two rows of data swap these roles.
        PlayerClaim taken = PlayerClaimList.BySource(PlayerClaims(play), first).Single(), left = PlayerClaims(play).Single(claim => claim != taken);
        Assert.Equal((1, zarnEvent.Id), (taken.Event!.ScoreData!.Position, taken.Event.EventId));
        // Each disturbance works once. The refused claim must fail and stay pending, while the one
        // that is cut off must still end in success.
        play.League.Disturbances.Refuse($"{left.ClaimId}", times: 1, status: 404);
        Assert.True(play.Wait(Claims(play).AcceptClaim(left.ClaimId)).Failed);
        play.League.Disturbances.CutOff($"{taken.ClaimId}", times: 1);
        Assert.True(play.Wait(Claims(play).AcceptClaim(taken.ClaimId)).IsSuccess);
        Assert.Equal([ClaimState.Accepted, ClaimState.Pending], new[] { taken, left }.Select(claim => PlayerClaims(play).Single(one => one == claim).State));

        // The same device id leads back to the same player. Just one claim may return, since the
        // other was accepted before the restart.
        play.Restart();
        play.ComeIn(device);
        // The first line-up and the first event are known from the league, not from this device.
        play.Until(() => play.Online.Get<FirstStepsManager>().Made.Value == new FirstSteps(LineupsRegistered: 1, EventsCompleted: 1));
        play.Pass(TimeSpan.FromMinutes(1));
        play.Until(() => PlayerClaims(play).Count == 1);
        Assert.True(play.Wait(Claims(play).AcceptClaim(left.ClaimId)).IsSuccess);

        // The balance kept on the device must equal the one the league gives when asked. A reward
        // added twice or forgotten on the device would show here.
        PlayerCurrencies had = play.Online.Get<ISecondaryStoreManager>().PlayerCurrencies.Value;
        Assert.True(play.Wait(play.Online.Get<ISecondaryStoreManager>().RequestInventoryAsync()).IsSuccess);
        Assert.Equal(had, play.Online.Get<ISecondaryStoreManager>().PlayerCurrencies.Value);
        Assert.Empty(play.Wait(Claims(play).GetClaims(CancellationToken.None)).Result!);
    }

    /// <summary>The league counts what the club has won only when the menu asks for it, which may be before the live channel is open.</summary>
    [Fact]
    public void A_tier_that_the_club_reaches_while_the_menu_opens_is_rewarded_at_once()
    {
        using OnlinePlay play = new();
        play.SignIn();
        play.Wait(play.Universe.StartGameplay());
        Assert.True(play.Wait(play.Universe.Clans.Clans.CreateClan(new ClanForm("Left Sock", "", "ghost", "0DA8A3", true, ClanPrivacyType.Closed))).IsSuccess);
        // The claims are known before the chest is filled, so the new one can't simply arrive with
        // the first answer.
        play.Until(() => play.Online.State == EOnlineSDKState.Ready && Claims(play).AreClaimsKnown);

        play.Wait(play.League.FillChest(play.Online.ProfileId, 300));
        play.Wait(play.Online.MenuOpened(CancellationToken.None));
        play.Until(() => Seen(play, PlayerClaims(play).Count == 1));
    }

    private static IWaitingClaims Claims(OnlinePlay play) => play.Online.Get<IWaitingClaims>();

    private static IReadOnlyList<PlayerClaim> PlayerClaims(OnlinePlay play) => Claims(play).PlayerClaims.Value;

    /// <summary>
    /// The argument is worked out before the update runs, so a claim brought by this update is seen
    /// at the next try of Until.
    /// </summary>
    private static bool Seen(OnlinePlay play, bool isSeen)
    {
        play.Online.FixedUpdate();
        return isSeen;
    }
}
