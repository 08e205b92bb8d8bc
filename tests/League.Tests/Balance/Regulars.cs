using Zarn.League.Events;
using Zarn.League.Games;

namespace Zarn.League.Tests.Balance;

/// <summary>Simulated players of one league who play the same events. They move its clock.</summary>
internal sealed class Regulars(TestLeague league)
{
    private static readonly TimeSpan _moment = TimeSpan.FromSeconds(5), _gameAndResults = TimeSpan.FromMinutes(4.5);

    private readonly List<Regular> _players = [];

    public IReadOnlyList<Regular> All => _players;

    public bool AnyEventAhead => league.Server.Service<ContestBook>().Unfinished.Any(contest => contest.Kickoff > league.Server.Now);

    /// <summary>Lets a new player in, who begins with the pack of a team.</summary>
    public async Task<Player> Add(string team, bool isCoached)
    {
        Player player = await league.SignIn();
        var regular = new Regular(league, player, isCoached);
        await regular.Welcome(team);
        _players.Add(regular);
        return player;
    }

    /// <summary>Plays an event of the next kick-off, and takes the rewards.</summary>
    /// <returns>The kick-off.</returns>
    public async Task<DateTime> Play()
    {
        DateTime kickoff = default;
        foreach (Regular player in _players)
            kickoff = await player.Enter();
        while (_players.Exists(player => !player.IsOver))
        {
            league.Time!.Advance(_moment);
            await league.Server.CatchUp();
            foreach (Regular player in _players)
                await player.Watch();
        }
        foreach (Regular player in _players)
            await player.Collect();
        return kickoff;
    }

    /// <summary>Lets the season go on without them, from game to game, so that the other managers get their points.</summary>
    public async Task Pass(DateTime until)
    {
        while (league.Server.Now is var now && now < until)
        {
            DateTime next = league.Server.Service<LeagueSeason>().NextChange() is { } change && change < until ? change + _gameAndResults : until;
            league.Time!.Advance(next > now ? next - now : _moment);
            await league.Server.CatchUp();
        }
    }
}
