using Zarn.Connectivity;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>What a league, a network and a machine do to whoever plays.</summary>
internal sealed class Troubles(Playthrough play, int seed)
{
    private static readonly TimeSpan _moment = TimeSpan.FromSeconds(1);

    /// <summary>Parts of the addresses that the game asks most.</summary>
    public static IReadOnlyList<string> Routes { get; } =
        ["", "applyOffer", "lineups", "claims", "inventory", "events", "entities", "createSession", "leaderboard", "purchase", "groups", "clans", "updatePersona", "news"];

    private readonly Random _random = new(seed);
    private bool _hasLostAnswers;

    /// <summary>Begins one of them, or ends all that last, and says which.</summary>
    public string Make()
    {
        string route = Routes[_random.Next(Routes.Count)];
        int times = 1 + _random.Next(6);
        switch (_random.Next(9))
        {
            case 0:
                play.RestartLeague();
                return "the league starts again";
            case 1:
                play.InLeague(league => league.Jump(league.Now + TimeSpan.FromHours(_random.Next(1, 60))));
                return "the league's time jumps";
            case 2:
                Playthrough.SetNetwork(SimulatedNetwork.Lost);
                play.Run(_random.Next(10) * _moment);
                Playthrough.SetNetwork(SimulatedNetwork.None);
                return "the network was gone";
            case 3:
                play.Minimise(true);
                play.Run(_random.Next(100) * _moment);
                play.Minimise(false);
                return "the window was minimised";
            case 4 when route.Length > 0:
                play.Delay(route, TimeSpan.FromSeconds(_random.Next(1, 20)));
                return $"answers to “{route}” come late";
            case 5 or 6:
                play.League.CutOff(route, times);
                _hasLostAnswers = true;
                return $"{times} answers to “{route}” are lost";
            case 7:
                // No league says no to what it has done, when it is asked once more.
                play.League.Refuse(route, times, _random.Next(2) == 0 && !_hasLostAnswers ? 409 : 503);
                return $"{times} requests for “{route}” are refused";
            default:
                play.League.Calm();
                _hasLostAnswers = false;
                return "all is calm";
        }
    }
}
