using Zarn.Events.Selection;

namespace Zarn.EventScreens.Registration;

/// <summary>What a press on a card in the list does to the line-up.</summary>
internal static class CardPicker
{
    /// <summary>Whether this copy stands in the line-up. Copies are alike, so the first ones do.</summary>
    public static bool IsInUse(this LineupSelector lineup, CardDetails copy) => !copy.IsInOtherLineup && copy.Copy < lineup.GetCopiesInUse(copy.Card.Id);

    /// <summary>Takes the card out of the line-up, or puts it into the selected place; where that asks for another position, into the next free one that doesn't.</summary>
    /// <returns>Why nothing happened; empty when something did.</returns>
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
