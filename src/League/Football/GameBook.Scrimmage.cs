/*
 * Turns the result of a run or pass into a draft with stat lines and text, and passes it on until
 * Settle picks the score or the next snap. Spots count the yards to the goal line that the offense
 * attacks, so 0 is a touchdown and Field.Length is its own goal line. Carries, kneels and sacks go
 * through AfterCarry, which adds a safety, fumble or foul; other throws go to Settle directly.
 * Text and stats must be complete before Settle, because writing the play moves Snap on.
 */
using Zarn.League.World;

namespace Zarn.League.Football;

// Runs and passes. Distances are in yards, in the direction in which the athlete with the ball runs.
public sealed partial class GameBook
{
    public Play Run(Athlete runner, int yards, Athlete? tackler = null, Fumble? fumble = null, Foul? foul = null)
    {
        // Must come before the comparison below: from 8 yards out, a run of 12 becomes 8 and so
        // counts as a touchdown.
        yards = OnField(yards);
        bool scores = yards == Snap.ToEndZone;
        PlayDraft draft = new PlayDraft(PlayType.Scrimmage, PlaySubType.Rush)
            .Line(scores ? StatType.RushingYardsTD : StatType.RushingYards, runner, yards);
        // The count of written lines picks the wording, so it doesn't depend on the dice.
        string start = $"{runner.ShortName} {(runner.Position == Position.QB ? "scrambles" : "runs")} {PlayWords.Lane(_written)}";
        draft.Text = scores ? $"{start} {PlayWords.Yards(yards)} for a TOUCHDOWN." : Ending(start, yards, tackler);
        return AfterCarry(draft, yards, tackler, fumble, foul);
    }

    /// <summary>
    /// The loss is negative, so subtracting it moves the spot back one yard. One yard from the own
    /// goal line that makes a safety, credited to the team because no tackler is passed on.
    /// </summary>
    public Play Kneel(Athlete quarterback)
    {
        const int loss = -1;
        PlayDraft draft = new PlayDraft(PlayType.Scrimmage, PlaySubType.Rush).Line(StatType.RushingYards, quarterback, loss);
        draft.Text = $"{quarterback.ShortName} kneels to {SpotAt(Snap.ToEndZone - loss)} {PlayWords.Gain(loss)}.";
        return AfterCarry(draft, loss);
    }

    public Play Pass(
        Athlete quarterback, Athlete receiver, int yards, Athlete? tackler = null, Fumble? fumble = null, Foul? foul = null)
    {
        yards = OnField(yards);
        bool scores = yards == Snap.ToEndZone;
        // The passer's line goes first: the simulator looks at the first stat line to see whether
        // a reviewed catch became incomplete.
        PlayDraft draft = new PlayDraft(PlayType.Scrimmage, PlaySubType.Pass)
            .Line(scores ? StatType.PassingYardsTD : StatType.PassingYards, quarterback, yards)
            .Line(scores ? StatType.ReceivingYardsTD : StatType.ReceivingYards, receiver, yards)
            .Line(StatType.ReceivingTarget, receiver);
        string start = $"{quarterback.ShortName} passes {PlayWords.Throw(_written, yards)} to {receiver.ShortName}";
        draft.Text = scores ? $"{start} for {PlayWords.Yards(yards)}, TOUCHDOWN." : Ending(start, yards, tackler);
        return AfterCarry(draft, yards, tackler, fumble, foul);
    }

    public Play Incomplete(Athlete quarterback, Athlete receiver, int airYards, Athlete? defender = null)
    {
        PlayDraft draft = new PlayDraft(PlayType.Scrimmage, PlaySubType.Pass)
            .Line(StatType.PassIncomplete, quarterback)
            .Line(StatType.ReceivingTarget, receiver);
        string how = defender is null ? "" : $" Broken up by {defender.ShortName}.";
        draft.Text = $"{quarterback.ShortName} passes {PlayWords.Throw(_written, airYards)} to {receiver.ShortName}, incomplete.{how}";
        // The ball returns to the spot of the snap, so the gain is 0 whatever airYards says; that
        // number only shapes the words.
        return Settle(draft, Snap.Team, Snap.ToEndZone);
    }

    public Play Spike(Athlete quarterback)
    {
        PlayDraft draft = new PlayDraft(PlayType.Scrimmage, PlaySubType.Pass).Line(StatType.PassingYards, quarterback);
        draft.Text = $"{quarterback.ShortName} spiked the ball to stop the clock.";
        return Settle(draft, Snap.Team, Snap.ToEndZone);
    }

    /// <param name="airYards">Yards from the snap to the interception, which can't be in the end zone.</param>
    public Play Intercepted(Athlete quarterback, int airYards, Athlete defender, int returnYards)
    {
        // A throw of 40 from 30 yards out would give -10 and is put at 1, outside the end zone.
        int caught = Math.Clamp(Snap.ToEndZone - airYards, 1, Field.Length - 1);
        // The defender runs the other way, so his yards are added to the spot. The limit stops him
        // exactly at Field.Length, which is a touchdown for his side.
        returnYards = Math.Clamp(returnYards, 0, Field.Length - caught);
        bool scores = caught + returnYards == Field.Length;
        PlayDraft draft = new PlayDraft(PlayType.Scrimmage, PlaySubType.Pass)
            .Line(StatType.PassLength, quarterback, Snap.ToEndZone - caught)
            .Line(StatType.PassingInterception, quarterback)
            .Line(scores ? StatType.InterceptionYardsTD : StatType.InterceptionYards, defender, returnYards);
        string start = $"{quarterback.ShortName} passes {PlayWords.Throw(_written, airYards)}, INTERCEPTED by {defender.ShortName} "
            + $"at {SpotAt(caught)}";
        draft.Text = scores
            ? $"{start} and returned {PlayWords.Yards(returnYards)} for a TOUCHDOWN."
            : $"{start}, returned to {SpotAt(caught + returnYards)} {PlayWords.Gain(returnYards)}.";
        return Settle(draft, Snap.Team.Other(), caught + returnYards);
    }

    public Play Sack(Athlete quarterback, int loss, Athlete defender, Fumble? fumble = null)
    {
        // The loss comes in as a positive number. Six yards from the own goal line, a loss of 9
        // becomes 6, which AfterCarry then treats as a safety.
        loss = Math.Min(loss, Field.Length - Snap.ToEndZone);
        PlayDraft draft = new PlayDraft(PlayType.Scrimmage, PlaySubType.Pass).Line(StatType.SackYardsOffense, quarterback, -loss);
        draft.Text = $"{quarterback.ShortName} is sacked at {SpotAt(Snap.ToEndZone + loss)} {PlayWords.Gain(-loss)} "
            + $"by {defender.ShortName}.";
        return AfterCarry(draft, -loss, defender, fumble);
    }

    /// <summary>
    /// The lower limit is the distance back to the own goal line as a negative number: 4 yards away
    /// from it, the worst result is -4.
    /// </summary>
    private int OnField(int yards) => Math.Clamp(yards, Snap.ToEndZone - Field.Length, Snap.ToEndZone);

    private string Ending(string start, int yards, Athlete? tackler) =>
        $"{start} to {SpotAt(Snap.ToEndZone - yards)} {PlayWords.Gain(yards)}.{PlayWords.Tackle(tackler)}";

    /// <summary>
    /// Takes yards that are already limited to the field and a draft that already has its text,
    /// since sentences are only appended. A safety comes before a fumble, and a fumble before a
    /// foul; on a touchdown or safety both are ignored.
    /// </summary>
    private Play AfterCarry(PlayDraft draft, int yards, Athlete? tackler = null, Fumble? fumble = null, Foul? foul = null)
    {
        int spot = Snap.ToEndZone - yards;
        bool live = spot is > 0 and < Field.Length;
        if (spot == Field.Length)
        {
            // Only the words and the stat are added here; Settle finds the safety again from the
            // spot and gives the points.
            draft.Text += " SAFETY.";
            if (tackler is null)
                draft.Line(StatType.SafetyDefense, Team(Snap.Team.Other()));
            else
                draft.Line(StatType.SafetyDefense, tackler);
        }
        else if (live && fumble is not null)
        {
            return Loose(draft, fumble, spot);
        }
        else if (live && foul is not null)
        {
            // A declined foul is still listed in the play, but walks no yards.
            int walked = foul.Declined ? 0 : foul.Walked(spot);
            draft.Foul(foul, Game, Snap.Team, SpotAt(spot), walked, foul.Declined ? PenaltyStatus.Declined : PenaltyStatus.Accepted);
            string outcome = foul.Declined ? "declined" : $"{PlayWords.Yards(walked)} from the end of the play";
            draft.Text += $" {PlayWords.Penalty(foul, Game)}, {outcome}.";
            // Penalty yards count towards the play's gain but not the runner's stat. A run of 6
            // from the 40 with 15 walked off ends at 19: the play gains 21, the runner 6.
            spot -= walked;
        }
        return Settle(draft, Snap.Team, spot);
    }

    /// <summary>Writes down a fumble and returns who had the ball in the end.</summary>
    private Play Loose(PlayDraft draft, Fumble fumble, int spot)
    {
        // Taken from the fumbler's club and not from the snap, so that it also holds when the side
        // that didn't snap the ball drops it.
        Side dropped = Game.SideOf(fumble.By.Club);
        draft.Text += $" FUMBLES{(fumble.ForcedBy is { } by ? $" (forced by {by.ShortName})" : "")},";
        if (fumble.RecoveredBy is not { } finder)
        {
            draft.Line(StatType.FumbleOutOfBound, fumble.By).Text += " and the ball goes out of bounds.";
            return Settle(draft, dropped, spot);
        }
        draft.Line(fumble.ForcedBy is null ? StatType.FumbleNotForced : StatType.FumbleForced, fumble.By);
        Side found = Game.SideOf(finder.Club);
        // The spot is measured towards the goal of the side that snapped. That side's run lowers
        // it, the other side's raises it: at spot 30 they have 30 and Field.Length - 30 yards to
        // go.
        int direction = found == Snap.Team ? -1 : 1;
        int toGo = found == Snap.Team ? spot : Field.Length - spot;
        int carried = Math.Clamp(fumble.ReturnYards, 0, toGo);
        bool scores = carried == toGo;
        draft.Line((found == dropped, scores) switch
        {
            (true, false) => StatType.OwnRecoveringBall,
            (true, true) => StatType.OwnRecoveringBallTD,
            (false, false) => StatType.OpponentRecoveringBall,
            (false, true) => StatType.OpponentRecoveringBallTD,
        }, finder, carried);
        // A second line for the fumbler, on top of the forced or unforced one above.
        if (found != dropped)
            draft.Line(StatType.FumbleLostPossession, fumble.By);
        // After a score this is exactly 0 or Field.Length, which Settle needs to see the
        // touchdown.
        spot += direction * carried;
        draft.Text += $" RECOVERED by {finder.Club}-{finder.ShortName}"
            + (scores ? $" and carried {PlayWords.Yards(carried)} for a TOUCHDOWN." : $" at {SpotAt(spot)}.");
        return Settle(draft, found, spot);
    }
}
