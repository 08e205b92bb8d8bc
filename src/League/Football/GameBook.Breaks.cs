using Zarn.League.World;

namespace Zarn.League.Football;

// Everything that isn't a play: fouls after which the down is repeated, and breaks in the game.
public sealed partial class GameBook
{
    public const string EndOfGame = "End of Game";
    public const string TwoMinuteWarningText = "Two-minute warning";
    public const string UnderReview = "play under review";

    public Play Announce()
    {
        string text = $"{Team(Snap.Team)} won the toss, deferred to the second half and will kick off.";
        return WriteBreak(new(PlayType.Game, PlaySubType.None) { Text = text }, Now);
    }

    /// <summary>Writes down a foul before a play, or one that cancels it. The same down is played again.</summary>
    public Play Penalize(Foul foul)
    {
        Snap snap = Snap;
        bool byOffense = foul.By == snap.Team;
        int walked = foul.Walked(byOffense ? Field.Length - snap.ToEndZone : snap.ToEndZone);
        int gained = byOffense ? -walked : walked;
        bool firstDown = !byOffense && (foul.Kind.FirstDown || gained >= snap.Distance);
        PlayDraft draft = new(PlayType.Scrimmage, PlaySubType.None);
        draft.Foul(foul, Game, snap.Team, SpotAt(snap.ToEndZone), walked, PenaltyStatus.Accepted);
        if (firstDown)
            draft.Line(StatType.Penalty1orTD, Team(snap.Team));
        draft.Text = $"{PlayWords.Penalty(foul, Game)}, {PlayWords.Yards(walked)}, no play.";
        return Write(draft, gained, firstDown ? Snap.FirstDown(snap.Team, snap.ToEndZone - gained) : snap.Again(gained));
    }

    /// <summary>Writes down fouls of both sides, which cancel each other. The down is played again from the same place.</summary>
    public Play Offset(Foul one, Foul other)
    {
        PlayDraft draft = new(PlayType.Scrimmage, PlaySubType.None);
        foreach (Foul foul in (ReadOnlySpan<Foul>)[one, other])
            draft.Foul(foul, Game, Snap.Team, SpotAt(Snap.ToEndZone), 0, PenaltyStatus.Offsetting);
        draft.Text = $"{PlayWords.Penalty(one, Game)}, and {PlayWords.Penalty(other, Game)}, offsetting, no play.";
        return Write(draft, 0, Snap);
    }

    public Play Timeout(Side side)
    {
        Now = Now.TakeTimeout(side);
        PlayDraft draft = new(PlayType.Timeout, PlaySubType.None) { Text = $"Timeout by {Team(side)}." };
        return WriteBreak(draft.Line(StatType.TeamTimeout, Team(side)), Now);
    }

    public Play TwoMinuteWarning() =>
        WriteBreak(new(PlayType.Timeout, PlaySubType.None) { Text = TwoMinuteWarningText }, Now);

    public Play Injury(Athlete athlete) => WriteBreak(
        new(PlayType.Injury, PlaySubType.None) { Text = $"{athlete.Club}-{athlete.ShortName} was injured during the play." }, Now);

    /// <summary>Ends a quarter whose clock has run out. The line already shows the start of the next one.</summary>
    /// <param name="kicking">The side that kicks off, if a half begins.</param>
    public Play EndQuarter(Side kicking)
    {
        GameState next = Now.NextQuarter(Game.SeasonType, kicking);
        Play play = WriteBreak(
            new(PlayType.EndQuarter, PlaySubType.None) { Text = $"End of quarter {Now.Quarter}." }, Now with { Next = next.Next });
        Now = next;
        return play;
    }

    /// <summary>Ends the last quarter of the game.</summary>
    public Play EndLastQuarter() => WriteBreak(
        new(PlayType.EndQuarter, PlaySubType.None) { Text = $"End of quarter {Now.Quarter}." }, Now with { Next = _lastSnap });

    public Play End()
    {
        Over = true;
        return WriteBreak(new(PlayType.EndGame, PlaySubType.None) { Text = EndOfGame }, Now with { Next = _lastSnap });
    }
}
