using Zarn.SportsData;
using Zarn.SportsData.Plays;

namespace Zarn.GameCenter.Field;

/// <summary>
/// What lies on the field after all plays so far. Worked out anew from the whole game each time, so that it is right at once for
/// whoever joins late, was cut off, or sees an earlier play corrected.
/// </summary>
/// <param name="Last">The play to be told.</param>
/// <param name="Earlier">Those whose lines still lie on the grass, the newest first.</param>
public sealed record PlaysOnField(InfosLastPlay Last, IReadOnlyList<InfosLastPlay> Earlier)
{
    private const int MostEarlier = 3;
    private const string UnderReview = "play under review";

    private static readonly InfosLastPlay _firstPlay = new() { PlayData = new EventPlayData(), Action = Texts.Game_AwaitingFirstPlay };

    /// <param name="plays">All plays of one game, in their order.</param>
    /// <param name="home">The game's home team.</param>
    public static PlaysOnField Of(IReadOnlyList<EventPlayData> plays, TeamId home)
    {
        // Until a review is over the play before it counts, and a break has nothing to show of its own.
        int last = plays.Count - 1;
        while (last >= 0 && (IsUnderReview(plays[last]) || plays[last].Play.IsTvBreak))
            last--;
        if (last < 0)
            return new PlaysOnField(_firstPlay, []);
        InfosLastPlay shown = InfosLastPlay.Of(plays[last], home) with { IsTvBreak = plays[^1].Play.IsTvBreak };
        return new PlaysOnField(shown, EarlierThan(shown, plays, last, home));
    }

    /// <summary>The plays before it in the same drive.</summary>
    private static List<InfosLastPlay> EarlierThan(InfosLastPlay shown, IReadOnlyList<EventPlayData> plays, int last, TeamId home)
    {
        List<InfosLastPlay> earlier = [];
        InfosLastPlay play = shown;
        for (int i = last - 1; i >= 0 && earlier.Count < MostEarlier && !play.ShouldCleanCurves; i--)
        {
            play = InfosLastPlay.Of(plays[i], home);
            if (play.Curves.Count == 0)
                continue;
            if (plays[i].Play.Team != shown.PlayData.Play.Team)
                break;
            earlier.Add(play);
        }
        return earlier;
    }

    private static bool IsUnderReview(EventPlayData play) => play.Play.Description?.Contains(UnderReview, StringComparison.Ordinal) == true;
}
