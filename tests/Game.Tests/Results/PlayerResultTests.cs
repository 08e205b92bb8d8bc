/*
 * Checks the order and state that PlayerResult.Of gives the athletes of a line-up, from their
 * points, their slots and the kick-off.
 */
using Zarn.Events;
using Zarn.Results.Summary;

namespace Zarn.Game.Tests.Results;

public sealed class PlayerResultTests
{
    private static readonly DateTime _kickoff = new(2026, 10, 18, 17, 0, 0, DateTimeKind.Utc);

    [Fact]
    public void Athletes_are_sorted_by_points_and_then_by_time_on_the_field()
    {
        // Slot 1 changed an hour after kick-off, so it was activated; slot 4 changed exactly at
        // kick-off and still counts as original. On the bench, the locked slots 6 and 7 have
        // played and slot 5 hasn't, so it comes last despite its 40 points.
        EventLineup lineup = new()
        {
            ActiveSlots = [Slot(1, 60), Slot(2), Slot(3), Slot(4, 0)],
            BenchedSlots = [Slot(5), Slot(6) with { Locked = true }, Slot(7) with { Locked = true }],
        };
        // An athlete who was on the bench all the time may have the most points, but they don't count.
        Dictionary<int, float> points = new() { [3] = 4.5f, [5] = 40, [7] = 30 };

        IReadOnlyList<PlayerResult> results = PlayerResult.Of(lineup, points, _kickoff);

        Assert.Equal(
            [
                (7, PlayerState.Benched), (3, PlayerState.OriginalLineup), (2, PlayerState.OriginalLineup), (4, PlayerState.OriginalLineup),
                (1, PlayerState.Activated), (6, PlayerState.Benched), (5, PlayerState.OriginalBench),
            ],
            results.Select(result => (result.Slot.HashCode, result.State)));
        Assert.Equal([5], results.Where(static result => !result.Counts).Select(static result => result.Slot.HashCode));
    }

    /// <summary>
    /// By default a slot last changed ten hours before kick-off.
    /// </summary>
    private static LineupPlayer Slot(int hashCode, int minutesAfterKickoff = -600) => new() { HashCode = hashCode, LastUpdate = _kickoff.AddMinutes(minutesAfterKickoff) };
}
