/*
 * Picks one athlete to watch from each game of the schedule's first week, at most eight, and
 * writes a short story about him. Season calls this with a schedule in kick-off order, unless it
 * is given a saved preview, and prints the result as its first news.
 */
using Zarn.League.World;

namespace Zarn.League.Football.Seasons;

/// <summary>Writes the news before a season's first games: which athletes to watch in them.</summary>
internal static class Preview
{
    /// <summary>
    /// Fewer stories than ids per year keep the years apart: 2024 gets 20240 to 20247, and 2025
    /// starts at 20250.
    /// </summary>
    private const int MostStories = 8, MostOfOneYear = 10;

    /// <summary>
    /// With eight stories the first is dated 24 + 8 × 5 = 64 hours before kick-off and the last 29.
    /// </summary>
    private static readonly TimeSpan _before = TimeSpan.FromDays(1), _apart = TimeSpan.FromHours(5);

    /// <summary>The news, the oldest first. All of it is dated before the first kick-off.</summary>
    public static IEnumerable<NewsItem> Of(LeagueWorld world, IReadOnlyList<ScheduleGame> schedule, int year)
    {
        DateTime kickoff = schedule[0].DateTimeUTC;
        ScheduleGame[] opening = [.. schedule.TakeWhile(game => game.Week == schedule[0].Week).Take(MostStories)];
        return opening.Select((game, number) =>
        {
            // On equal ratings MaxBy keeps the first, so the home side wins. One of the squads
            // must have a matching athlete.
            Athlete star = world.Squad(game.HomeTeam).Concat(world.Squad(game.AwayTeam))
                .Where(athlete => athlete.HasCards && athlete.Position != Position.K).MaxBy(athlete => athlete.Ratings.Overall)!;
            Team team = world.Team(star.Club), opponent = world.Team(star.Club == game.HomeTeam ? game.AwayTeam : game.HomeTeam);
            string season = game.SeasonType == SeasonType.PRE ? "preseason" : "season";
            string place = star.Club == game.HomeTeam ? "at home against" : "away at";
            return new NewsItem
            {
                NewsId = (year * MostOfOneYear) + number,
                Title = (number % 3) switch
                {
                    0 => $"{team.Nickname} look to {star.LastName}",
                    1 => $"{star.LastName} ready for the {opponent.Nickname}",
                    _ => $"All eyes on {star.LastName}",
                },
                Content = $"The {team.Nickname} open their {season} on {Calendar.Local(game.DateTimeUTC).DayOfWeek} {place} the {opponent.Nickname}, and much will go through {star.Name}. {star.Career}",
                Team = team.Code,
                ZarnId = star.ZarnId,
                Updated = kickoff - _before - ((opening.Length - number) * _apart),
            };
        });
    }
}
