using Zarn.Events;

namespace Zarn.Results.Summary;

/// <summary>Whether an athlete was on the field or the bench, and whether he was swapped.</summary>
public enum PlayerState
{
    None = 0,

    /// <summary>On the field from the beginning.</summary>
    OriginalLineup = 1,

    /// <summary>Came in from the bench.</summary>
    Activated = 2,

    /// <summary>Was on the bench all the time.</summary>
    OriginalBench = 3,

    /// <summary>Was swapped out.</summary>
    Benched = 4,
}

/// <summary>An athlete of a line-up with his points.</summary>
/// <param name="Slot">His slot.</param>
/// <param name="State">Whether he was on the field.</param>
/// <param name="Points">His points.</param>
internal sealed record PlayerResult(LineupPlayer Slot, PlayerState State, float Points)
{
    /// <summary>Whether his points count for the line-up.</summary>
    public bool Counts => State != PlayerState.OriginalBench;

    private static readonly PlayerState[] _order = [PlayerState.OriginalLineup, PlayerState.Activated, PlayerState.Benched, PlayerState.OriginalBench];

    /// <summary>The athletes, the best first. Equal ones are sorted by their time on the field, then by their order in the line-up.</summary>
    /// <param name="lineup">The line-up as it is now.</param>
    /// <param name="points">The points of each card, by its hash code.</param>
    /// <param name="lastKickoff">When the event's last game began. An athlete whose slot has changed since then came in during the event.</param>
    public static IReadOnlyList<PlayerResult> Of(EventLineup lineup, IReadOnlyDictionary<int, float> points, DateTime? lastKickoff)
    {
        return [.. lineup.Slots.Select(ResultOf).OrderByDescending(static result => result.Counts ? result.Points : 0).ThenBy(static result => Array.IndexOf(_order, result.State))];

        PlayerResult ResultOf(LineupPlayer slot)
        {
            PlayerState state = slot.Locked ? PlayerState.Benched
                : lineup.BenchedSlots.Contains(slot) ? PlayerState.OriginalBench
                : slot.LastUpdate > lastKickoff ? PlayerState.Activated
                : PlayerState.OriginalLineup;
            return new PlayerResult(slot, state, points.GetValueOrDefault(slot.HashCode));
        }
    }
}
