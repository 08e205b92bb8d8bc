/*
 * Checks the client's data about athletes: weekly infos, projections, rankings, statuses and news.
 * Three tests drive a whole simulated league through OnlinePlay: they set disturbances, come in,
 * pass or jump time, and poll with Until for what CurrentWeekInfos.Changed reports. The last test
 * hands rows straight to AthleteInfos, with no league running.
 */
using Zarn.Game.Tests.Online;
using Zarn.League;
using Zarn.SportsData.Athletes;
using Zarn.SportsData.News;
using Zarn.SportsData.Schedules;
using Zarn.SportsData;

namespace Zarn.Game.Tests.SportsData;

/// <summary>The league's data about athletes, as the client reads it.</summary>
public sealed class ContentManagerTests
{
    private static readonly WeekInfosBase _week = new() { SeasonYear = 2026, Season = Season.REG, Week = 5 };

    [Fact]
    public void Athletes_are_known_soon_after_the_start_and_their_news_when_somebody_asks()
    {
        using OnlinePlay play = new();
        // A missing file doesn't keep the others from being read.
        play.League.Disturbances.Refuse("PlayersStatus", status: 404);
        // The refusal of PlayersStatus is set before this call, so the very first reading already
        // meets it.
        play.ComeIn();
        IContentManager content = play.Online.Get<IContentManager>();
        // Changed raises this counter, and it is set back to 0 further down so that a later
        // refresh can be told from the first.
        int refreshed = 0;
        content.CurrentWeekInfos.Changed += () => refreshed++;
        play.Until(() => refreshed > 0);

        // If loading the news fails, the next call loads them again.
        play.League.Disturbances.Refuse("/News/", times: 1, status: 404);
        List<PlayerNews> news = play.Wait(content.FetchLeagueNews(CancellationToken.None)).Result!.News;
        // Starts as an empty info, so the condition below can read Projection even while no story
        // leads to an athlete with one.
        PlayerInfo athlete = new();
        // The league's clock may jump at any time. Then everything is read anew.
        play.Until(() => (athlete = news.Select(story => content.GetPlayerInfo(story.ZarnId)).FirstOrDefault(info => info.Projection is not null) ?? athlete).Projection is not null);
        Assert.Equal(content.CurrentWeekInfos.Value!.Week, athlete.Projection!.Week);
        Assert.NotEqual(PlayerInfoMatch.Place.None, athlete.NextMatch!.PlaceToPlay);
        // The ranking list starts with the first place, and looking up that athlete by id has to
        // give the same rank, 1.
        Assert.Equal(1, content.GetPlayerInfo(athlete.Projection.ProjectedRankingList[0].ZarnId).Projection!.ProjectedRanking);
        play.Until(() => content.GetPlayerInfo(athlete.ZarnId).News.Count > 0);

        // Half of all events are in the next week, so its projections are needed too.
        WeekInfosBase next = new() { SeasonYear = content.CurrentWeekInfos.Value.SeasonYear, Season = content.CurrentWeekInfos.Value.Season, Week = content.CurrentWeekInfos.Value.Week + 1 };
        // The first question about the next week finds nothing, so null is expected here for each
        // ranked athlete.
        Assert.All(athlete.Projection.ProjectedRankingList, rank => Assert.Null(content.GetProjection(rank.ZarnId, next)));
        // Set inside the handler, so the new projections must be readable at the moment Changed is
        // raised. The |= keeps a success when a later refresh finds none.
        bool isTold = false;
        content.CurrentWeekInfos.Changed += () =>
            isTold |= athlete.Projection.ProjectedRankingList.Any(rank => content.GetProjection(rank.ZarnId, next) is { } coming && coming.Week == next.Week && coming.ProjectedPoint > 0);
        play.Until(() => isTold);

        refreshed = 0;
        play.Pass(TimeSpan.FromMinutes(31));
        play.Until(() => refreshed > 0);
    }

    /// <summary>The week changes without a jump of the clock, as in the night to Tuesday.</summary>
    [Fact]
    public void An_athlete_without_a_game_does_not_keep_the_projection_of_last_week()
    {
        using OnlinePlay play = new(pace: Pace.Real);
        play.ComeIn();
        ContentManager content = play.Universe.Sports.Content;
        int told = 0;
        content.CurrentWeekInfos.Changed += () => told++;
        // The season may begin only in some days.
        for (int day = 0; told == 0 && day < 7; day++)
        {
            // Days pass one by one, at most seven, until the first refresh is reported.
            play.Pass(TimeSpan.FromDays(1));
            play.Step(100);
        }
        play.Until(() => told > 0);
        WeekInfos week = content.CurrentWeekInfos.Value!;
        // Chosen while projections can still be read, so the null at the end means that a
        // projection went away.
        Guid athlete = play.Universe.Store.Cards.FreeAgentCards.Values.First(card => content.GetPlayerInfo(card.ZarnId).Projection is not null).ZarnId;
        play.League.Disturbances.Refuse("WeeklyProjection_", status: 404);
        while (week.IsSameWeek(content.CurrentWeekInfos.Value))
        {
            // Set to 0 before the day passes, so a refresh from the day before can't end the wait
            // below.
            told = 0;
            play.Pass(TimeSpan.FromDays(1));
            play.Until(() => told > 0);
        }
        Assert.Null(content.GetPlayerInfo(athlete).Projection);
    }

    [Fact]
    public void What_is_expected_is_for_the_week_that_is_told_also_while_a_new_one_is_read()
    {
        using OnlinePlay play = new();
        play.ComeIn();
        ContentManager content = play.Universe.Sports.Content;
        play.Until(() => content.CurrentWeekInfos.Value is not null);
        WeekInfos first = content.CurrentWeekInfos.Value!;
        // The delay stretches the time in which the new week is partly read, which is when old and
        // new data could get mixed.
        play.League.Disturbances.Delay("RankByPosition", TimeSpan.FromSeconds(1));
        play.Wait(play.League.Jump(first.EndDate.AddDays(1)));
        play.Until(() =>
        {
            // Asserted at each poll, not just at the end, so a mismatch during the reading fails
            // the test as well.
            Assert.All(Expected(), projection => Assert.Equal(content.CurrentWeekInfos.Value!.Week, projection.Week));
            return !first.IsSameWeek(content.CurrentWeekInfos.Value);
        });
        // Assert.All also passes on an empty sequence, so this proves that there were projections
        // to compare.
        Assert.NotEmpty(Expected());

        IEnumerable<PlayerInfoProjection> Expected() =>
            play.Universe.Store.Cards.FreeAgentCards.Values.Select(card => content.GetPlayerInfo(card.ZarnId).Projection).OfType<PlayerInfoProjection>();
    }

    [Fact]
    public void Rows_about_nobody_and_positions_without_a_ranking_cost_only_themselves()
    {
        Guid first = Guid.NewGuid(), second = Guid.NewGuid(), kicker = Guid.NewGuid(), injured = Guid.NewGuid();
        List<PlayerProjectionRank> ranking = [Rank(1), Rank(2), Rank(2), Rank(3)];
        AthleteInfos athletes = new();
        athletes.Take(_week, [Row(first, "QB"), Row(Guid.Empty, "QB"), Row(second, "QB"), Row(first, "QB"), Row(kicker, "K")], _ => PlayerInfoMatch.Place.Away);
        athletes.Take([new PlayerStatus { ZarnId = injured, Status = InjuryStatus.Out }, new PlayerStatus()]);
        athletes.Take(new Dictionary<string, List<PlayerProjectionRank>> { ["QB"] = ranking });

        // The four are first, second, kicker and injured. The row with an empty id, the repeated
        // row and the status without an id add nothing.
        Assert.Equal(4, athletes.Count);
        // Places 1, 2, 2, 3: the two rows at place 2 share it.
        Assert.Equal([false, true, true, false], athletes.Find(second)!.Projection!.ProjectedRankingList.Select(rank => rank.IsShared));
        Assert.Empty(athletes.Find(kicker)!.Projection!.ProjectedRankingList);
        Assert.Equal(InjuryStatus.Out, athletes.Find(injured)!.Status);
        Assert.Null(athletes.Find(injured)!.Projection);
    }

    private static PlayerProjection Row(Guid athlete, string position) => new() { ZarnId = athlete, Position = position, FantasyPointsPPR = 12 };

    private static PlayerProjectionRank Rank(int place) => new() { FantasyPointRanking = place };
}
