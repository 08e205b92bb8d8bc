/*
 * Words runs, passes, sacks and fumbles. OfPlayedBall tests for a fumble first and a sack second,
 * so OfRush and OfPass see only plays with neither. Each method returns an action, which says what
 * sort of play it was, and a description with yards and usually the spot of the ball. A safety
 * takes over the action of a run, catch, incomplete pass or sack. Numbers come from the
 * statistics; the feed's text is searched just for kneel-downs and spikes.
 */
using Words = Zarn.Localisation.PlayByPlayLocalizationHelper;

namespace Zarn.SportsData.Plays;

// Runs, passes, sacks and fumbles.
public static partial class PlaySentences
{
    /// <summary>
    /// These two are pieces of the feed's English sentences, matched by Says without regard to
    /// case. They must stay as the feed words them and must not be translated.
    /// </summary>
    private const string Kneel = "kneels to";
    private const string Spike = "spiked the ball";
    /// <summary>
    /// The lower bounds of a normal and a long run: 1 to 4 yards is short, 5 to 19 normal, and 20
    /// or more long.
    /// </summary>
    private const int NormalRun = 5;
    private const int LongRun = 20;

    /// <summary>A run. Kneeling down counts as one.</summary>
    private static PlaySentence OfRush(EventPlayData play)
    {
        int yards = PlayByPlayUtils.GetRushingYards(play);
        (string half, int line) = SpotOf(play);
        // A scoring play without a gain isn't worded as a touchdown; it goes on to the switch
        // below, where a safety is tested first.
        if (yards > 0 && play.Play.IsScoringPlay)
            return new(Texts.PlayByPlay_Touchdown, Words.RunTouchdownDescription(yards));
        // Safety and kneel-down stand before the yards because they hold for any number of them. A
        // kneel-down that loses 1 yard gets the kneeling action here, but the ordinary text for a
        // loss below.
        TextData action = yards switch
        {
            _ when PlayByPlayUtils.IsSafety(play) => Texts.PlayByPlay_QBSafetyACT,
            _ when Says(play, Kneel) => Texts.PlayByPlay_RunKneelsACT,
            < 0 => Texts.PlayByPlay_RunNegativeACT,
            0 => Texts.PlayByPlay_RunNoGainACT,
            < NormalRun => Texts.PlayByPlay_RunShortACT,
            < LongRun => Texts.PlayByPlay_RunNormalACT,
            _ => Texts.PlayByPlay_RunLongACT,
        };
        return new(action, yards switch
        {
            < 0 => Words.RunYardsLossDescription(yards, half, line),
            0 => Words.NoGainRunDescription(half, line),
            _ => Words.RunYardsGainDescription(yards, half, line),
        });
    }

    /// <summary>A pass, caught or not.</summary>
    private static PlaySentence OfPass(EventPlayData play)
    {
        (string half, int line) = SpotOf(play);
        // In the feed a spike has the form of a catch, but is described as an incomplete pass.
        if (Says(play, Spike))
            return new(Texts.PlayByPlay_PassSpikedACT, Words.PassIncompleteDescription(half, line));
        // An incomplete line is tested before the catch, so it wins if the play looks like both.
        if (play.Play.HasLine(StatType.PassIncomplete))
        {
            TextData action = PlayByPlayUtils.IsSafety(play) ? Texts.PlayByPlay_QBSafetyACT : Texts.PlayByPlay_PassIncompletedACT;
            return new(action, Words.PassIncompleteDescription(half, line));
        }
        if (PlayByPlayUtils.IsCompletePass(play))
            return new(CatchOf(play), DescribeCatch(play, half, line));
        // Neither caught, incomplete nor intercepted: nothing certain can be said, so the waiting
        // text is shown.
        if (!play.Play.HasLine(StatType.PassingInterception, StatType.InterceptionYards, StatType.InterceptionYardsTD))
            return OfWaiting(play);
        // The first of these lines in the play's order gives the return; it is 0 when the play has
        // none.
        int returned = play.Play.YardsOf(
            StatType.InterceptionYards, StatType.InterceptionYardsTD, StatType.InterceptionYardsNoInterception, StatType.InterceptionYardsNoInterceptionTD);
        return new(Texts.PlayByPlay_PassInterceptionACT, play.Play.HasLine(StatType.InterceptionYardsTD)
            ? Words.PassInterceptedTouchdownDescription(returned)
            : Words.PassInterceptedDescription(play.Play.YardsOf(StatType.PassLength), half, line, returned));
    }

    /// <summary>A quarterback brought down before he could throw.</summary>
    private static PlaySentence OfSack(EventPlayData play)
    {
        (string half, int line) = SpotOf(play);
        return PlayByPlayUtils.IsSafety(play)
            ? new(Texts.PlayByPlay_QBSafetyACT, Texts.PlayByPlay_QBSacked(CodeOf(play.Play.Team)))
            : new(Texts.PlayByPlay_QBSackACT, Words.RunYardsLossDescription(PlayByPlayUtils.GetPassingSackYards(play), half, line));
    }

    /// <summary>A fumble: the attempted play, and the team that has the ball now.</summary>
    private static PlaySentence OfFumble(EventPlayData play)
    {
        // Without a fumble line that names a team, the ball is credited to the team that had it at
        // the snap.
        TeamId finder = FumbleRecoveredBy(play);
        string team = CodeOf(finder == TeamId.None ? play.Play.Team : finder);
        if (PlayByPlayUtils.IsCompletePass(play))
        {
            int yards = PlayByPlayUtils.GetPassingYards(play);
            return new(Texts.PlayByPlay_PassCompletedACT, yards == 0
                ? Texts.PlayByPlay_FumbleCompletedPassNoGain(team)
                : Words.FumbleDescription(yards, team));
        }
        // The pattern also rejects a run of 0 yards, which falls through to the tests below and
        // normally ends in the general fumble text.
        if (PlayByPlayUtils.IsRushingYards(play) && PlayByPlayUtils.GetRushingYards(play) is not 0 and var run)
            return new(run > 0 ? Texts.PlayByPlay_RunNormalACT : Texts.PlayByPlay_RunNegativeACT, Words.FumbleDescription(run, team));
        // The sign is turned so that a loss of 7, held as 7, reaches the shared text as -7, like a
        // run that lost yards.
        if (PlayByPlayUtils.IsSack(play))
            return new(Texts.PlayByPlay_QBSackACT, Words.FumbleDescription(-PlayByPlayUtils.GetPassingSackYards(play), team));
        return PlayByPlayUtils.IsKickOff(play)
            ? new(Texts.PlaybyPlay_KickoffACT, Texts.PlayByPlay_FumbleKickoffReturned(
                PlayByPlayUtils.GetKickoffYards(play), PlayByPlayUtils.GetKickoffTotalReturnYards(play), team))
            : new(Texts.PlayByPlay_FumbleACT, Texts.PlayByPlay_FumbleBallRecovery(team));
    }

    /// <summary>The team that had the ball after a fumble; None when there was none.</summary>
    public static TeamId FumbleRecoveredBy(EventPlayData play)
    {
        // The range test below follows the numeric order of StatType, so a member added or moved
        // between its two ends changes which lines count. A FumbleForced line of one team followed
        // by a recovery line of the other gives the other team.
        TeamId finder = TeamId.None;
        foreach (PlayStats line in play.Play.PlayStats ?? [])
        {
            // The team that dropped the ball keeps it, unless a later line names another one.
            if (line.Type is >= StatType.FumbleForced and <= StatType.OpponentRecoveringBallLateralPassTD)
                finder = line.Team;
        }
        return finder;
    }

    /// <summary>
    /// Safety is tested before the scoring flag, so that a safety which is flagged as a score isn't
    /// announced as a touchdown.
    /// </summary>
    private static TextData CatchOf(EventPlayData play) => play.Play switch
    {
        _ when PlayByPlayUtils.IsSafety(play) => Texts.PlayByPlay_QBSafetyACT,
        { IsScoringPlay: true } => Texts.PlayByPlay_PassTouchdownACT,
        _ => Texts.PlayByPlay_PassCompletedACT,
    };

    /// <summary>
    /// A loss is taken from the play's YardsGained and turned positive, so -3 is passed as 3. Zero
    /// or a gain uses the passing yards of the statistics instead.
    /// </summary>
    private static TextData DescribeCatch(EventPlayData play, string half, int line) => play.Play.YardsGained < 0
        ? Words.PassCompletedLossDescription(-play.Play.YardsGained, half, line)
        : Words.PassCompletedDescription(PlayByPlayUtils.GetPassingYards(play), half, line);

    private static (string Half, int Line) SpotOf(EventPlayData play) => (PlayByPlayUtils.GetTerritory(play), play.Play.YardLine);
}
