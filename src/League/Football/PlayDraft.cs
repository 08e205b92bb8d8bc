/*
 * Collects the stat lines, fouls and text of one play while it is being worked out. `Line` and
 * `Foul` append, so both lists keep the order of the calls. A foul that is not declined also
 * writes its own `PenaltyYards` line through `Line`; a caller that added one as well would count
 * the yards twice.
 */
using System.Globalization;
using Zarn.League.World;

namespace Zarn.League.Football;

/// <summary>A play that is being written down: its lines, its fouls and its description.</summary>
internal sealed class PlayDraft(PlayType type, PlaySubType subType)
{
    private readonly List<PlayStat> _lines = new(4);
    private List<Penalty>? _fouls;

    public PlayType Type { get; } = type;
    public PlaySubType SubType { get; } = subType;
    public IReadOnlyList<PlayStat> Lines => _lines;
    /// <summary>
    /// Until the first foul this is a separate empty list, so a reference taken earlier does not
    /// show fouls added later.
    /// </summary>
    public IReadOnlyList<Penalty> Fouls => _fouls ?? (IReadOnlyList<Penalty>)[];
    public string Text { get; set; } = "";

    public PlayDraft Line(StatType stat, Athlete athlete, int yards = 0)
    {
        _lines.Add(new(stat, athlete.Club, athlete.ZarnId, Number(athlete), athlete.ShortName, yards));
        return this;
    }

    /// <summary>
    /// The null athlete id marks a line of the whole team, which `Scoring.Score` passes over.
    /// </summary>
    public PlayDraft Line(StatType stat, string team, int yards = 0)
    {
        _lines.Add(new(stat, team, null, "", "", yards));
        return this;
    }

    /// <param name="spot">The place from which the yards of the foul count.</param>
    public void Foul(Foul foul, GameInfo game, Side offense, FieldSpot spot, int yards, string status, uint? id = null)
    {
        string team = game.Team(foul.By);
        (_fouls ??= []).Add(new()
        {
            PenaltyId = id,
            AthleteId = foul.Athlete?.ZarnId,
            PlayerName = foul.Athlete?.ShortName ?? "",
            PenaltyClubCode = team,
            PenaltyType = foul.By == offense ? "Offensive" : "Defensive",
            PenaltyDescription = $"{foul.Kind.Code} {foul.Kind.Name}",
            Status = status,
            Team = team,
            Yards = yards.ToString(CultureInfo.InvariantCulture),
            Zone = spot.Territory ?? "",
            YardLine = spot.YardLine.ToString(CultureInfo.InvariantCulture),
        });
        // A declined foul stays in the list of fouls but gets no yards line; an offsetting one
        // gets both.
        if (status == PenaltyStatus.Declined)
            return;
        if (foul.Athlete is { } athlete)
            Line(StatType.PenaltyYards, athlete, yards);
        else
            Line(StatType.PenaltyYards, team, yards);
    }

    private static string Number(Athlete athlete) => athlete.Number.ToString(CultureInfo.InvariantCulture);
}
