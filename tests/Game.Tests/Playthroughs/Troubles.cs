using Zarn.Connectivity;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>Random failures of the league, the network and the computer.</summary>
internal sealed class Troubles(Playthrough play, int seed)
{
    private static readonly TimeSpan _moment = TimeSpan.FromSeconds(1);

    /// <summary>Parts of the most requested addresses.</summary>
    public static IReadOnlyList<string> Routes { get; } =
        ["", "applyOffer", "lineups", "claims", "inventory", "events", "entities", "createSession", "leaderboard", "purchase", "groups", "clans", "updatePersona", "news"];

    private readonly Random _random = new(seed);
    private bool _hasLostAnswers;

    /// <summary>Starts one of them, or ends all, and describes it.</summary>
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
                // After a lost answer the request is repeated. A real league wouldn't refuse that, if it has carried it out already.
                play.League.Refuse(route, times, _random.Next(2) == 0 && !_hasLostAnswers ? 409 : 503);
                return $"{times} requests for “{route}” are refused";
            default:
                play.Calm();
                _hasLostAnswers = false;
                return "all is calm";
        }
    }
}
