namespace Zarn.League.Football;

/// <summary>
/// The official book of one game. The simulator or a test tells it what happened; the book writes the play down in the feed's words and
/// works out by the rules how the game goes on.
/// </summary>
/// <param name="game">The game that is played.</param>
/// <param name="kicksFirst">The side that lost the coin toss.</param>
public sealed partial class GameBook(GameInfo game, Side kicksFirst)
{
    private GameState? _beforeLastPlay;
    private Snap _lastSnap = Snap.Kickoff(kicksFirst);
    private string? _ruling;
    private uint _written;
    private long _realSeconds;

    public GameInfo Game { get; } = game;

    public GameState Now { get; private set; } = new() { Next = Snap.Kickoff(kicksFirst) };

    public bool Over { get; private set; }

    /// <summary>Lets time pass on the game clock and, if the clock was stopped for a while, some more in real time.</summary>
    public void Elapse(int clockSeconds, int realSeconds = 0)
    {
        Now = Now with { SecondsLeft = Math.Max(0, Now.SecondsLeft - clockSeconds) };
        _realSeconds += Math.Max(clockSeconds, realSeconds);
    }

    /// <summary>
    /// Takes the last play back after a review. The next play replaces it in the feed, and its description begins with the ruling.
    /// </summary>
    public void Overrule(string ruling)
    {
        Now = _beforeLastPlay ?? throw new InvalidOperationException("Nothing has been played yet.");
        _beforeLastPlay = null;
        _written--;
        _ruling = ruling;
    }

    private Snap Snap => Now.Next;

    private string Team(Side side) => Game.Team(side);

    private FieldSpot SpotAt(int toEndZone) => FieldSpot.At(Game, Snap.Team, toEndZone);

    /// <summary>
    /// Writes down a play that ends with one side holding the ball. The place decides how the game goes on: a touchdown, a safety, or
    /// who plays on and from where.
    /// </summary>
    /// <param name="holder">The side that has the ball in the end.</param>
    /// <param name="spot">Yards from there to the goal line that the side attacked with which the play began.</param>
    /// <param name="kicked">Whether the ball was kicked: then the play counts as no gain.</param>
    private Play Settle(PlayDraft draft, Side holder, int spot, bool kicked = false)
    {
        const int touchdownPoints = 6, safetyPoints = 2;
        Snap snap = Snap;
        spot = Math.Clamp(spot, 0, Field.Length);
        int gained = snap.ToEndZone - spot;
        bool touchdown = spot == (holder == snap.Team ? 0 : Field.Length);
        bool safety = holder == snap.Team && spot == Field.Length;
        if (touchdown)
            return Write(draft, kicked ? 0 : gained, Snap.Try(holder), holder, touchdownPoints);
        if (safety)
            return Write(draft, gained, Snap.Kickoff(holder, Field.SafetyKickToEndZone), holder.Other(), safetyPoints);
        Snap next = holder == snap.Team ? snap.After(gained) : Snap.FirstDown(holder, Field.Length - spot);
        return Write(draft, kicked ? 0 : gained, next);
    }

    private Play Write(PlayDraft draft, int gained, Snap next, Side scorer = default, int points = 0)
    {
        _beforeLastPlay = Now;
        _lastSnap = Snap;
        Play play = Line(draft, Snap, gained, Now.Add(scorer, points)) with { IsScoringPlay = points > 0 };
        Now = Now.Add(scorer, points) with { Next = next };
        return play;
    }

    /// <summary>Writes down a line that isn't a play. It shows the next snap.</summary>
    private Play WriteBreak(PlayDraft draft, GameState shown) => Line(draft, shown.Next, 0, shown);

    private Play Line(PlayDraft draft, Snap snap, int gained, GameState after)
    {
        const int minute = 60;
        FieldSpot spot = FieldSpot.At(Game, snap.Team, snap.ToEndZone);
        string text = _ruling is null ? draft.Text : $"{_ruling} {draft.Text}";
        _ruling = null;
        _written++;
        return new()
        {
            PlayId = _written,
            PlaySeq = _written,
            Sequence = (int)_written,
            PlayTime = Game.Kickoff + _realSeconds,
            Quarter = after.Quarter,
            TimeRemainingMinutes = after.SecondsLeft / minute,
            TimeRemainingSeconds = after.SecondsLeft % minute,
            Team = Team(snap.Team),
            Opponent = Team(snap.Team.Other()),
            Down = snap.Down,
            Distance = snap.Distance,
            YardLine = spot.YardLine,
            YardLineTerritory = spot.Territory,
            YardsToEndZone = snap.ToEndZone,
            YardsGained = gained,
            Description = text,
            AwayScore = after.AwayScore,
            HomeScore = after.HomeScore,
            AwayTimeouts = after.AwayTimeouts,
            HomeTimeouts = after.HomeTimeouts,
            PlayType = draft.Type,
            PlaySubType = draft.SubType,
            PlayStats = draft.Lines,
            Penalties = draft.Fouls,
        };
    }
}
