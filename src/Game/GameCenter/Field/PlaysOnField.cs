using Zarn.SportsData;
using Zarn.SportsData.Plays;

namespace Zarn.GameCenter.Field;

/// <summary>
/// What the field shows after all plays so far. It is calculated anew from the whole game each time, so that it is right even if the player joins
/// late, was disconnected, or an earlier play is corrected.
/// </summary>
/// <param name="Last">The last play.</param>
/// <param name="Earlier">Earlier plays whose curves are still on the grass, the newest first.</param>
public sealed record PlaysOnField(InfosLastPlay Last, IReadOnlyList<InfosLastPlay> Earlier)
{
    private const int MostEarlier = 3;
    private const string ReviewText = "play under review";

    private static readonly InfosLastPlay _firstPlay = new() { PlayData = new EventPlayData(), Action = Texts.Game_AwaitingFirstPlay };

    /// <summary>The newest play while the referees still look at it; null if they don't.</summary>
    public EventPlayData? UnderReview { get; private init; }

    /// <summary>
    /// Whether the last play has happened since the field showed these plays, or the referees have turned it into one with another banner. The first
    /// play that arrives is the state of the game, not news: the league tells the newest one to everybody who joins.
    /// </summary>
    public bool IsNewAfter(PlaysOnField? before)
    {
        if (before is null || before.Last == _firstPlay)
            return false;
        PlayData was = before.Last.PlayData.Play, now = Last.PlayData.Play;
        // A touchdown over other yards may have another banner, but was celebrated already.
        return was.PlayId != now.PlayId
            || (Last.BannerInfos is { } banner && banner.Type != before.Last.BannerInfos?.Type && !(was.IsScoringPlay && now.IsScoringPlay));
    }

    /// <param name="plays">All plays of one game, in their order.</param>
    /// <param name="home">The game's home team.</param>
    public static PlaysOnField Of(IReadOnlyList<EventPlayData> plays, TeamId home)
    {
        if (plays is not [.., var newest])
            return new PlaysOnField(_firstPlay, []);
        // Plays under review don't count yet, and a television break has nothing to draw, so the play before them is shown.
        int last = plays.Count - 1;
        while (last >= 0 && (IsUnderReview(plays[last]) || plays[last].Play.IsTvBreak))
            last--;
        EventPlayData? underReview = IsUnderReview(newest) ? newest : null;
        // Who has just come doesn't know that one. Then the field is empty, but score and clock are there, and the words for a break.
        InfosLastPlay before = last < 0
            ? new() { PlayData = newest, Action = underReview is null ? PlaySentences.Of(newest).Action : TextData.Empty }
            : InfosLastPlay.Of(plays[last], home);
        InfosLastPlay shown = before with { IsTvBreak = newest.Play.IsTvBreak };
        return new PlaysOnField(shown, EarlierThan(shown, plays, last, home)) { UnderReview = underReview };
    }

    /// <summary>Earlier plays of the same drive.</summary>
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

    private static bool IsUnderReview(EventPlayData play) => play.Play.Description?.Contains(ReviewText, StringComparison.Ordinal) == true;
}
