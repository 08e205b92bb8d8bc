/*
 * Works out which posts the season calls for right now and stores those that are still missing.
 * Write takes the current week's games, has News compose each post that is due, drops the subjects
 * that PostBook already holds and adds the rest. The subject, made from the year, the week or the
 * kick-off, is what prevents repeats, so Write can be called again at any time and picks up
 * whatever has become ready since. Wording comes from posts.json, where placeholders are filled in
 * separately for each language.
 */
using System.Globalization;
using System.Text.Json;
using Zarn.League.Clans;
using Zarn.League.Football;
using Zarn.League.Football.Seasons;
using Zarn.League.Games;
using Zarn.League.Rivals;
using Zarn.League.Scores;
using Zarn.League.Storage;
using Zarn.League.Store;
using Zarn.League.World;

namespace Zarn.League.Community;

/// <summary>Writes the posts about what has just happened in the season, each subject once.</summary>
internal sealed class Editor(Database database, PostBook posts, LeagueSeason season, Forecasts forecasts, LeagueWorld world, Catalog catalog, LeagueClock clock, LeagueOptions options)
{
    private const string League = "ZARN", Coach = "Coach Delgado";

    /// <summary>Kinds of cards, the most valuable last.</summary>
    private static readonly string[] _finest = [ItemType.Common, ItemType.Premium, ItemType.Legendary];

    /// <summary>
    /// Kind of post, then language, then text. The file is read when the first post is composed and
    /// then kept, so later edits to it don't show in this instance.
    /// </summary>
    private readonly Lazy<Dictionary<string, Dictionary<string, string>>> _texts = new(() =>
        JsonSerializer.Deserialize<Dictionary<string, Dictionary<string, string>>>(File.ReadAllBytes(Path.Combine(options.Content, "posts.json")))!);

    /// <summary>Adds the posts that the current week still lacks.</summary>
    /// <param name="weekOver">Whether all of its games have ended.</param>
    public async Task Write(bool weekOver)
    {
        SeasonWeek week = season.Week;
        ScheduleGame[] games = season.Read(now => now.Schedule.Where(game => SeasonWeek.Of(game) == week).ToArray());
        // News is lazy and queries the database while it runs, so ToList has to finish it inside
        // the read.
        List<Post> news = database.Read(db => News(db, week, games, weekOver).Where(post => !PostBook.Has(db, post.Subject)).ToList());
        if (news.Count == 0)
            return;
        await database.Write(db =>
        {
            // PostBook lists posts by their number, highest first, and numbers rise in the order
            // of adding. Sorting by time therefore puts the latest happening on top.
            foreach (Post post in news.OrderBy(post => post.At))
                posts.Add(db, post);
        });
    }

    /// <summary>
    /// Composes posts whether or not they exist already; Write filters them by subject. Changing
    /// how a subject is built would make posts that are already out appear again.
    /// </summary>
    private IEnumerable<Post> News(Db db, SeasonWeek week, ScheduleGame[] games, bool weekOver)
    {
        // The earlier of the week's start and now, so that no post is dated in the future. The
        // week needs at least one game.
        DateTime begun = games[0].WeekStartDate < clock.Now ? games[0].WeekStartDate : clock.Now;
        // The subject holds only the year, so this appears once a season, while the others are
        // about a week or a kick-off.
        yield return Tell($"season {week.Year}", begun, League, "season") with { LinkType = PostLink.KTZ, Link = "/pages/faq" };
        // An early forecast gives no post yet; a later call writes it once the forecast is no
        // longer early.
        if (forecasts.Of(db, week) is { Early: false } forecast)
            yield return Watch(week, begun, forecast);
        if (FreePlace(db, week, begun) is { } place)
            yield return place;
        // Games that start at the same moment share one post, which waits until the last of them
        // is closed.
        foreach (Post result in games.GroupBy(game => game.DateTimeUTC).Where(kickoff => kickoff.All(game => game.IsClosed)).Select(kickoff => Result(week, kickoff)).OfType<Post>())
            yield return result;
        if (weekOver && BestOf(week, games) is { } best)
            yield return best;
    }

    /// <summary>A post that recommends the best passer, runner and catcher of the forecast.</summary>
    private Post Watch(SeasonWeek week, DateTime at, WeekForecast forecast)
    {
        // The order of positions matters: passer, runner and catcher fill the placeholders first,
        // second and third.
        string[] names = [.. ((Position[])[Position.QB, Position.RB, Position.WR])
            .Select(position => forecast.All.Where(one => one.Position == $"{position}").MaxBy(one => one.FantasyPointsPPR))
            .OfType<Projection>().Select(one => world.Athlete(one.ZarnId).Name)];
        return Tell($"watch {week}", at, Coach, "watch", ("first", names[0]), ("second", names[1]), ("third", names[2])) with
        {
            Pictures = new() { AuthorPicture = "whistle", AuthorColor = "2B6658" },
        };
    }

    /// <summary>A post on how the closest game of a kick-off went; null if its plays can't be read any more.</summary>
    private Post? Result(SeasonWeek week, IGrouping<DateTime, ScheduleGame> kickoff)
    {
        (ScheduleGame game, GameScore score) = season.Read(now => kickoff.Select(game => (Game: game, Score: now.Score(game))).MinBy(one => Lead(one.Score)));
        if (season.Run(game.GameKey) is not { } run)
            return null;
        // A tie counts as the home team's win, so that the text has a winner and a loser.
        bool home = score.HomeScore >= score.AwayScore;
        GameCourse course = CourseOf(game, run);
        // Endings expects the leads as the winner sees them. If the home team wins 24-20 after
        // standing 0-7, 10-14 and 17-20, they are -7, -4, -3 and 4, which gives "late lead".
        return Tell(
            $"games {week} {kickoff.Key:s}", run.Ends ?? clock.Now, League, Endings.Of([.. course.Quarters.Select(quarter => home ? quarter.Home - quarter.Away : quarter.Away - quarter.Home)]),
            ("winner", world.Team(home ? game.HomeTeam : game.AwayTeam).Nickname), ("high", Text(home ? score.HomeScore : score.AwayScore)),
            ("loser", world.Team(home ? game.AwayTeam : game.HomeTeam).Nickname), ("low", Text(home ? score.AwayScore : score.HomeScore))) with
        {
            Pictures = new() { Game = course },
        };

        // A missing score counts as 0.
        static int Lead(GameScore score) => Math.Abs((score.HomeScore ?? 0) - (score.AwayScore ?? 0));
    }

    /// <summary>
    /// The score after a quarter is that of its last play, so the plays must be in the order in
    /// which they happened.
    /// </summary>
    private static GameCourse CourseOf(ScheduleGame game, GameRun run) => new(game.AwayTeam, game.HomeTeam,
        [.. run.Plays.GroupBy(play => play.Play.Quarter, (_, plays) => plays.Last().Play).Select(last => new QuarterScore(last.AwayScore, last.HomeScore))]);

    /// <summary>A post about the athlete of the week: his card between those of the next two.</summary>
    private Post? BestOf(SeasonWeek week, ScheduleGame[] games)
    {
        GameRun[] runs = [.. games.Select(game => season.Run(game.GameKey)).OfType<GameRun>()];
        // With fewer than three athletes there is no post, since the picture needs the next two as
        // well.
        if (AthletePoints.Of(runs, clock.Now).Best.Take(3).ToArray() is not [var best, var second, var third])
            return null;
        DateTime end = runs.Max(run => run.Ends) ?? clock.Now;
        // Halves are rounded to the even number: 24.5 points are told as 24.
        Post post = Tell(
            $"athlete {week}", end, League, "athlete", ("name", world.Athlete(best.Athlete).Name), ("points", Text((int)Math.Round(best.Points))));
        // The order is that on the screen, left to right, which puts the best in the middle.
        // Athletes without a card are left out.
        return post with
        {
            LinkType = PostLink.ShowShopCardPanel,
            Pictures = new() { Cards = [.. new[] { second, best, third }.Select(one => CardOf(one.Athlete)).OfType<Guid>()] },
        };
    }

    /// <summary>The athlete's most valuable card.</summary>
    private Guid? CardOf(Guid athlete) => catalog.Content.Items
        .Where(item => item.Card is { Level: 1 } card && card.ZarnId == athlete)
        .MaxBy(item => Array.IndexOf(_finest, item.Type))?.ItemId;

    /// <summary>A post in which a rival's club looks for members, in its own language.</summary>
    private Post? FreePlace(Db db, SeasonWeek week, DateTime at)
    {
        const int asked = 100;
        // Only clubs that belong to a rival and have room are advertised, out of the first hundred
        // that the search finds.
        Clan[] open = [.. ClanBook.Search(db, "", ClanPrivacy.Public, "", 0, asked).Where(clan => Rival.Of(clan.OwnerId) is not null && !ClanBook.IsFull(db, clan.Id))];
        if (open.Length == 0)
            return null;
        // The dice are seeded with the league's seed and the week instead of the time, so the same
        // open clubs lead to the same choice.
        Clan clan = new Dice(Dice.Seed((ulong)options.Seed, $"place {week}")).Pick(open);
        // The texts for "place" must include the language of every rival's club, or the lookup
        // throws.
        string text = _texts.Value["place"][clan.Language].Replace("{description}", clan.Face.Description, StringComparison.Ordinal);
        // There is just this one language; Post.In falls back to it for readers of others.
        return new Post($"place {week}", at, clan.Face.Name, new() { [clan.Language] = text }, PostLink.JoinAClub, Clan: clan.Id)
        {
            Pictures = new() { AuthorPicture = clan.Face.Logo, AuthorColor = clan.Face.BackgroundColor },
        };
    }

    /// <summary>
    /// Fills the words into the text of every language. The tripled braces yield a literal pair
    /// around the name, so the word "winner" replaces "{winner}".
    /// </summary>
    private Post Tell(string subject, DateTime at, string author, string kind, params (string Name, string Value)[] words) => new(
        subject, at, author, _texts.Value[kind].ToDictionary(text => text.Key, text => words.Aggregate(
            text.Value, (sentence, word) => sentence.Replace($"{{{word.Name}}}", word.Value, StringComparison.Ordinal))));

    private static string Text(int? number) => (number ?? 0).ToString(CultureInfo.InvariantCulture);
}
