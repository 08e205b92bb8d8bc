using Zarn.Events;

namespace Zarn.Results.Summary;

/// <summary>What became of an athlete's place in a line-up while the event was on.</summary>
public enum PlayerState
{
    None = 0,

    /// <summary>On the field from the beginning.</summary>
    OriginalLineup = 1,

    /// <summary>Came in from the bench.</summary>
    Activated = 2,

    /// <summary>Sat on the bench all the time.</summary>
    OriginalBench = 3,

    /// <summary>Was swapped out.</summary>
    Benched = 4,
}

/// <summary>An athlete of a line-up with what he has earned in it.</summary>
/// <param name="Slot">Where he stands.</param>
/// <param name="State">How he came there.</param>
/// <param name="Points">What he has earned.</param>
internal sealed record PlayerResult(LineupPlayer Slot, PlayerState State, float Points)
{
    /// <summary>Whether the player has got these points.</summary>
    public bool Counts => State != PlayerState.OriginalBench;

    private static readonly PlayerState[] _order = [PlayerState.OriginalLineup, PlayerState.Activated, PlayerState.Benched, PlayerState.OriginalBench];

    /// <summary>The best one first. Of equal ones those who were on the field longer, then as they stand in the line-up.</summary>
    /// <param name="lineup">The line-up as it is now.</param>
    /// <param name="points">What each card has earned, by its hash code.</param>
    /// <param name="lastKickoff">When the event's last game began; who came in later did so during the event.</param>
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
