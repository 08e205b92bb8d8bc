using Zarn.League.World;

namespace Zarn.League.Football.Seasons;

/// <summary>Remembers what the season's news and rankings are drawn from: form, best days, and what defenses allow.</summary>
internal sealed class Records
{
    private readonly Dictionary<(Guid Athlete, Feat Feat), int> _streaks = [];
    private readonly Dictionary<(string Club, Feat Feat), int> _best = [];
    private readonly Dictionary<string, int> _wins = [];
    private readonly Dictionary<(string Club, Position Position), double> _allowed = [];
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

    /// <summary>Great games in a row, the last one included.</summary>
    public int Streak(Guid athlete, Feat feat) => _streaks.GetValueOrDefault((athlete, feat));

    /// <summary>Wins in a row.</summary>
    public int Streak(string club) => _wins.GetValueOrDefault(club);

    /// <summary>Whether no athlete of the club has done better this season, once there is a season to speak of.</summary>
    public bool IsBest(string club, Feat feat, int value)
    {
        const int fewGames = 4;
        bool best = value > _best.GetValueOrDefault((club, feat));
        if (best)
            _best[(club, feat)] = value;
        return best && _games.GetValueOrDefault(club) > fewGames;
    }

    /// <summary>1 for the club that allows a position the fewest points in a game. Absent until it has played.</summary>
    public int? RankAgainst(string club, Position position)
    {
        if (!_games.ContainsKey(club))
            return null;
        double own = Allowed(club, position);
        return 1 + _games.Keys.Count(other => Allowed(other, position) < own);
    }

    private double Allowed(string club, Position position) => _allowed.GetValueOrDefault((club, position)) / _games[club];

    private void Count(string club, bool won)
    {
        _games[club] = _games.GetValueOrDefault(club) + 1;
        _wins[club] = won ? Streak(club) + 1 : 0;
    }
}
