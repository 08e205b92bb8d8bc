using Zarn.SportsData.Plays;

namespace Zarn.GameCenter.Field;

/// <summary>Finds the plays that deserve a banner.</summary>
public static class PlayBanners
{
    private const int BigPlayYards = 40;
    private const int Halftime = 2;

    /// <summary>Only a kick-off with more minutes left in the quarter than this begins a half. A later one follows points.</summary>
    private const int FirstMinuteOfHalf = 13;

    /// <summary>The banner of a play; null for ordinary plays.</summary>
    public static PlayBannerInfos? Of(EventPlayData play) => play.Play switch
    {
        { PlayType: KtzPlayType.EndGame } => new(BannerType.EndOfGame, Texts.Game_Final),
        { PlayType: KtzPlayType.EndQuarter, Quarter: Halftime } => new(BannerType.Halftime, Texts.PlayByPlay_HalfTime),
        { PlayType: KtzPlayType.EndQuarter } => new(BannerType.EndOfQuarter, PlaySentences.OfPeriod(play).Action),
        { PlayType: KtzPlayType.Timeout } => OfTimeout(play),
        { PlayType: KtzPlayType.PlayFromScrimmage or KtzPlayType.FreeKick } => OfBall(play),
        _ => null,
    };

    private static PlayBannerInfos? OfTimeout(EventPlayData play) => play.Play.FirstLine(StatType.TeamTimeout) is { } timeout
        ? new(BannerType.Timeout, PlaySentences.OfTimeout(play).Action, timeout.Team)
        : null;

    private static PlayBannerInfos? OfBall(EventPlayData play)
    {
        PlayData data = play.Play;
        // Even if the other team carries the ball into the end zone: the play is about the athlete who has lost it.
        if (IsLost(data))
            return new(BannerType.Fumble, Texts.PlayByPlay_FumbleACT, PlaySentences.FumbleRecoveredBy(play));
        if (BigPlayOf(play) is { } bigPlay)
            return new(BannerType.BigPlay, bigPlay, data.Team);
        if (play.IsTouchdown(data.Team) || play.IsTouchdown(data.Opponent))
            return new(BannerType.Touchdown, Texts.PlayByPlay_Touchdown, play.IsTouchdown(data.Team) ? data.Team : data.Opponent);
        return data switch
        {
            { PlaySubType: KtzPlaySubType.FieldGoal, IsScoringPlay: true } => new(BannerType.FieldGoal, Texts.PlayByPlay_FieldGoalACT, data.Team),
            _ when PlayByPlayUtils.IsFumble(play) => null,
            _ when data.HasLine(StatType.PassingInterception) => new(BannerType.Interception, Texts.PlayByPlay_PassInterceptionACT, data.Opponent),
            { PlaySubType: KtzPlaySubType.None } => OfPenalty(play),
            { PlaySubType: KtzPlaySubType.Kickoff, Quarter: 1 or Halftime + 1, TimeRemainingMinutes: > FirstMinuteOfHalf } =>
                new(BannerType.Kickoff, Texts.PlaybyPlay_KickoffACT, data.Team),
            // A foul may also be added to a play that counts.
            _ => PlayPenalty.Of(play) is { IsAccepted: true } ? OfPenalty(play) : null,
        };
    }

    /// <summary>The text for a long run or pass. A long run into the end zone counts as a touchdown instead; a long pass names its yards.</summary>
    private static TextData? BigPlayOf(EventPlayData play)
    {
        if (PlayByPlayUtils.IsFumble(play))
            return null;
        int thrown = PlayByPlayUtils.GetPassingYards(play);
        int run = PlayByPlayUtils.GetRushingYards(play);
        return play.Play.IsScoringPlay switch
        {
            true when thrown >= BigPlayYards => Texts.Play_YardTouchdown(thrown),
            false when thrown >= BigPlayYards => Texts.Play_YardCatch(thrown),
            false when run >= BigPlayYards => Texts.Play_YardRun(run),
            _ => null,
        };
    }

    /// <summary>Whether the other team has recovered a fumble.</summary>
    private static bool IsLost(PlayData play) => play.HasLine(
        StatType.OpponentRecoveringBall, StatType.OpponentRecoveringBallTD,
        StatType.OpponentRecoveringBallLateralPass, StatType.OpponentRecoveringBallLateralPassTD);

    private static PlayBannerInfos? OfPenalty(EventPlayData play) => PlayPenalty.Of(play) is { } foul ? new(BannerType.Penalty, foul.NameAndYards, foul.Team) : null;
}
