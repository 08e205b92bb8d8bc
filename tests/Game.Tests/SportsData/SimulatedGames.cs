using System.Text.Json;
using Zarn.Core.Json;
using Zarn.League.Football;
using Zarn.League.World;
using Zarn.SportsData.Plays;

namespace Zarn.Game.Tests.SportsData;

/// <summary>Games of the league's simulator, as the client reads them.</summary>
internal static class SimulatedGames
{
    private static readonly LeagueWorld _world = LeagueWorld.Read(Path.Combine(AppContext.BaseDirectory, "content"));

    /// <summary>The plays of a game. The same number always gives the same game.</summary>
    public static List<EventPlayData> PlaysOf(int number) =>
        [.. Simulate(number).Select(play => JsonHelper.ParseJson<EventPlayData>(JsonSerializer.Serialize(new { GameId = $"{number}", Play = play }))!)];

    /// <summary>The league's points for each athlete of the game.</summary>
    public static Dictionary<Guid, double> PointsOf(int number) =>
        Simulate(number).SelectMany(Scoring.Score).GroupBy(static scored => scored.AthleteId).ToDictionary(static athlete => athlete.Key, static athlete => athlete.Sum(static scored => scored.FantasyPoints));

    private static IEnumerable<Play> Simulate(int number)
    {
        string away = _world.Teams[number % _world.Teams.Count].Code;
        string home = _world.Teams[(number + 7) % _world.Teams.Count].Code;
        GameInfo game = new($"{number}", away, home, (SeasonType)((number % 3) + 1));
        return Play.WithoutCorrected(GameSimulator.Play(game, _world.Squad(away), _world.Squad(home), Dice.Seed(1, game.GameKey)).Plays);
    }
}
