using Zarn.Events;
using Zarn.Game.Tests.Events;
using Zarn.GameCenter.Result;
using Zarn.League;
using Zarn.Online;
using Zarn.Results.Claims;
using Zarn.UI.Moments;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>
/// The great moments, on a league as players have it. Pictures and smaller tests make their own plays, so they can't tell whether a moment is ever
/// reached.
/// </summary>
public sealed class GreatMomentTests
{
    private static readonly TimeSpan _longestGame = TimeSpan.FromMinutes(30), _second = TimeSpan.FromSeconds(1);

    [Fact]
    public void A_game_has_all_of_them()
    {
        using Playthrough play = Playthrough.Start(pace: Pace.Lively);
        play.ComeIn();
        GoToKickoff(play, WatchingTests.Register(play));
        SeesOpening<TeamsSplash>(play);
        Assert.Contains(Sees<TeamBanner>(play).FindAll<Label>(), static word => word.Text == "Kick-off");
        Sees<CardMoment>(play);
        Sees<ClosingSplash>(play);
        play.Reaches<ResultPage>();
        play.Press("Your rewards");
        play.Reaches<EventClaimNotification>();
    }

    [Fact]
    public void Several_games_open_together()
    {
        using Playthrough play = Playthrough.Start(pace: Pace.Lively);
        play.ComeIn();
        play.Until(static () => Events.AvailableEvents.Value.Count > 0, "there are no events");
        ZarnEvent several = Team.NextEvent(OnlineSDK.Instance, which: static one => one.IsMultiGameEvent());
        Assert.True(play.Wait(Events.RegisterLineup(several, Team.OfFreeAgents(OnlineSDK.Instance, several), [])).IsSuccess);
        GoToKickoff(play, several);
        SeesOpening<GamesSplash>(play);
    }

    private static IEventManager Events => OnlineSDK.Instance.Get<IEventManager>();

    /// <summary>Presses the toast of the kick-off as soon as it comes.</summary>
    private static void GoToKickoff(Playthrough play, ZarnEvent contest)
    {
        play.InLeague(league => league.Jump(contest.GetKickoff() - 20 * _second));
        play.Press("Your athletes are on the field.");
    }

    /// <summary>The teams stay long enough to be recognised, and then give way to the game.</summary>
    private static void SeesOpening<T>(Playthrough play) where T : Element
    {
        play.Until(() => play.Stage.Root.Find<T>() is not null, "the teams don’t come");
        play.Run(2 * _second);
        Assert.NotNull(play.Stage.Root.Find<T>());
        play.Until(() => play.Stage.Root.Find<T>() is null, "the teams stay");
    }

    private static T Sees<T>(Playthrough play) where T : Element
    {
        for (TimeSpan end = Time.Real + _longestGame; Time.Real < end; play.Rest(_second / 2))
        {
            if (play.Stage.Root.Find<T>() is { } seen)
                return seen;
        }
        throw new Xunit.Sdk.XunitException($"There is no {typeof(T).Name}. {play.Describe()}");
    }
}
