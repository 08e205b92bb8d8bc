using Zarn.League.World;

namespace Zarn.League.Football.Seasons;

/// <summary>Keeps the injured athletes, and how many games each still misses.</summary>
internal sealed class Infirmary(LeagueWorld world)
{
    private const int LongAbsence = 4;

    /// <summary>By athlete; 0 for one who was injured and can play again.</summary>
    private readonly Dictionary<Guid, int> _gamesToMiss = [];

    private readonly HashSet<Guid> _back = [];

    public IEnumerable<Athlete> Fit(string team) =>
        world.Squad(team).Where(athlete => _gamesToMiss.GetValueOrDefault(athlete.ZarnId) == 0);

    public string Status(Guid athlete) => _gamesToMiss.TryGetValue(athlete, out int games)
        ? games switch
        {
            0 => _back.Contains(athlete) ? AthleteStatus.Probable : AthleteStatus.Questionable,
            < LongAbsence => AthleteStatus.Out,
            _ => AthleteStatus.InjuredReserve,
        }
        : AthleteStatus.Active;

    /// <summary>Counts a game of the team: its injured athletes miss one game less, and the newly injured are added.</summary>
    /// <returns>The athletes who can play again, and the new injuries.</returns>
    public (IReadOnlyList<Athlete> Back, IReadOnlyList<Injury> New) AfterGame(string team, IEnumerable<Injury> injuries)
    {
        List<Athlete> back = [];
        foreach (Athlete athlete in world.Squad(team))
        {
            if (!_gamesToMiss.TryGetValue(athlete.ZarnId, out int games))
                continue;
            if (games > 1)
            {
                _gamesToMiss[athlete.ZarnId] = games - 1;
            }
            else if (games == 1)
            {
                _gamesToMiss[athlete.ZarnId] = 0;
                _back.Add(athlete.ZarnId);
                back.Add(athlete);
            }
            else
            {
                _gamesToMiss.Remove(athlete.ZarnId);
                _back.Remove(athlete.ZarnId);
            }
        }
        return (back, [.. injuries.Where(injury => injury.Athlete.Club == team).Select(Admit)]);
    }

    /// <summary>Adds an injury. When nobody else could play his position, the athlete plays on injured.</summary>
    private Injury Admit(Injury injury)
    {
        Athlete athlete = injury.Athlete;
        bool replaceable = Fit(athlete.Club).Count(other => other.Position == athlete.Position) > 1;
        int games = replaceable ? injury.WeeksOut : 0;
        _gamesToMiss[athlete.ZarnId] = games;
        return injury with { WeeksOut = games };
    }
}
