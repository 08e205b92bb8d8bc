using Zarn.League.World;

namespace Zarn.League.Football;

/// <summary>
/// Plays a whole game from the ratings of both squads. The same seed gives the same game, so a league that restarts can go on in the
/// middle of one.
/// </summary>
public sealed partial class GameSimulator
{
    /// <summary>
    /// What happens at least once in every game, beside a fumble that is forced and lost, because players learn the sport from it.
    /// </summary>
    private static readonly StatType[] _everyGameHas =
    [
        StatType.KickoffYards, StatType.KickoffReturnYards, StatType.RushingYards, StatType.PassingYards, StatType.PassIncomplete, StatType.SackYardsOffense,
        StatType.InterceptionYards, StatType.FieldGoalYards, StatType.PassingYardsTD, StatType.ExtraPoint, StatType.PuntYards,
        StatType.PuntReturnYards, StatType.TeamTimeout, StatType.PenaltyYards,
    ];

    private const int CommercialBreak = 110;
    private const int BetweenPlays = 35;

    private readonly Dice _dice;
    private readonly GameBook _book;
    private readonly DepthChart[] _charts;
    private readonly Side _kicksFirst;
    private readonly Overtime _overtime = new();
    private readonly List<Play> _plays = new(220);
    private readonly List<Injury> _injuries = [];
    private bool _clockRuns;
    private int _warned;

    private GameSimulator(GameInfo game, IEnumerable<Athlete> away, IEnumerable<Athlete> home, ulong seed)
    {
        _dice = new Dice(seed);
        _kicksFirst = (Side)_dice.Between(0, 1);
        _book = new GameBook(game, _kicksFirst);
        _charts = [new DepthChart(away), new DepthChart(home)];
    }

    private GameState Now => _book.Now;

    private DepthChart Offense => _charts[(int)Now.Next.Team];

    private DepthChart Defense => _charts[(int)Now.Next.Team.Other()];

    /// <param name="away">The athletes who can play, from the whole squad.</param>
    /// <param name="home">The same for the home side.</param>
    public static PlayedGame Play(GameInfo game, IEnumerable<Athlete> away, IEnumerable<Athlete> home, ulong seed)
    {
        Athlete[] awaySquad = [.. away], homeSquad = [.. home];
        for (ulong attempt = 0; ; attempt++)
        {
            PlayedGame played = new GameSimulator(game, awaySquad, homeSquad, seed + attempt).PlayOut();
            if (TeachesTheGame(Football.Play.WithoutCorrected(played.Plays)))
                return played;
        }
    }

    /// <summary>Plays a game without making sure that everything happens in it that players should see. Good enough for averages.</summary>
    internal static PlayedGame Rehearse(GameInfo game, Athlete[] away, Athlete[] home, ulong seed) =>
        new GameSimulator(game, away, home, seed).PlayOut();

    private static bool TeachesTheGame(IEnumerable<Play> plays)
    {
        HashSet<StatType> seen = [];
        bool strippedBall = false;
        foreach (Play play in plays)
        {
            bool forced = false;
            foreach (PlayStat line in play.PlayStats)
            {
                seen.Add(line.Type);
                forced |= line.Type == StatType.FumbleForced;
                strippedBall |= forced && line.Type == StatType.OpponentRecoveringBall;
            }
        }
        return strippedBall && _everyGameHas.All(seen.Contains);
    }

    private PlayedGame PlayOut()
    {
        _plays.Add(_book.Announce());
        while (!_book.Over)
        {
            if (!Interrupted())
                Snap();
        }
        return new PlayedGame(_book.Game, _plays, _injuries);
    }

    private void Snap()
    {
        RestStarters();
        if (Now.Overtime)
            _overtime.Note(Now.Next);
        switch (Now.Next.Kind)
        {
            case SnapKind.Kickoff:
                Kickoff();
                break;
            case SnapKind.Try:
                Try();
                break;
            default:
                Scrimmage();
                break;
        }
    }

    /// <summary>Replaces the starters in the second half of a preseason game, and late in a game that is decided.</summary>
    private void RestStarters()
    {
        const int safeLead = 24, muchTime = 600;
        bool trial = _book.Game.SeasonType == SeasonType.PRE && Now.Quarter >= 3;
        foreach (Side side in (ReadOnlySpan<Side>)[Side.Away, Side.Home])
        {
            if (trial || (Now.Quarter == GameState.LastQuarter && Now.SecondsLeft < muchTime && Now.Lead(side) >= safeLead))
                _charts[(int)side].SendInReserves();
        }
    }

    /// <summary>
    /// Writes down whatever comes between two plays, such as the end of a quarter. Returns whether there was anything; then there may
    /// be more.
    /// </summary>
    private bool Interrupted()
    {
        if (_overtime.Decides(Now))
        {
            _plays.Add(_book.End());
            return true;
        }
        if (Now.Next.Kind == SnapKind.Try)
            return false;
        if (Now.SecondsLeft == 0)
        {
            EndQuarter();
            return true;
        }
        int wait = _clockRuns ? Math.Min(Coach.Wait(Now, _dice), Now.SecondsLeft) : 0;
        if (WarnsOfTwoMinutes(wait) || (_clockRuns && TakesTimeout()))
            return true;
        _book.Elapse(wait, BetweenPlays);
        return Now.SecondsLeft == 0;
    }

    private bool WarnsOfTwoMinutes(int wait)
    {
        if (_warned == Now.Quarter || Now.Quarter is not (2 or GameState.LastQuarter) || Now.SecondsLeft - wait > GameState.TwoMinutes)
            return false;
        _warned = Now.Quarter;
        _book.Elapse(Math.Max(0, Now.SecondsLeft - GameState.TwoMinutes), CommercialBreak);
        _plays.Add(_book.TwoMinuteWarning());
        _clockRuns = false;
        return true;
    }

    private bool TakesTimeout()
    {
        foreach (Side side in (ReadOnlySpan<Side>)[Now.Next.Team, Now.Next.Team.Other()])
        {
            if (!Coach.TakesTimeout(Now, side, _dice))
                continue;
            _book.Elapse(Math.Min(_dice.Between(2, 5), Now.SecondsLeft - 1), CommercialBreak);
            _plays.Add(_book.Timeout(side));
            _clockRuns = false;
            return true;
        }
        return false;
    }

    private void EndQuarter()
    {
        const int quarterBreak = 150, halfTime = 780;
        _clockRuns = false;
        bool tied = Now.AwayScore == Now.HomeScore;
        SeasonType season = _book.Game.SeasonType;
        bool another = Now.Quarter < GameState.LastQuarter
            || (tied && season != SeasonType.PRE && Now.Quarter == GameState.LastQuarter)
            || (Now.Overtime && season == SeasonType.POST);
        if (another)
        {
            Side kicking = Now.Quarter == 2 ? _kicksFirst.Other() : (Side)_dice.Between(0, 1);
            _plays.Add(_book.EndQuarter(kicking));
            _book.Elapse(0, Now.Quarter == 3 ? halfTime : quarterBreak);
            return;
        }
        _plays.Add(_book.EndLastQuarter());
        _plays.Add(_book.End());
    }

    /// <summary>Adds a play to the list, and lets the clock run on if nothing has stopped it.</summary>
    private void Add(Play play, bool clockRuns = false)
    {
        _plays.Add(play);
        _clockRuns = clockRuns && Now.Next.Kind == SnapKind.Scrimmage;
    }

    private void MaybeHurt(Athlete athlete)
    {
        const double perPlay = 0.0045;
        const int usual = 80;
        if (!_dice.Chance(perPlay * Math.Exp((usual - athlete.Ratings.Durability) / 20.0)) || Now.Next.Kind != SnapKind.Scrimmage)
            return;
        int weeks = _dice.Roll() switch
        {
            < 0.45 => 0,
            < 0.70 => 1,
            < 0.90 => _dice.Between(2, 4),
            _ => _dice.Between(5, 12),
        };
        _injuries.Add(new Injury(athlete, weeks));
        _charts[(int)_book.Game.SideOf(athlete.Club)].Lose(athlete);
        _book.Elapse(0, CommercialBreak);
        _plays.Add(_book.Injury(athlete));
        _clockRuns = false;
    }
}
