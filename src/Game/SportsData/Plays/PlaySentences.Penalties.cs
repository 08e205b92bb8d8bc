using System.Globalization;
using Zarn.Localisation;
using Words = Zarn.Localisation.PlayByPlayLocalizationHelper;

namespace Zarn.SportsData.Plays;

// Fouls. The feed words them as text, and leaves out what the lines of the play say as well.
public static partial class PlaySentences
{
    private const string Accepted = "Accepted";
    private const string Offsetting = "Offsetting";

    /// <summary>A play that was nothing but a foul.</summary>
    public static PlaySentence OfPenalty(EventPlayData play)
    {
        if (LastPenaltyThatCounts(play.Play) is not { } foul)
            return OfWaiting(play);
        PlayStats? line = play.Play.FirstLine(StatType.PenaltyYards);
        TeamId offender = Enum.TryParse(foul.Team, out TeamId team) ? team : line?.Team ?? TeamId.None;
        string half = string.IsNullOrWhiteSpace(foul.Zone) ? PlayByPlayUtils.GetTerritory(play) : foul.Zone;
        return new(
            Texts.PlayByPlay_PenaltyACT(NameOf(offender)),
            Words.PenaltyDescription(PenaltyNames.Of(foul), NumberIn(foul.Yards) ?? line?.Yards ?? 0, half, NumberIn(foul.YardLine) ?? play.Play.YardLine));
    }

    /// <summary>The last foul that was accepted, else the last that another one offset, else the last.</summary>
    private static Penalties? LastPenaltyThatCounts(PlayData play)
    {
        Penalties[] fouls = play.Penalties ?? [];
        return Array.FindLast(fouls, foul => IsStatus(foul, Accepted)) ?? Array.FindLast(fouls, foul => IsStatus(foul, Offsetting)) ?? fouls.LastOrDefault();
    }

    private static bool IsStatus(Penalties foul, string status) => string.Equals(foul.Status, status, StringComparison.OrdinalIgnoreCase);

    private static int? NumberIn(string? text) => int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number : null;
}
