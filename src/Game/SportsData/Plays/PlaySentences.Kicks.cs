/*
 * Words kick-offs, punts, field goals and tries after a touchdown. OfPlayedBall picks one of these
 * methods once fumbles and sacks are ruled out, and each returns a short action with a
 * description. They test the play's statistics lines from the most specific outcome to the most
 * general and take the first that fits, so the order of the tests is part of the result. The
 * feed's English text is searched only for the onside kick.
 */
using Words = Zarn.Localisation.PlayByPlayLocalizationHelper;

namespace Zarn.SportsData.Plays;

// All kicks, and two-point conversions, which replace a kick.
public static partial class PlaySentences
{
    private const string Onside = "onside";

    /// <summary>A kick-off, with the end of its return or the team that has recovered it.</summary>
    private static PlaySentence OfKickoff(EventPlayData play)
    {
        int yards = PlayByPlayUtils.GetKickoffYards(play);
        int returned = PlayByPlayUtils.GetKickoffReturnYards(play);
        // Touchbacks and kicks out of bounds leave before the onside test, so they get the plain
        // kick-off action whatever the text says.
        if (play.Play.HasLine(StatType.KickoffYardsTouchback))
            return new(Texts.PlaybyPlay_KickoffACT, Texts.PlayByPlay_KickoffTouchback(yards));
        if (play.Play.HasLine(StatType.KickoffOutOfBound))
            return new(Texts.PlaybyPlay_KickoffACT, Texts.PlayByPlay_Penalty_KOB);

        // Description may be null; the comparison with true makes that an ordinary kick.
        bool isOnside = play.Play.Description?.Contains(Onside, StringComparison.Ordinal) == true;
        TextData action = isOnside ? Texts.PlaybyPlay_KickoffOnsideACT : Texts.PlaybyPlay_KickoffACT;
        // From here a recovery line credits Team, the side that kicked off.
        if (play.Play.HasLine(StatType.KickoffRecoveryTD))
            return new(action, Texts.PlayByPlay_KickoffRecoveryTouchdown(yards, CodeOf(play.Play.Team)));
        if (play.Play.HasLine(StatType.KickoffReturnYardsTD))
            return new(action, Texts.PlayByPlay_KickoffReturnedTouchdown(yards, returned));
        if (play.Play.HasLine(StatType.KickoffRecovery))
            return new(action, Texts.PlayByPlay_KickoffRecovery(yards, CodeOf(play.Play.Team)));
        // No recovery or touchdown line is left here. An onside kick is then credited to the
        // opponent, the receiving side, and another kick is told by its return.
        return new(action, isOnside
            ? Texts.PlayByPlay_KickoffRecovery(yards, CodeOf(play.Play.Opponent))
            : Words.KickoffReturnedDescription(yards, returned));
    }

    private static PlaySentence OfPunt(EventPlayData play)
    {
        // Comes first because a blocked punt is told by the spot of the ball, not by distance or
        // return. OfPlayedBall also sends plays here for this line alone, whatever their subtype.
        if (play.Play.HasLine(StatType.PuntBlocked))
            return new(Texts.PlayByPlay_PuntBlockedACT, Words.PuntBlockedDescription(PlayByPlayUtils.GetTerritory(play), play.Play.YardLine));

        int yards = PlayByPlayUtils.GetPuntDistance(play);
        int returned = PlayByPlayUtils.GetPuntReturnYards(play);
        // The arms are tried from top to bottom, and a punt with none of these lines is worded as
        // a fair catch.
        return new(Texts.PlayByPlay_PuntACT, play.Play switch
        {
            _ when play.Play.HasLine(StatType.PuntReturnYardsTD) => Texts.PlayByPlay_PuntReturnedTouchdown(yards, returned),
            _ when play.Play.HasLine(StatType.PuntReturnYards) => Words.PuntReturnedDescription(yards, returned),
            _ when play.Play.HasLine(StatType.PuntYardsTouchback) => Texts.PlayByPlay_PuntTouchback(play.GetYardsToEndZone()),
            _ => Texts.PlayByPlay_PuntFairCatch(yards),
        });
    }

    private static PlaySentence OfFieldGoal(EventPlayData play)
    {
        // Takes the yards of whichever of these lines comes first in the play, so a missed kick
        // with 48 on its line gives 48; without such a line it is 0.
        int yards = play.Play.YardsOf(StatType.FieldGoalYards, StatType.FieldGoalBlockedYards, StatType.FieldGoalMissedYards);
        if (play.Play.HasLine(StatType.FieldGoalBlockedYards))
            return new(Texts.PlayByPlay_FieldGoalBlockedACT, Texts.PlayByPlay_FieldGoalBlocked(yards));
        // Good or missed follows the feed's scoring flag, not the type of the line.
        return new(Texts.PlayByPlay_FieldGoalACT, play.Play.IsScoringPlay ? Texts.PlayByPlay_FieldGoalGood(yards) : Texts.PlayByPlay_FieldGoalMissed(yards));
    }

    /// <summary>The try after a touchdown: an extra point, or a two-point conversion.</summary>
    private static PlaySentence OfTry(EventPlayData play)
    {
        PlayData tried = play.Play;
        TextData action = PlayByPlayUtils.IsTwoPointConversion(play) ? Texts.PlayByPlay_ExtraTwoPointACT : Texts.PlayByPlay_ExtraPointACT;
        // Success is tested first, so one successful line outweighs a failed one beside it. A try
        // with no known line reads as a failed extra point.
        return new(action, tried switch
        {
            _ when tried.HasLine(StatType.ExtraPoint, StatType.TwoExtraPointsRush, StatType.TwoExtraPointsPass, StatType.TwoExtraPointsReception) =>
                Texts.PlayByPlay_ExtraPointSuccess,
            _ when tried.HasLine(StatType.TwoExtraPointsRushFailed) => Texts.PlayByPlay_ExtraTwoPointsFailedRush,
            _ when tried.HasLine(StatType.TwoExtraPointsPassFailed, StatType.TwoExtraPointsReceptionFailed) => Texts.PlayByPlay_ExtraTwoPointsFailedPass,
            _ when tried.HasLine(StatType.ExtraPointBlocked) => Texts.PlayByPlay_ExtraPointFailedBlocked,
            _ => Texts.PlayByPlay_ExtraPointFailed,
        });
    }
}
