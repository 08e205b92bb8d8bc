/*
 * Registers read-only routes whose handlers build JSON on request from the season in memory and
 * from the forecasts. Routes with a week in their path go through WeekOf, which refuses a week
 * that no game of the schedule falls in. The news routes share News, which sorts a copy inside
 * season.Read, so that handlers can filter it afterwards. Answer.File tags each result with a hash
 * of its bytes, so a client that still holds the same content gets a 304 without a body.
 */
using Zarn.League.Football.Seasons;
using Zarn.League.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.Games;

/// <summary>Serves news, forecasts and the athletes' status as files.</summary>
internal sealed class SportFilesArea(LeagueSeason season, Forecasts forecasts) : IArea
{
    /// <summary>
    /// Caps latest-news.json only; the index and the athletes' own files draw on all of the
    /// season's news.
    /// </summary>
    private const int LatestNews = 100;

    public void Map(Routes routes)
    {
        RouteGroup files = routes.Files.UpToDate;
        files.Get("cdn/{spaceId}/WeeklyProjections/WeeklyProjection_{season}_{week}.json", (call, db) =>
        {
            SeasonWeek week = WeekOf(call);
            return Answer.File(new
            {
                week.Season,
                Week = week.Number,
                Projections = Forecast(db, week).Select(one => new
                {
                    one.ZarnId,
                    one.FantasyPointsPPR,
                    one.FantasyPointRanking,
                    one.Position,
                    one.OpponentId,
                    one.OpponentPositionRank,
                }),
            });
        });
        // Within a position, entries keep the order in which the forecast lists them, since
        // GroupBy doesn't sort.
        files.Get("cdn/{spaceId}/WeeklyProjections/RankByPosition_{season}_{week}.json", (call, db) => Answer.File(new
        {
            projectionRank = Forecast(db, WeekOf(call)).GroupBy(one => one.Position).ToDictionary(position => position.Key, position => position.Select(one => new
            {
                one.ZarnId,
                FantasyPointPPR = one.FantasyPointsPPR,
                one.FantasyPointRanking,
                one.Position,
            })),
        }));
        files.Get("cdn/{spaceId}/PlayersStatusV2/PlayersStatus-{season}-{week}.json", (call, _) =>
        {
            // Called only for its refusal of unknown weeks: the statuses sent are the current
            // ones, whichever week is asked for.
            WeekOf(call);
            // Copied inside Read, because the JSON is written after Read has returned.
            return Answer.File(new { Players = season.Read(now => now.Statuses.ToArray()) });
        });

        files.Get("cdn/{spaceId}/NewsV2/latest-news.json", (_, _) => Answer.File(new { News = News().Take(LatestNews).Select(Told) }));
        // Names just the athletes who have news, since the route below refuses the others.
        files.Get("cdn/{spaceId}/News/index.json", (_, _) =>
            Answer.File(News().Select(news => news.ZarnId).Where(athlete => athlete != Guid.Empty).Distinct().Select(athlete => $"{athlete}.json")));
        files.Get("cdn/{spaceId}/News/{athleteId}.json", (call, _) =>
        {
            Guid athlete = call.PathId("athleteId");
            NewsItem[] news = [.. News().Where(one => one.ZarnId == athlete)];
            return news.Length > 0 ? Answer.File(new { News = news.Select(Told) }) : throw Refusal.Unknown("file");
        });
    }

    private static object Told(NewsItem news) => new
    {
        news.NewsId,
        news.Source,
        news.Title,
        news.Content,
        news.Url,
        news.Team,
        news.OriginalSource,
        news.OriginalSourceUrl,
        news.Updated,
        news.ZarnId,
    };

    /// <summary>The season's news, the newest first.</summary>
    private NewsItem[] News() => season.Read(now => now.News.OrderByDescending(news => news.Updated).ToArray());

    /// <summary>
    /// A week without a forecast is refused like an unknown file, not answered with an empty list.
    /// </summary>
    private Projection[] Forecast(Db db, SeasonWeek week) => forecasts.Of(db, week)?.All ?? throw Refusal.Unknown("file");

    /// <summary>The week in the path, if it belongs to this season. Clients ask for other weeks too, and don't mind an error.</summary>
    private SeasonWeek WeekOf(Call call) =>
        SeasonWeek.Of(call.Path("season"), call.Path("week")) is { } week && season.Read(now => now.Schedule.Any(game => SeasonWeek.Of(game) == week))
            ? week
            : throw Refusal.Unknown("file");
}
