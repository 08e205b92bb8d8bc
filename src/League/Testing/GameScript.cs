using Zarn.League.Football;
using Zarn.League.Football.Seasons;
using Zarn.League.Games;
using Zarn.League.Pacing;
using Zarn.League.Storage;

namespace Zarn.League.Testing;

/// <summary>
/// A game that a test plays itself. The book works out by the rules how the game goes on; each play that is told reaches clients as if
/// the league had played it: <c>await game.Tell(game.Book.Pass(quarterback, receiver, 70))</c>.
/// </summary>
public sealed class GameScript
{
    private readonly Database _database;
    private readonly LeagueSeason _season;
    private readonly SeasonRunner _runner;
    private readonly LeagueClock _clock;

    private GameScript(Database database, LeagueSeason season, SeasonRunner runner, LeagueClock clock, GameInfo game) =>
        (_database, _season, _runner, _clock, Book) = (database, season, runner, clock, new GameBook(game, kicksFirst: Side.Home));

    public GameBook Book { get; }

    internal static async Task<GameScript> Begin(Database database, LeagueSeason season, SeasonRunner runner, LeagueClock clock, string gameKey)
    {
        await runner.UpToDate();
        ScheduleGame game = season.Read(now => now.Game(gameKey));
        if (game.Status != ScheduleGame.Scheduled)
            throw new InvalidOperationException("The game has kicked off already.");
        var script = new GameScript(database, season, runner, clock, game.ToInfo());
        await script.Tell(script.Book.Announce(), game.DateTimeUTC);
        return script;
    }

    /// <summary>Tells a play now. "End of Game" ends the game; rewards and all else that follows are done when this returns.</summary>
    public async Task Tell(Play play)
    {
        await Tell(play, _clock.Now);
        await _runner.UpToDate();
    }

    private Task Tell(Play play, DateTime at) => _database.Write(db => _season.Tell(db, TimedPlay.Tell(Book.Game.GameKey, play, at)));
}
