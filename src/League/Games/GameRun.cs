using Zarn.League.Football;
using Zarn.League.Football.Seasons;

namespace Zarn.League.Games;

/// <summary>
/// A game with the time at which each play is told. All of it is known at kick-off, and what has happened so far depends only on the
/// time: nothing has to run while nobody watches, and a restart changes nothing.
/// </summary>
internal sealed class GameRun(ScheduleGame game, IReadOnlyList<TimedPlay> plays, IReadOnlyList<Injury> injuries)
{
    public string Key => game.GameKey;

    public SeasonWeek Week { get; } = SeasonWeek.Of(game);

    public SeasonType SeasonType => game.SeasonType;

    public IReadOnlyList<TimedPlay> Plays => plays;

    public IReadOnlyList<Injury> Injuries => injuries;

    public bool Has(string team) => game.HomeTeam == team || game.AwayTeam == team;

    /// <summary>When the end is told; null while a test is still writing the game.</summary>
    public DateTime? Ends => plays is [.., { Play.PlayType: PlayType.EndGame } last] ? last.At : null;

    /// <summary>The game in the form that <see cref="Season"/> takes.</summary>
    public PlayedGame Played => new(game.ToInfo(), [.. plays.Select(play => play.Play)], injuries);

    public static GameRun Of(ScheduleGame game, PlayedGame played, Pace pace)
    {
        DateTime kickoff = game.DateTimeUTC;
        return new GameRun(game, [.. played.Plays.Select((play, number) => TimedPlay.Tell(game.GameKey, play, At(play, number)))], played.Injuries);

        DateTime At(Play play, int number) => pace.Interval() is { } interval
            ? kickoff + (number * interval)
            : DateTimeOffset.FromUnixTimeSeconds(play.PlayTime).UtcDateTime;
    }

    /// <summary>The same game, but all plays after a moment are told at that moment.</summary>
    public GameRun Shorten(DateTime at) =>
        new(game, [.. plays.Select(play => play.At > at ? TimedPlay.Tell(Key, play.Play, at) : play)], injuries);

    /// <summary>The same game with another play added.</summary>
    public GameRun Add(TimedPlay play) => new(game, [.. plays, play], injuries);

    /// <summary>How many plays have been told by a moment.</summary>
    public int Told(DateTime moment) => GamePlays.Told(plays, moment);

    /// <summary>The last play told by a moment, or null before the first.</summary>
    public Play? Newest(DateTime moment) => Told(moment) is > 0 and int told ? plays[told - 1].Play : null;

    /// <summary>Whether the next play corrects this one, and has been told too.</summary>
    public bool IsCorrected(int number, int told) => number + 1 < told && plays[number + 1].Play.PlaySeq == plays[number].Play.PlaySeq;
}
