using System.Text.Json.Serialization;
using Zarn.Core.Json;

namespace Zarn.SportsData.Athletes;

/// <summary>Whether an athlete can play, and why not.</summary>
[JsonConverter(typeof(InjuryStatusConverter))]
public enum InjuryStatus
{
    Active = 0,
    Inactive = 1,
    InjuredReserve = 2,
    PhysicallyUnableToPerform = 3,
    PracticeSquad = 4,
    Suspended = 5,
    NonFootballInjury = 6,
    NonFootballIllness = 7,
    CommissionerExemptList = 8,
    ExemptLeftTeam = 9,
    Paternity = 10,
    Questionable = 11,
    Doubtful = 12,
    Probable = 13,
    Bereavement = 14,
    ReserveCOVID19 = 15,
    VoluntaryOptOut = 16,
    Out = 17,
    Unknown = 18,
}

/// <summary>Reads the feed's texts, such as "Exempt/Left Team". They equal the members' names, with spaces and marks between the words.</summary>
internal sealed class InjuryStatusConverter() : NamedEnumConverter<InjuryStatus>(InjuryStatus.Unknown, ignoreCase: true)
{
    protected override InjuryStatus Parse(string text) => base.Parse(string.Concat(text.Where(char.IsLetterOrDigit)));
}
