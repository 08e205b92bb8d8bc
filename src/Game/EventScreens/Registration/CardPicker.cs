using Zarn.Events.Selection;

namespace Zarn.EventScreens.Registration;

/// <summary>Handles a press on a card in the list.</summary>
internal static class CardPicker
{
    /// <summary>Whether this copy counts as being in the line-up. Copies are alike, so the first ones do.</summary>
    public static bool IsInUse(this LineupSelector lineup, CardDetails copy) => !copy.IsInOtherLineup && copy.Copy < lineup.GetCopiesInUse(copy.Card.Id);

    /// <summary>Whether this copy is in the line-up or can still be chosen.</summary>
    public static bool IsAvailable(this LineupSelector lineup, CardDetails copy) => lineup.IsInUse(copy) || (!copy.IsInOtherLineup && lineup.HasPlaceFor(copy.Card));

    /// <summary>
    /// Removes the card from the line-up if it is there. Else puts it into the selected slot, or into the first free one if that takes another
    /// position.
    /// </summary>
    /// <returns>Why the card can't be placed; empty when it could.</returns>
    public static TextData Pick(this LineupSelector lineup, CardDetails copy)
    {
        if (copy.IsInOtherLineup)
            return Texts.Registration_PlaysElsewhere;
        if (lineup.IsInUse(copy))
        {
            lineup.RemovePlayer(copy.Card);
            return default;
        }
        if (lineup.GetObstacle(copy.Card) == CardObstacle.WrongPosition)
            lineup.SelectNextEmptySlot(copy.Card.Position);
        switch (lineup.GetObstacle(copy.Card))
        {
            case null:
                lineup.Place(copy.Card);
                return default;
            case CardObstacle.FreeAgentOnBench:
                return Texts.Registration_NoFreeAgentsOnBench;
            default:
                return Texts.Registration_NoPlaceForPosition;
        }
    }
}
