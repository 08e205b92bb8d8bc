using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.Game.Tests.Online;
using Zarn.League.Football;
using Zarn.League.Testing;
using Zarn.League.World;
using Zarn.Online;
using Zarn.Store;

namespace Zarn.Game.Tests.Events;

/// <summary>Rewards of events, in the real league.</summary>
public class ClaimTests
{
    private static readonly LeagueWorld _world = LeagueWorld.Read(Path.Combine(AppContext.BaseDirectory, "content"));

    [Theory]
    [InlineData(ClaimSource.Events)]
    [InlineData(ClaimSource.ScoreTarget)]
    public void Both_rewards_of_an_event_are_had_once_though_one_fails_at_first_and_the_game_is_started_anew(ClaimSource first)
    {
        using OnlinePlay play = new();
        Guid device = Guid.NewGuid();
        play.ComeIn(device);
        ZarnEvent zarnEvent = Team.NextEvent(play, ZarnEventType.Rookie, static one => one.Games.Count == 1);
        Win(play, zarnEvent);
        play.Pass(TimeSpan.FromMinutes(1));
        play.Until(() => Seen(play, PlayerClaims(play).Count == 2));

        PlayerClaim taken = PlayerClaimList.BySource(PlayerClaims(play), first).Single(), left = PlayerClaims(play).Single(claim => claim != taken);
        Assert.Equal((1, zarnEvent.Id), (taken.Event!.ScoreData!.Position, taken.Event.EventId));
        play.League.Disturbances.Refuse($"{left.ClaimId}", times: 1, status: 404);
        Assert.True(play.Wait(Claims(play).AcceptClaim(left.ClaimId)).Failed);
        play.League.Disturbances.CutOff($"{taken.ClaimId}", times: 1);
        Assert.True(play.Wait(Claims(play).AcceptClaim(taken.ClaimId)).IsSuccess);
        Assert.Equal([ClaimState.Accepted, ClaimState.Pending], new[] { taken, left }.Select(claim => PlayerClaims(play).Single(one => one == claim).State));

        play.Restart();
        play.ComeIn(device);
        play.Pass(TimeSpan.FromMinutes(1));
        play.Until(() => PlayerClaims(play).Count == 1);
        Assert.True(play.Wait(Claims(play).AcceptClaim(left.ClaimId)).IsSuccess);

        PlayerCurrencies had = play.Online.Get<ISecondaryStoreManager>().PlayerCurrencies.Value;
        Assert.True(play.Wait(play.Online.Get<ISecondaryStoreManager>().RequestInventoryAsync()).IsSuccess);
        Assert.Equal(had, play.Online.Get<ISecondaryStoreManager>().PlayerCurrencies.Value);
        Assert.Empty(play.Wait(Claims(play).GetClaims(CancellationToken.None)).Result!);
    }

    private static IClaimManager Claims(OnlinePlay play) => play.Online.Get<IClaimManager>();

    private static IReadOnlyList<PlayerClaim> PlayerClaims(OnlinePlay play) => Claims(play).PlayerClaims.Value;

    private static bool Seen(OnlinePlay play, bool isSeen)
    {
        play.Online.FixedUpdate();
        return isSeen;
    }

    /// <summary>Plays a game in which the player's quarterback does it all by himself.</summary>
    private static void Win(OnlinePlay play, ZarnEvent zarnEvent)
    {
        GameScript game = play.Wait(play.League.Script($"{zarnEvent.Games[0].Id}"));
        Athlete[] squad = [.. _world.Squad(game.Book.Game.Away)];
        Athlete Away(Position position, int depth = 0) => squad.Where(athlete => athlete.Position == position).ElementAt(depth);
        Athlete star = Away(Position.QB, 1);
        Guid[] team = [.. new[] { star, Away(Position.RB), Away(Position.WR, 3), Away(Position.WR, 4), Away(Position.TE, 1) }
            .Select(athlete => play.Online.Get<CardManager>().FreeAgentCards.Values.Single(card => card.ZarnId == athlete.ZarnId).Id)];
        Assert.True(play.Wait(play.Online.Get<IEventManager>().RegisterLineup(zarnEvent, team, [])).IsSuccess);

        Athlete kicker = _world.Squad(game.Book.Game.Home).First(athlete => athlete.Position == Position.K);
        play.Pass(zarnEvent.GetNextGameSchedule()!.GameTimeUTC - play.Online.Get<ServerTimeManager>().UtcNow + TimeSpan.FromSeconds(1));
        Tell(game.Book.KickoffTouchback(kicker));
        for (int i = 0; i < 8; i++)
        {
            Tell(game.Book.Run(star, 100));
            Tell(game.Book.ExtraPoint(Away(Position.K), good: true));
            Tell(game.Book.KickoffTouchback(Away(Position.K)));
            Tell(game.Book.PuntTouchback(_world.Squad(game.Book.Game.Home).First(athlete => athlete.Position == Position.P)));
        }
        Tell(game.Book.End());

        void Tell(Play told)
        {
            play.Pass(TimeSpan.FromSeconds(1));
            play.Wait(game.Tell(told));
            play.Pass(TimeSpan.FromSeconds(1));
            play.Wait(play.League.CatchUp());
        }
    }
}
