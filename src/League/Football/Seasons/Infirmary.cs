using Zarn.League.World;

namespace Zarn.League.Football.Seasons;

/// <summary>Keeps who is hurt, and for how many games of his team.</summary>
internal sealed class Infirmary(LeagueWorld world)
{
    private const int LongAbsence = 4;

    /// <summary>Games still to miss; 0 for whoever was hurt and can play again.</summary>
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

    /// <summary>A team has played: its injured are one game nearer to their return, and some join them.</summary>
    /// <returns>Who can play again, and the new injuries as they turned out.</returns>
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

    /// <summary>Nobody stays away when there is nobody else for his position: he plays hurt.</summary>
    private Injury Admit(Injury injury)
    {
        Athlete athlete = injury.Athlete;
        bool replaceable = Fit(athlete.Club).Count(other => other.Position == athlete.Position) > 1;
        int games = replaceable ? injury.WeeksOut : 0;
        _gamesToMiss[athlete.ZarnId] = games;
        return injury with { WeeksOut = games };
    }
}
