/*
 * Writes down tries and their points. Each public method builds the stat lines and text and ends
 * in Try, which skips Settle, because a try leads to a kickoff by the same side whether it
 * succeeds or not.
 */
using Zarn.League.World;

namespace Zarn.League.Football;

// Tries after a touchdown: a kick for one point, or a play from the two yard line for two.
public sealed partial class GameBook
{
    public Play ExtraPoint(Athlete kicker, bool good, Athlete? blocker = null)
    {
        // The blocker only matters when the kick isn't good.
        StatType stat = good ? StatType.ExtraPoint : blocker is null ? StatType.ExtraPointFailed : StatType.ExtraPointBlocked;
        PlayDraft draft = new PlayDraft(PlayType.Try, PlaySubType.TryKick).Line(stat, kicker);
        string outcome = good ? "GOOD" : blocker is null ? "no good" : $"BLOCKED by {blocker.ShortName}";
        draft.Text = $"{kicker.ShortName}'s extra point is {outcome}.";
        return Try(draft, good ? 1 : 0);
    }

    public Play TwoPointRun(Athlete runner, bool good)
    {
        PlayDraft draft = new PlayDraft(PlayType.Try, PlaySubType.TryRush)
            .Line(good ? StatType.TwoExtraPointsRush : StatType.TwoExtraPointsRushFailed, runner);
        draft.Text = $"TWO-POINT CONVERSION ATTEMPT. {runner.ShortName} runs {PlayWords.Lane(_written)}. {Attempt(good)}";
        return FromTheTwo(draft, good);
    }

    public Play TwoPointPass(Athlete quarterback, Athlete receiver, bool good)
    {
        PlayDraft draft = new PlayDraft(PlayType.Try, PlaySubType.TryPass)
            .Line(good ? StatType.TwoExtraPointsPass : StatType.TwoExtraPointsPassFailed, quarterback)
            .Line(good ? StatType.TwoExtraPointsReception : StatType.TwoExtraPointsReceptionFailed, receiver);
        draft.Text = $"TWO-POINT CONVERSION ATTEMPT. {quarterback.ShortName} passes to {receiver.ShortName}. {Attempt(good)}";
        return FromTheTwo(draft, good);
    }

    private static string Attempt(bool good) => good ? "ATTEMPT SUCCEEDS." : "ATTEMPT FAILS.";

    private Play FromTheTwo(PlayDraft draft, bool good)
    {
        const int points = 2;
        // Write shows the place of the current snap in the feed, so the snap has to move to the
        // two-point spot first.
        Now = Now with { Next = Snap with { ToEndZone = Field.TwoPointToEndZone } };
        return Try(draft, good ? points : 0, good ? Field.TwoPointToEndZone : 0);
    }

    /// <summary>
    /// With 0 points the score stays as it is and the line isn't marked as a scoring play. Snap is
    /// read here before Write replaces it.
    /// </summary>
    private Play Try(PlayDraft draft, int points, int gained = 0) =>
        Write(draft, gained, Snap.Kickoff(Snap.Team), Snap.Team, points);
}
