using Zarn.League.Football.Seasons;
using Zarn.League.Storage;

namespace Zarn.League.Games;

/// <summary>
/// Saves the news of each game as it was written. Written again later, it would name the new teams of athletes who have moved.
/// </summary>
internal static class NewsArchive
{
    public const string Tables = """
        create table if not exists last_news (year integer primary key, content text not null);
        create table if not exists game_news (game text primary key, year integer not null, content text not null) without rowid;
        """;

    /// <summary>Used as the game's key for the news from before the first game.</summary>
    public const string Preview = "";

    /// <summary>Starts a new year with its preview and the last year's newest news.</summary>
    public static void Open(Db db, int year, IReadOnlyList<NewsItem> preview, IReadOnlyList<NewsItem> lastNews)
    {
        db.Run($"delete from game_news");
        db.Run($"insert or replace into last_news (year, content) values ({year}, {Kept.Text(lastNews)})");
        Keep(db, year, Preview, preview);
    }

    /// <summary>Saves the news of a game, unless that has been done before.</summary>
    public static void Keep(Db db, int year, string game, IReadOnlyList<NewsItem> news) =>
        db.Run($"insert or ignore into game_news (game, year, content) values ({game}, {year}, {Kept.Text(news)})");

    public static NewsItem[]? OfLastYear(Db db, int year) =>
        db.First($"select content from last_news where year = {year}", row => Kept.Read<NewsItem[]>(row.Text(0)));

    /// <summary>The news by game, for all games that have any.</summary>
    public static Dictionary<string, NewsItem[]> Of(Db db, int year) => db
        .All($"select game, content from game_news where year = {year}", row => (Game: row.Text(0), News: Kept.Read<NewsItem[]>(row.Text(1))))
        .ToDictionary(game => game.Game, game => game.News);
}
