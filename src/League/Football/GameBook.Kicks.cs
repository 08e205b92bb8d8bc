/*
 * Writes down kicks: each public method turns the outcome of a kick-off, punt or field goal into
 * statistics, a sentence and the place where play goes on. Kickoff and Punt begin a draft,
 * Returned and Blocked finish the longer cases, and the draft goes to Settle, Write or Loose as
 * the last step. Snap must still be that of the kick, because the sums start from its team and
 * distance. Spots passed to Settle count from the goal line that the kicking side attacks, whoever
 * has the ball: 0 is that side's touchdown, 100 the other's.
 */
using Zarn.League.World;

namespace Zarn.League.Football;

// Kick-offs, punts and field goals.
public sealed partial class GameBook
{
    public Play KickoffTouchback(Athlete kicker)
    {
        // The length counts only as far as the goal line, however deep the ball went: 65 yards
        // from the usual spot.
        PlayDraft draft = Kickoff(StatType.KickoffYardsTouchback, kicker, Snap.ToEndZone);
        draft.Line(StatType.KickoffLength, kicker, Snap.ToEndZone);
        draft.Text += " into the end zone, touchback.";
        return Settle(draft, Snap.Team.Other(), Field.KickoffTouchback, kicked: true);
    }

    public Play KickoffReturned(Athlete kicker, int length, Athlete returner, int yards, Athlete? tackler = null, Fumble? fumble = null)
    {
        // Keeps the catch on or before the goal line, so that Returned never starts from a
        // negative spot.
        length = Math.Min(length, Snap.ToEndZone);
        PlayDraft draft = Kickoff(StatType.KickoffYards, kicker, length);
        return Returned(draft, kicker, length, returner, yards, tackler, fumble, null);
    }

    public Play KickoffOutOfBounds(Athlete kicker, int length)
    {
        PlayDraft draft = Kickoff(StatType.KickoffYards, kicker, length)
            .Line(StatType.KickoffOutOfBound, kicker)
            .Line(StatType.KickoffLength, kicker, length);
        draft.Text += $" out of bounds at {SpotAt(Snap.ToEndZone - length)}.";
        // The place where the ball went out matters for the text only; the receiving side starts
        // at its 40 in any case.
        return Settle(draft, Snap.Team.Other(), Field.KickoffFoul, kicked: true);
    }

    /// <summary>A kick-off that came down before the landing zone. The receiving side starts at its 40.</summary>
    public Play KickoffTooShort(Athlete kicker, int length)
    {
        int landed = Snap.ToEndZone - length;
        const int next = Field.KickoffFoul;
        PlayDraft draft = Kickoff(StatType.KickoffYards, kicker, length).Line(StatType.KickoffLength, kicker, length);
        Foul foul = new(FoulKind.ShortKickoff, Snap.Team, kicker);
        // This kind of foul costs 0 yards by itself, so the distance is passed in: from where the
        // ball landed to the 40. A ball that lands at the 25 gives 15 yards.
        draft.Foul(foul, Game, Snap.Team, SpotAt(landed), next - landed, PenaltyStatus.Accepted, Penalty.ShortKickoffId);
        draft.Text += $" to {SpotAt(landed)}. {PlayWords.Penalty(foul, Game)}.";
        return Settle(draft, Snap.Team.Other(), next, kicked: true);
    }

    /// <summary>A short kick-off that the kicking side wants to recover. The side that recovers it gets the ball at that place.</summary>
    public Play OnsideKick(Athlete kicker, int length, Athlete recoveredBy)
    {
        Side found = Game.SideOf(recoveredBy.Club);
        // The same recovery is a different statistic for each side: the kicking side recovers its
        // own kick, while for the receiving side it counts as a return, here without yards.
        PlayDraft draft = Kickoff(StatType.KickoffYards, kicker, length)
            .Line(found == Snap.Team ? StatType.KickoffRecovery : StatType.KickoffReturnYards, recoveredBy)
            .Line(StatType.KickoffLength, kicker, length);
        int spot = Snap.ToEndZone - length;
        // Replaces the sentence that Kickoff began, instead of adding to it.
        draft.Text = $"{kicker.ShortName} kicks onside {PlayWords.Yards(length)} to {SpotAt(spot)}. "
            + $"RECOVERED by {recoveredBy.Club}-{recoveredBy.ShortName}.";
        return Settle(draft, found, spot, kicked: true);
    }

    /// <summary>The receiving side has lost the ball, and an athlete of the kicking side recovers it in the end zone.</summary>
    public Play KickoffRecoveredInEndZone(Athlete kicker, Athlete recoveredBy)
    {
        PlayDraft draft = Kickoff(StatType.KickoffYards, kicker, Snap.ToEndZone)
            .Line(StatType.KickoffRecoveryTD, recoveredBy)
            .Line(StatType.KickoffLength, kicker, Snap.ToEndZone);
        draft.Text += $" to the end zone, where it gets away. RECOVERED by {recoveredBy.Club}-{recoveredBy.ShortName}, TOUCHDOWN.";
        // Spot 0 is the goal line that the kicking side attacks, so this settles as its touchdown.
        return Settle(draft, Snap.Team, 0, kicked: true);
    }

    public Play PuntTouchback(Athlete punter)
    {
        PlayDraft draft = Punt(StatType.PuntYardsTouchback, punter, Snap.ToEndZone);
        draft.Text += " into the end zone, touchback.";
        return Settle(draft, Snap.Team.Other(), Field.PuntTouchback, kicked: true);
    }

    /// <param name="ending">How it ended without a return: "fair catch by …", "out of bounds" or "downed".</param>
    public Play PuntDead(Athlete punter, int length, string ending)
    {
        // A dead ball lies at least one yard before the goal line. A punt that reaches the end
        // zone belongs in PuntTouchback.
        length = Math.Min(length, Snap.ToEndZone - 1);
        PlayDraft draft = Punt(StatType.PuntYards, punter, length);
        draft.Text += $" to {SpotAt(Snap.ToEndZone - length)}, {ending}.";
        return Settle(draft, Snap.Team.Other(), Snap.ToEndZone - length, kicked: true);
    }

    public Play PuntReturned(
        Athlete punter, int length, Athlete returner, int yards, Athlete? tackler = null, Fumble? fumble = null, Foul? foul = null)
    {
        length = Math.Min(length, Snap.ToEndZone - 1);
        // The null in place of a kicker makes Returned choose the punt statistics and leave out
        // the kick-off length.
        return Returned(Punt(StatType.PuntYards, punter, length), null, length, returner, yards, tackler, fumble, foul);
    }

    /// <param name="behind">How many yards behind the snap the ball was recovered.</param>
    /// <param name="carried">How many yards the athlete who recovered it ran with it.</param>
    public Play PuntBlocked(Athlete punter, Athlete blocker, Athlete recoveredBy, int behind, int carried) =>
        Blocked(new PlayDraft(PlayType.Scrimmage, PlaySubType.Punt).Line(StatType.PuntBlocked, punter),
            $"{punter.ShortName}'s punt", blocker, recoveredBy, behind, carried);

    public Play FieldGoal(Athlete kicker, bool good)
    {
        const int points = 3;
        int length = FieldGoalLength;
        PlayDraft draft = new PlayDraft(PlayType.Scrimmage, PlaySubType.FieldGoal)
            .Line(good ? StatType.FieldGoalYards : StatType.FieldGoalMissedYards, kicker, length);
        draft.Text = $"{kicker.ShortName}'s {length} yard field goal is {(good ? "GOOD" : "no good")}.";
        if (good)
            return Write(draft, 0, Snap.Kickoff(Snap.Team), Snap.Team, points);
        // Unlike the spots for Settle, this is the distance that the new offense has to go. It
        // takes over where the ball was held, but no closer to its own goal line than its 20.
        // After a snap 30 yards out it has 62 to go; after one 5 yards out, 87 is cut to 80.
        int next = Math.Min(Field.Length - Field.MissedFieldGoalAtLeast, Field.Length - Snap.ToEndZone - Field.HolderDepth);
        return Write(draft, 0, Snap.FirstDown(Snap.Team.Other(), next));
    }

    public Play FieldGoalBlocked(Athlete kicker, Athlete blocker, Athlete recoveredBy, int behind, int carried) =>
        Blocked(new PlayDraft(PlayType.Scrimmage, PlaySubType.FieldGoal).Line(StatType.FieldGoalBlockedYards, kicker, FieldGoalLength),
            $"{kicker.ShortName}'s {FieldGoalLength} yard field goal", blocker, recoveredBy, behind, carried);

    /// <summary>
    /// A snap 37 yards before the end zone makes a kick of 55 yards: 8 back to the holder and 10 to
    /// the posts.
    /// </summary>
    private int FieldGoalLength => Snap.ToEndZone + Field.HolderDepth + Field.PostsBehindGoalLine;

    private PlayDraft Kickoff(StatType stat, Athlete kicker, int length) =>
        new PlayDraft(PlayType.FreeKick, PlaySubType.Kickoff)
        {
            Text = $"{kicker.ShortName} kicks {PlayWords.Yards(length)} from {SpotAt(Snap.ToEndZone)}",
        }.Line(stat, kicker, length);

    private static PlayDraft Punt(StatType stat, Athlete punter, int length) =>
        new PlayDraft(PlayType.Scrimmage, PlaySubType.Punt) { Text = $"{punter.ShortName} punts {PlayWords.Yards(length)}" }
            .Line(stat, punter, length);

    /// <param name="kicker">The kicker of a kick-off, whose length is written down once more at the end; null for a punt.</param>
    private Play Returned(
        PlayDraft draft, Athlete? kicker, int length, Athlete returner, int yards, Athlete? tackler, Fumble? fumble, Foul? foul)
    {
        int caught = Snap.ToEndZone - length;
        // Keeps the end of the return between 1 and 100, so a return can't end in the returner's
        // own end zone. Caught at the 5, a loss of 10 becomes a loss of 4; a run of 120 becomes 95
        // and scores.
        yards = Math.Clamp(yards, 1 - caught, Field.Length - caught);
        int spot = caught + yards;
        bool scores = spot == Field.Length;
        draft.Line((kicker is not null, scores) switch
        {
            (true, false) => StatType.KickoffReturnYards,
            (true, true) => StatType.KickoffReturnYardsTD,
            (false, false) => StatType.PuntReturnYards,
            (false, true) => StatType.PuntReturnYardsTD,
        }, returner, yards);
        if (kicker is not null)
            draft.Line(StatType.KickoffLength, kicker, length);
        draft.Text += $" to {SpotAt(caught)}. {returner.ShortName} returns it ";
        draft.Text += scores
            ? $"{PlayWords.Yards(yards)} for a TOUCHDOWN."
            : $"to {SpotAt(spot)} {PlayWords.Gain(yards)}.{PlayWords.Tackle(tackler)}";
        // A touchdown leaves out both the fumble and the foul. When a return has both, the fumble
        // wins and the foul isn't written down.
        if (fumble is not null && !scores)
            return Loose(draft, fumble, spot);
        // The text above already names the spot where the return ended; the foul moves only the
        // place of the next start.
        if (foul is not null && !scores)
            spot += Walked(draft, foul, spot);
        return Settle(draft, Snap.Team.Other(), spot, kicked: true);
    }

    /// <summary>Writes down a foul during a return. It moves the ball towards the goal line of the side that committed it.</summary>
    /// <returns>The yards by which the ball moves away from the goal line that the kicking side attacks.</returns>
    private int Walked(PlayDraft draft, Foul foul, int spot)
    {
        bool byReturningSide = foul.By != Snap.Team;
        // The distance is measured to the goal line of the side at fault, because Foul.Walked
        // allows at most half of it. A 10 yard foul by the returning side at its 12 costs 6 and
        // leaves the ball at the 6; at its 30 it costs the full 10.
        int walked = foul.Walked(byReturningSide ? spot : Field.Length - spot);
        draft.Foul(foul, Game, Snap.Team, SpotAt(spot), walked, PenaltyStatus.Accepted);
        draft.Text += $" {PlayWords.Penalty(foul, Game)}, {PlayWords.Yards(walked)} from the end of the return.";
        return byReturningSide ? -walked : walked;
    }

    private Play Blocked(PlayDraft draft, string kick, Athlete blocker, Athlete recoveredBy, int behind, int carried)
    {
        Side found = Game.SideOf(recoveredBy.Club);
        // The loose ball stays at least a yard before the kicking side's own goal line, so the
        // recovery alone can't score.
        int loose = Math.Min(Snap.ToEndZone + behind, Field.Length - 1);
        // Only the defending side advances the ball; carried is ignored when the kicking side
        // recovers. Snapped at 40 and recovered 8 behind, the ball is at 48, and a run of 60 ends
        // at 100 as a touchdown of 52 yards.
        int spot = found == Snap.Team ? loose : Math.Min(loose + carried, Field.Length);
        bool scores = spot == Field.Length;
        draft.Line(scores ? StatType.MiscellaneousYardsTD : StatType.MiscellaneousYards, recoveredBy, Math.Abs(spot - loose));
        draft.Text = $"{kick} is BLOCKED by {blocker.ShortName}. RECOVERED by {recoveredBy.Club}-{recoveredBy.ShortName}"
            + (scores ? $" and carried {PlayWords.Yards(spot - loose)} for a TOUCHDOWN." : $" at {SpotAt(spot)}.");
        // Settled without the kicked flag, unlike the kicks above that got away.
        return Settle(draft, found, spot);
    }
}
