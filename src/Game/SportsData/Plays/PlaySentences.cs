using Words = Zarn.Localisation.PlayByPlayLocalizationHelper;

namespace Zarn.SportsData.Plays;

/// <summary>Describes plays in words. The feed's own description is English, so it is read only where the statistics say too little.</summary>
public static partial class PlaySentences
{
    private const int Halftime = 2;

    /// <summary>The words for any play.</summary>
    public static PlaySentence Of(EventPlayData play) => play.Play.PlayType switch
    {
        KtzPlayType.PlayFromScrimmage or KtzPlayType.Try or KtzPlayType.FreeKick => OfPlayedBall(play),
        KtzPlayType.Timeout => OfTimeout(play),
        KtzPlayType.EndQuarter => OfPeriod(play),
        KtzPlayType.EndGame => new(Texts.Game_GameOver, TextData.Empty),
        _ => OfWaiting(play),
    };

    /// <summary>The end of a quarter.</summary>
    public static PlaySentence OfPeriod(EventPlayData play) => new(play.Play.Quarter switch
    {
        Halftime => Texts.PlayByPlay_HalfTime,
        < GameTimeCompute.FirstOverTimeQuarter => Words.EndOfQuarterDescription(play.Play.Quarter),
        _ => Texts.PlayByPlay_EndOfOvertime,
    }, TextData.Empty);

    /// <summary>A team's time-out, the two-minute warning, or a television break.</summary>
    public static PlaySentence OfTimeout(EventPlayData play)
    {
        if (Says(play, PlayData.TwoMinuteWarning))
            return new(Texts.PlayByPlay_TwoMinACT, TextData.Empty);
        return play.Play.FirstLine(StatType.TeamTimeout) is { } timeout
            ? new(Texts.PlayByPlay_TimeoutACT(NameOf(timeout.Team)), TextData.Empty)
            : OfWaiting(play);
    }

    /// <summary>A foul: the team that committed it, and its yards.</summary>
    private static PlaySentence OfPenalty(EventPlayData play) => PlayPenalty.Of(play) is { } foul
        ? new(Texts.PlayByPlay_PenaltyACT(NameOf(foul.Team)), Words.PenaltyDescription(foul.Name, foul.Yards, foul.Half, foul.YardLine))
        : OfWaiting(play);

    /// <summary>The words while the game waits for the next play.</summary>
    private static PlaySentence OfWaiting(EventPlayData play) => new(PlayByPlayUtils.GetLocalizedAwaiting(play), TextData.Empty);

    // A fumble or a sack is more important than the play that was attempted.
    private static PlaySentence OfPlayedBall(EventPlayData play) => play.Play switch
    {
        _ when PlayByPlayUtils.IsFumble(play) => OfFumble(play),
        _ when PlayByPlayUtils.IsSack(play) => OfSack(play),
        _ when PlayByPlayUtils.IsTwoPointConversion(play) => OfTry(play),
        { PlayStats: [{ Type: StatType.PenaltyYards }] } => OfPenalty(play),
        _ when play.Play.HasLine(StatType.PuntBlocked) => OfPunt(play),
        { PlaySubType: KtzPlaySubType.Rush or KtzPlaySubType.TryRush } => OfRush(play),
        { PlaySubType: KtzPlaySubType.Pass } => OfPass(play),
        { PlaySubType: KtzPlaySubType.Punt } => OfPunt(play),
        { PlaySubType: KtzPlaySubType.FieldGoal } => OfFieldGoal(play),
        { PlaySubType: KtzPlaySubType.Kickoff } => OfKickoff(play),
        { PlaySubType: KtzPlaySubType.TryKick or KtzPlaySubType.TryPass } => OfTry(play),
        { PlaySubType: KtzPlaySubType.None } when play.Play.HasLine(StatType.PenaltyYards) => OfPenalty(play),
        _ => OfWaiting(play),
    };

    private static bool Says(EventPlayData play, string words) =>
        play.Play.Description?.Contains(words, StringComparison.OrdinalIgnoreCase) == true;

    private static string CodeOf(TeamId team) => TeamsDatas.GetTeamDataById(team)?.TeamAbbreviation ?? "";

    private static string NameOf(TeamId team) => TeamsDatas.GetTeamDataById(team)?.TeamName ?? "";
}

/// <summary>A play in words: its kind, and the details, which may be empty.</summary>
public readonly record struct PlaySentence(TextData Action, TextData Description);
