namespace Zarn.League.Football.Seasons;

/// <summary>Whether an athlete can play, in the words of the wire.</summary>
public sealed record AthleteStatus(Guid ZarnId, string Status)
{
    public const string Active = "Active";
    public const string Probable = "Probable";
    public const string Questionable = "Questionable";
    public const string Out = "Out";
    public const string InjuredReserve = "Injured Reserve";
}
