using System.Globalization;

namespace Zarn.SportsData.Plays;

/// <summary>The foul that counts in a play. The feed describes it in a text, which leaves out what the play's statistics already say.</summary>
/// <param name="Team">The team that committed it.</param>
/// <param name="Yards">The yards for it; 0 when another foul has offset it.</param>
/// <param name="Half">The code of the team in whose half the spot after it lies; empty at midfield.</param>
public sealed record PlayPenalty(TextData Name, TeamId Team, int Yards, string Half, int YardLine, bool IsAccepted)
{
    /// <summary>The name with the yards, such as "Face mask, 15 yards".</summary>
    public TextData NameAndYards => Yards == 0 ? Name : Texts.Play_PenaltyBanner(Name, Yards);

    /// <summary>The foul of a play; null when there was none.</summary>
    public static PlayPenalty? Of(EventPlayData play)
    {
        if (LastThatCounts(play.Play.Penalties ?? []) is not { } foul)
            return null;
        PlayStats? line = play.Play.FirstLine(StatType.PenaltyYards);
        return new PlayPenalty(
            PenaltyNames.Of(foul),
            Enum.TryParse(foul.Team, out TeamId team) ? team : line?.Team ?? TeamId.None,
            NumberIn(foul.Yards) ?? line?.Yards ?? 0,
            string.IsNullOrWhiteSpace(foul.Zone) ? PlayByPlayUtils.GetTerritory(play) : foul.Zone,
            NumberIn(foul.YardLine) ?? play.Play.YardLine,
            foul.GetStatus() == PenaltyStatus.Accepted);
    }

    /// <summary>The last accepted foul; if there is none, the last one that was offset, or else the last of all.</summary>
    private static Penalties? LastThatCounts(Penalties[] fouls) =>
        Array.FindLast(fouls, static foul => foul.GetStatus() == PenaltyStatus.Accepted) ?? Array.FindLast(fouls, static foul => foul.GetStatus() == PenaltyStatus.Offsetting) ?? fouls.LastOrDefault();

    private static int? NumberIn(string? text) => int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number : null;
}
