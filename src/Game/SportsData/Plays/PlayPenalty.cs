using System.Globalization;

namespace Zarn.SportsData.Plays;

/// <summary>The foul that counted in a play. The feed words it as text, and leaves out what the lines of the play say as well.</summary>
/// <param name="Team">Who committed it.</param>
/// <param name="Yards">0 when another foul offset it.</param>
/// <param name="Half">The code of the team in whose half it was walked off; empty at midfield.</param>
public sealed record PlayPenalty(TextData Name, TeamId Team, int Yards, string Half, int YardLine, bool IsAccepted)
{
    private const string Accepted = "Accepted";
    private const string Offsetting = "Offsetting";

    /// <summary>"Face mask, 15 yards".</summary>
    public TextData NameAndYards => Yards == 0 ? Name : Texts.Play_PenaltyBanner(Name, Yards);

    /// <summary>Nothing when nobody fouled.</summary>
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
            IsStatus(foul, Accepted));
    }

    /// <summary>The last foul that was accepted, else the last that another one offset, else the last.</summary>
    private static Penalties? LastThatCounts(Penalties[] fouls) =>
        Array.FindLast(fouls, foul => IsStatus(foul, Accepted)) ?? Array.FindLast(fouls, foul => IsStatus(foul, Offsetting)) ?? fouls.LastOrDefault();

    private static bool IsStatus(Penalties foul, string status) => string.Equals(foul.Status, status, StringComparison.OrdinalIgnoreCase);

    private static int? NumberIn(string? text) => int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number : null;
}
