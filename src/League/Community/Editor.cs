using System.Globalization;
using System.Text.Json;
using Zarn.League.Clubs;
using Zarn.League.Football;
using Zarn.League.Football.Seasons;
using Zarn.League.Games;
using Zarn.League.Rivals;
using Zarn.League.Scores;
using Zarn.League.Storage;
using Zarn.League.World;

namespace Zarn.League.Community;

/// <summary>Writes for the community about what has just happened in the season, each thing once.</summary>
internal sealed class Editor(Database database, LeagueSeason season, Forecasts forecasts, LeagueWorld world, LeagueClock clock, LeagueOptions options)
{
    private const string League = "ZARN", Coach = "Coach Delgado";

    private readonly Lazy<Dictionary<string, Dictionary<string, string>>> _texts = new(() =>
        JsonSerializer.Deserialize<Dictionary<string, Dictionary<string, string>>>(File.ReadAllBytes(Path.Combine(options.Content, "posts.json")))!);

    /// <summary>Catches up with the week that is on.</summary>
    /// <param name="weekOver">Whether all of its games have ended.</param>
    public async Task Write(bool weekOver)
    {
        SeasonWeek week = season.Week;
        ScheduleGame[] games = season.Read(now => now.Schedule.Where(game => SeasonWeek.Of(game) == week).ToArray());
        List<Post> posts = database.Read(db => News(db, week, games, weekOver).Where(post => !PostBook.Has(db, post.Subject)).ToList());
        if (posts.Count == 0)
            return;
        await database.Write(db =>
        {
            foreach (Post post in posts.OrderBy(post => post.At))
                PostBook.Add(db, post);
        });
    }

    private IEnumerable<Post> News(Db db, SeasonWeek week, ScheduleGame[] games, bool weekOver)
    {
        DateTime begun = games[0].WeekStartDate < clock.Now ? games[0].WeekStartDate : clock.Now;
        yield return Tell($"season {week.Year}", begun, League, "season") with { LinkType = PostLink.KTZ, Link = "/pages/faq" };
        if (forecasts.Of(db, week) is { Early: false } forecast)
            yield return Watch(week, begun, forecast);
        if (FreePlace(db, week, begun) is { } place)
            yield return place;
        foreach (IGrouping<DateTime, ScheduleGame> kickoff in games.GroupBy(game => game.DateTimeUTC).Where(kickoff => kickoff.All(game => game.IsClosed)))
            yield return Result(week, kickoff);
        if (weekOver && BestOf(week, games) is { } best)
            yield return best;
    }

    /// <summary>The best passer, runner and catcher that the forecast knows.</summary>
    private Post Watch(SeasonWeek week, DateTime at, WeekForecast forecast)
    {
        string[] names = [.. ((Position[])[Position.QB, Position.RB, Position.WR])
            .Select(position => forecast.All.Where(one => one.Position == $"{position}").MaxBy(one => one.FantasyPointsPPR))
            .OfType<Projection>().Select(one => world.Athlete(one.ZarnId).Name)];
        return Tell($"watch {week}", at, Coach, "watch", ("first", names[0]), ("second", names[1]), ("third", names[2]));
    }

    /// <summary>How the closest game of a kick-off ended.</summary>
    private Post Result(SeasonWeek week, IGrouping<DateTime, ScheduleGame> kickoff)
    {
        const int close = 8;
        (ScheduleGame game, GameScore score) = season.Read(now => kickoff.Select(game => (Game: game, Score: now.Score(game))).MinBy(one => Lead(one.Score)));
        bool home = score.HomeScore >= score.AwayScore;
        string kind = game.Status == ScheduleGame.FinalAfterOvertime ? "overtime" : Lead(score) <= close ? "close" : "clear";
        return Tell(
            $"games {week} {kickoff.Key:s}", season.Run(game.GameKey)?.Ends ?? clock.Now, League, kind,
            ("winner", world.Club(home ? game.HomeTeam : game.AwayTeam).Nickname), ("high", Text(home ? score.HomeScore : score.AwayScore)),
            ("loser", world.Club(home ? game.AwayTeam : game.HomeTeam).Nickname), ("low", Text(home ? score.AwayScore : score.HomeScore)));

        static int Lead(GameScore score) => Math.Abs((score.HomeScore ?? 0) - (score.AwayScore ?? 0));
    }

    private Post? BestOf(SeasonWeek week, ScheduleGame[] games)
    {
        GameRun[] runs = [.. games.Select(game => season.Run(game.GameKey)).OfType<GameRun>()];
        if (runs.Length == 0 || AthletePoints.Of(runs, clock.Now).Best is not (Guid athlete, decimal points))
            return null;
        DateTime end = runs.Max(run => run.Ends) ?? clock.Now;
        Post post = Tell($"athlete {week}", end, League, "athlete", ("name", world.Athlete(athlete).Name), ("points", Text((int)Math.Round(points))));
        return post with { LinkType = PostLink.ShowShopCardPanel };
    }

    /// <summary>Another manager's club looks for somebody, in its own language.</summary>
    private Post? FreePlace(Db db, SeasonWeek week, DateTime at)
    {
        const int asked = 100;
        Clan[] open = [.. ClanBook.Search(db, "", ClanPrivacy.Public, "", 0, asked).Where(clan => Rival.Of(clan.OwnerId) is not null && !ClanBook.IsFull(db, clan.Id))];
        if (open.Length == 0)
            return null;
        Clan clan = new Dice(Dice.Seed((ulong)options.Seed, $"place {week}")).Pick(open);
        string text = _texts.Value["place"][clan.Language].Replace("{description}", clan.Face.Description, StringComparison.Ordinal);
        return new Post($"place {week}", at, clan.Face.Name, new() { [clan.Language] = text }, PostLink.JoinAClub, Clan: clan.Id);
    }

    private Post Tell(string subject, DateTime at, string author, string kind, params (string Name, string Value)[] words) => new(
        subject, at, author, _texts.Value[kind].ToDictionary(text => text.Key, text => words.Aggregate(
            text.Value, (sentence, word) => sentence.Replace($"{{{word.Name}}}", word.Value, StringComparison.Ordinal))));

    private static string Text(int? number) => (number ?? 0).ToString(CultureInfo.InvariantCulture);
}
