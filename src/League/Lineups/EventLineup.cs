/*
 * Builds the client's view of a saved line-up without changing it. The routes in LineupsArea send
 * their line-ups through here, whether one or a list.
 */
namespace Zarn.League.Lineups;

/// <summary>Turns line-ups into the form that clients read.</summary>
internal static class EventLineup
{
    public static object Of(Lineup lineup) => new
    {
        lineup.Id,
        SpaceId = Wire.Space,
        lineup.EventId,
        lineup.ProfileId,
        ActiveSlots = lineup.Active.Select(Slot),
        BenchedSlots = lineup.Bench.Select(Slot),
        lineup.Salary,
        lineup.Redeemed,
        ModifierSalary = lineup.AdrenalineSpent,
        Modifiers = lineup.Modifiers.Select(modifier => new
        {
            modifier.Slot,
            modifier.CardId,
            HashCode = modifier.CardHashCode,
            modifier.ModifierId,
            StartDate = modifier.Start,
            ModifierHashCode = modifier.HashCode,
        }),
        CoachBoosters = lineup.Boosters.Select(booster => new
        {
            booster.GameId,
            StartDate = booster.Start,
            Duration = booster.Seconds,
        }),
    };

    /// <summary>
    /// The place is the index in its own list, so active and benched slots both count from 0. A
    /// card that has been benched is locked, because it can't return to the field.
    /// </summary>
    private static object Slot(LineupCard card, int place) => new
    {
        Id = place,
        card.HashCode,
        card.CardId,
        Locked = card.Benched is not null,
        card.LastUpdate,
    };
}
