using Zarn.League.World;

namespace Zarn.League.Football.Seasons;

/// <summary>
/// Keeps the numbers on which the season's news and rankings are based: streaks, best games, and the points that defenses allow.
/// </summary>
internal sealed class Records
{
    private readonly Dictionary<(Guid Athlete, Feat Feat), int> _streaks = [];
    private readonly Dictionary<(string Team, Feat Feat), int> _best = [];
    private readonly Dictionary<string, int> _wins = [];
    private readonly Dictionary<(string Team, Position Position), double> _allowed = [];
    private readonly Dictionary<string, int> _games = [];

    public void Add(ScheduleGame game, PlayedGame played, IReadOnlyDictionary<Guid, AthleteLine> lines, LeagueWorld world)
    {
        int lead = played.HomeScore - played.AwayScore;
        Count(game.HomeTeam, won: lead > 0);
        Count(game.AwayTeam, won: lead < 0);
        foreach ((Guid id, AthleteLine line) in lines)
        {
            Athlete athlete = world.Athlete(id);
            (string, Position) against = (athlete.Club == game.HomeTeam ? game.AwayTeam : game.HomeTeam, athlete.Position);
            _allowed[against] = _allowed.GetValueOrDefault(against) + line.FantasyPoints;
            foreach (Feat feat in Feat.All)
                _streaks[(id, feat)] = feat.Of(line) >= feat.Great ? Streak(id, feat) + 1 : 0;
        }
    }

    /// <summary>How many games in a row the athlete has had such a performance, the last game included.</summary>
    public int Streak(Guid athlete, Feat feat) => _streaks.GetValueOrDefault((athlete, feat));

    /// <summary>How many games the team has won in a row.</summary>
    public int Streak(string team) => _wins.GetValueOrDefault(team);

    /// <summary>Whether this is the best performance of the team's season so far. False in the first games, when that means little.</summary>
    public bool IsBest(string team, Feat feat, int value)
    {
        const int fewGames = 4;
        bool best = value > _best.GetValueOrDefault((team, feat));
        if (best)
            _best[(team, feat)] = value;
        return best && _games.GetValueOrDefault(team) > fewGames;
    }

    /// <summary>The team's rank by the points that it allows to a position in a game: 1 allows the fewest. Null until it has played.</summary>
    public int? RankAgainst(string team, Position position)
    {
        if (!_games.ContainsKey(team))
            return null;
        double own = Allowed(team, position);
        return 1 + _games.Keys.Count(other => Allowed(other, position) < own);
    }

    private double Allowed(string team, Position position) => _allowed.GetValueOrDefault((team, position)) / _games[team];

    private void Count(string team, bool won)
    {
        _games[team] = _games.GetValueOrDefault(team) + 1;
        _wins[team] = won ? Streak(team) + 1 : 0;
    }
}
