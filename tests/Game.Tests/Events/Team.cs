using Zarn.Events;
using Zarn.Game.Tests.Online;
using Zarn.Online;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Game.Tests.Events;

/// <summary>Finds the cheapest line-ups that events accept.</summary>
internal static class Team
{
    /// <summary>A line-up of free agents, which every player can use. Another <paramref name="choice"/> gives another line-up.</summary>
    public static List<Guid> OfFreeAgents(OnlinePlay play, ZarnEvent zarnEvent, int choice = 0) => OfFreeAgents(play.Online, zarnEvent, choice);

    /// <inheritdoc cref="OfFreeAgents(OnlinePlay, ZarnEvent, int)"/>
    public static List<Guid> OfFreeAgents(OnlineSDK online, ZarnEvent zarnEvent, int choice = 0)
    {
        List<CardValue> team = [];
        CardValue[] cheapest = [.. online.Get<CardManager>().FreeAgentCards.Values
            .Where(card => zarnEvent.GetSalaryForPlayer(card) is not null).OrderBy(card => zarnEvent.GetSalaryForPlayer(card)).ThenBy(card => card.Id).Skip(choice)];
        foreach (CardValue card in cheapest)
        {
            if (team.Count < zarnEvent.Constraint.ActiveSlots && zarnEvent.Rules.GetBroken([.. team, card], zarnEvent.Constraint.ActiveSlots - team.Count - 1).Count == 0)
                team.Add(card);
        }
        Assert.Equal(zarnEvent.Constraint.ActiveSlots, team.Count);
        return [.. team.Select(card => card.Id)];
    }

    /// <summary>The next event of a type. For the two easiest types free agents are enough.</summary>
    public static ZarnEvent NextEvent(OnlinePlay play, ZarnEventType type = ZarnEventType.Exhibition, Func<ZarnEvent, bool>? which = null) => NextEvent(play.Online, type, which);

    /// <inheritdoc cref="NextEvent(OnlinePlay, ZarnEventType, Func{ZarnEvent, bool}?)"/>
    public static ZarnEvent NextEvent(OnlineSDK online, ZarnEventType type = ZarnEventType.Exhibition, Func<ZarnEvent, bool>? which = null) =>
        online.Get<IEventManager>().AvailableEvents.Value
        .Where(one => one.Type == type && one.EventStatus == EventStatus.Upcoming && one.IsEventRegistrationAvailable() && which?.Invoke(one) != false)
        .MinBy(one => one.GetNextGameSchedule()!.GameTimeUTC)!;
}
