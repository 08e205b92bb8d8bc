using Zarn.League.Football.Seasons;
using Zarn.League.Storage;

namespace Zarn.League.Games;

/// <summary>What was written about each game, word for word: who has moved to another team since hasn't played there then.</summary>
internal static class NewsArchive
{
    public const string Tables = """
        create table if not exists last_news (year integer primary key, content text not null);
        create table if not exists game_news (game text primary key, year integer not null, content text not null) without rowid;
        """;

    /// <summary>Stands for a game: what was written before the first.</summary>
    public const string Preview = "";

    /// <summary>Begins a year with what people still talk about.</summary>
    public static void Open(Db db, int year, IReadOnlyList<NewsItem> preview, IReadOnlyList<NewsItem> lastNews)
    {
        db.Run($"delete from game_news");
        db.Run($"insert or replace into last_news (year, content) values ({year}, {Kept.Text(lastNews)})");
        Keep(db, year, Preview, preview);
    }

    /// <summary>Keeps the news of a game, unless there are some.</summary>
    public static void Keep(Db db, int year, string game, IReadOnlyList<NewsItem> news) =>
        db.Run($"insert or ignore into game_news (game, year, content) values ({game}, {year}, {Kept.Text(news)})");

    public static NewsItem[]? OfLastYear(Db db, int year) =>
        db.First($"select content from last_news where year = {year}", row => Kept.Read<NewsItem[]>(row.Text(0)));

    /// <summary>By game, for all games that anybody has written about.</summary>
    public static Dictionary<string, NewsItem[]> Of(Db db, int year) => db
        .All($"select game, content from game_news where year = {year}", row => (Game: row.Text(0), News: Kept.Read<NewsItem[]>(row.Text(1))))
        .ToDictionary(game => game.Game, game => game.News);
}
