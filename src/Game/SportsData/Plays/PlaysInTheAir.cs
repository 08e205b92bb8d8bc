namespace Zarn.SportsData.Plays;

/// <summary>
/// The plays that a field on the screen is still drawing, or will draw after their review. Until it has, nothing beside it may reveal their
/// end: neither points and places of line-ups for the game nor its clock.
/// </summary>
public sealed class PlaysInTheAir
{
    private readonly Dictionary<object, EventPlayData> _plays = [];
    private TaskCompletionSource _next = new();

    /// <summary>Raised with a play when a field begins to draw it, and again when that ends.</summary>
    public event Action<EventPlayData>? Changed;

    /// <summary>Called with the play that a field begins to draw or that is under review, and with null when it has drawn it or is hidden.</summary>
    public void Show(object field, EventPlayData? play)
    {
        _plays.Remove(field, out EventPlayData? before);
        // Added before anybody hears of the end of the other one, so that nothing is revealed between two plays.
        if (play is not null)
            _plays.Add(field, play);
        if (before is not null)
            Tell(before);
        if (play is not null)
            Tell(play);
    }

    /// <summary>Whether one of them belongs to a game of the event.</summary>
    public bool AreIn(IScoredEvent scored) => _plays.Values.Any(play => scored.HasGame(play.GameId));

    /// <summary>Ends as soon as none of them belongs to a game of the event.</summary>
    public async Task AreDown(IScoredEvent scored)
    {
        while (AreIn(scored))
            await _next.Task;
    }

    /// <summary>Leaves out those that are still being drawn, and what came after them.</summary>
    /// <param name="plays">All plays of a game, the oldest first.</param>
    public IReadOnlyList<EventPlayData> LeaveOut(IReadOnlyList<EventPlayData> plays)
    {
        foreach (EventPlayData drawn in _plays.Values)
        {
            if (plays is [var first, ..] && first.GameId == drawn.GameId)
                plays = [.. plays.TakeWhile(play => play.Play.PlayId != drawn.Play.PlayId)];
        }
        return plays;
    }

    private void Tell(EventPlayData play)
    {
        TaskCompletionSource waiting = _next;
        _next = new TaskCompletionSource();
        Guard.Raise(Changed, play);
        waiting.SetResult();
    }
}
