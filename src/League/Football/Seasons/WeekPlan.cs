using Zarn.League.World;

namespace Zarn.League.Football.Seasons;

/// <summary>
/// Spreads the games of a regular season over its weeks: each team plays at most once a week, and has one week off in the middle of the
/// season.
/// </summary>
internal sealed class WeekPlan
{
    private const int Free = -1;
    private const int FirstBye = 5, LastBye = 14, MostByes = 6;

    private readonly IReadOnlyList<Pairing> _games;
    private readonly Dice _dice;

    /// <summary>The game that a team plays in a week. Indexed by team number and week, both from 1.</summary>
    private readonly int[,] _plays;

    private WeekPlan(IReadOnlyList<Pairing> games, int teams, Dice dice)
    {
        _games = games;
        _dice = dice;
        _plays = new int[teams + 1, Calendar.RegularWeeks + 1];
        for (int team = 1; team <= teams; team++)
        {
            for (int week = 1; week <= Calendar.RegularWeeks; week++)
                _plays[team, week] = Free;
        }
    }

    /// <returns>The games of each week, the first week first.</returns>
    public static IReadOnlyList<IReadOnlyList<Pairing>> Make(IReadOnlyList<Pairing> games, int teams, Dice dice)
    {
        while (true)
        {
            WeekPlan plan = new(games, teams, dice);
            if (plan.PlaceAll() && plan.GatherByes(teams))
                return plan.WithRematchesApart();
        }
    }

    private bool PlaceAll()
    {
        foreach (int game in Enumerable.Range(0, _games.Count).OrderBy(_ => _dice.Roll()).ToArray())
        {
            if (!Place(game))
                return false;
        }
        return true;
    }

    private bool Place(int game)
    {
        const int tries = 200;
        (Team away, Team home) = _games[game];
        for (int attempt = 0; attempt < tries; attempt++)
        {
            int[] freeAway = FreeWeeks(away.Number), freeHome = FreeWeeks(home.Number);
            int week = freeAway.Intersect(freeHome).FirstOrDefault(Free);
            if (week == Free)
            {
                // Makes room by exchanging the home side's games of two weeks, with all games of other teams that depend on them.
                week = _dice.Pick(freeAway);
                Exchange(home.Number, week, _dice.Pick(freeHome));
                if (_plays[home.Number, week] != Free || _plays[away.Number, week] != Free)
                    continue;
            }
            _plays[away.Number, week] = _plays[home.Number, week] = game;
            return true;
        }
        return false;
    }

    private int[] FreeWeeks(int team) =>
        [.. Enumerable.Range(1, Calendar.RegularWeeks).Where(week => _plays[team, week] == Free)];

    /// <summary>
    /// Exchanges a team's games of two weeks. Its opponents would then play twice in a week, so their games are exchanged too, and so
    /// on until everything fits.
    /// </summary>
    private void Exchange(int team, int one, int other)
    {
        List<(int Game, int To)> moves = [];
        (int from, int to) = _plays[team, one] != Free ? (one, other) : (other, one);
        while (_plays[team, from] is var game && game != Free)
        {
            moves.Add((game, to));
            team = _games[game].Away.Number == team ? _games[game].Home.Number : _games[game].Away.Number;
            (from, to) = (to, from);
        }
        foreach ((int game, int week) in moves)
            Set(game, week == one ? other : one, Free);
        foreach ((int game, int week) in moves)
            Set(game, week, game);
    }

    private void Set(int game, int week, int value) =>
        _plays[_games[game].Away.Number, week] = _plays[_games[game].Home.Number, week] = value;

    private bool GatherByes(int teams)
    {
        const int tries = 3000;
        for (int attempt = 0; attempt < tries; attempt++)
        {
            int wrong = Enumerable.Range(1, teams).FirstOrDefault(team => !IsGoodBye(FreeWeeks(team)[0], teams));
            if (wrong == 0)
                return true;
            Exchange(wrong, FreeWeeks(wrong)[0], _dice.Between(FirstBye, LastBye));
        }
        return false;
    }

    private bool IsGoodBye(int week, int teams) =>
        IsMiddle(week) && Enumerable.Range(1, teams).Count(team => _plays[team, week] == Free) <= MostByes;

    /// <summary>Orders the weeks so that rematches are far apart, by trying many orders. Whole weeks can be exchanged freely.</summary>
    private List<IReadOnlyList<Pairing>> WithRematchesApart()
    {
        const int tries = 400;
        List<IReadOnlyList<Pairing>> weeks =
        [
            .. Enumerable.Range(1, Calendar.RegularWeeks).Select(week =>
                (IReadOnlyList<Pairing>)[.. _games.Where((game, index) => _plays[game.Home.Number, week] == index)]),
        ];
        List<IReadOnlyList<Pairing>> best = weeks;
        int fewest = int.MaxValue;
        for (int attempt = 0; attempt < tries && fewest > 0; attempt++)
        {
            Queue<IReadOnlyList<Pairing>> middle = Shuffled(weeks, IsMiddle), rest = Shuffled(weeks, week => !IsMiddle(week));
            List<IReadOnlyList<Pairing>> order =
                [.. Enumerable.Range(1, weeks.Count).Select(week => (IsMiddle(week) ? middle : rest).Dequeue())];
            int close = SoonRematches(order);
            if (close < fewest)
                (best, fewest) = (order, close);
        }
        return best;
    }

    private static bool IsMiddle(int week) => week is >= FirstBye and <= LastBye;

    private Queue<IReadOnlyList<Pairing>> Shuffled(List<IReadOnlyList<Pairing>> weeks, Func<int, bool> which) =>
        new(weeks.Where((_, index) => which(index + 1)).OrderBy(_ => _dice.Roll()));

    private static int SoonRematches(List<IReadOnlyList<Pairing>> weeks)
    {
        const int tooSoon = 2;
        Dictionary<Pairing, int> met = [];
        int close = 0;
        for (int week = 0; week < weeks.Count; week++)
        {
            foreach (Pairing game in weeks[week])
            {
                if (met.TryGetValue(new Pairing(game.Home, game.Away), out int before) && week - before <= tooSoon)
                    close++;
                met[game] = week;
            }
        }
        return close;
    }
}
