/*
 * Answers event requests from a list in memory, without any network. Registering, withdrawing and
 * coach boosters write to the ZarnEvent itself and then tell the watchers of the list, while swaps
 * and modifiers return the line-up as it stands. Set Refusal before a request to make it fail: no
 * line-up is changed then, and the error is the answer.
 */
using Zarn.Events.Configuration;
using Zarn.Online;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;

namespace Zarn.Events;

/// <summary>Events without a league: exactly those that it is given. It accepts every line-up unless <see cref="Refusal"/> is set.</summary>
internal sealed class Contests(params IReadOnlyList<ZarnEvent> events) : IEventManager
{
    private readonly Live<IReadOnlyList<ZarnEvent>> _events = new(events);

    public event Action? OnRegisterLineupFinished;

    public ILive<IReadOnlyList<ZarnEvent>> AvailableEvents => _events;

    public IReadOnlyList<IScoredEvent> ScoredEvents => _events.Value;

    /// <summary>The error with which every request fails; null when all succeed.</summary>
    public Online.Errors.Code? Refusal { get; set; }

    /// <summary>Swaps are answered once this is done.</summary>
    public Task SwapsWaitFor { get; set; } = Task.CompletedTask;

    public bool AreCurrentWeeksNew { get; set; }

    /// <summary>How often events were requested.</summary>
    public int Questions { get; private set; }

    /// <summary>Replaces all events.</summary>
    public void Show(params IReadOnlyList<ZarnEvent> now) => _events.Value = now;

    /// <summary>Raises the event of a registered line-up.</summary>
    public void Register() => OnRegisterLineupFinished?.Invoke();

    /// <summary>
    /// The weeks are ignored. The call counts in Questions too, because it goes through
    /// FetchCurrentWeeks.
    /// </summary>
    public Task<OnlineAsyncResult<List<ZarnEvent>>> Fetch(IReadOnlyCollection<WeekInfos> weeks, CancellationToken cancellationToken) =>
        FetchCurrentWeeks(cancellationToken);

    public Task<OnlineAsyncResult<List<ZarnEvent>>> FetchCurrentWeeks(CancellationToken cancellationToken)
    {
        // Counted before the answer is made, so refused requests count as well.
        Questions++;
        return Answer(_events.Value.ToList());
    }

    public Task<OnlineAsyncResult<EventLineup>> RegisterLineup(ZarnEvent zarnEvent, IReadOnlyList<Guid> activeCards, IReadOnlyList<Guid> benchedCards)
    {
        // Both rows are numbered by Slots, and the cards are taken as given, without a check
        // against the event's constraint.
        EventLineup lineup = new() { Id = Guid.NewGuid(), EventId = zarnEvent.Id, ActiveSlots = Slots(activeCards), BenchedSlots = Slots(benchedCards) };
        if (Refusal is null)
        {
            zarnEvent.Lineup = lineup;
            // The event was changed in place and the list is still the same object, so the change
            // has to be announced explicitly.
            _events.Tell();
            Register();
        }
        return Answer(lineup);
    }

    public Task<OnlineAsyncResult<EventLineup>> UnregisterLineup(ZarnEvent zarnEvent)
    {
        if (Refusal is not null)
            return Task.FromResult<OnlineAsyncResult<EventLineup>>(Refusal);
        zarnEvent.Lineup = null;
        _events.Tell();
        return Task.FromResult<OnlineAsyncResult<EventLineup>>(new EventLineup());
    }

    public async Task<OnlineAsyncResult<EventLineup>> SwapLineup(ZarnEvent zarnEvent, IReadOnlyList<Swap> swaps)
    {
        // The default task is already done, so a swap is answered at once. With an unfinished task
        // the request stays open until that task ends, and Refusal is read only afterwards. The
        // swaps are not carried out.
        await SwapsWaitFor;
        return await Answer(zarnEvent.Lineup!);
    }

    /// <summary>
    /// The event must already have a line-up. The modifier isn't added to it.
    /// </summary>
    public Task<OnlineAsyncResult<EventLineup>> ApplyFreeModifier(ZarnEvent zarnEvent, int slotIndex, ModifierConfig modifier) => Answer(zarnEvent.Lineup!);

    public Task<OnlineAsyncResult<EventLineup>> ApplyModifier(ZarnEvent zarnEvent, int slotIndex, Guid modifierId) => Answer(zarnEvent.Lineup!);

    public Task<OnlineAsyncResult<EventLineup>> ApplyCoachBooster(ZarnEvent zarnEvent, GameId gameId)
    {
        if (Refusal is null)
        {
            // Needs a registered line-up. The new list replaces the old one, so the line-up holds
            // exactly one activation however often this is called.
            zarnEvent.Lineup = zarnEvent.Lineup! with { CoachBoosters = [new CoachBoosterActivation { GameId = gameId, StartDate = DateTime.MaxValue, Duration = 600 }] };
            _events.Tell();
        }
        return Answer(zarnEvent.Lineup!);
    }

    public Task<OnlineAsyncResult<LineupList>> GetOtherPlayersLineupForEvent(Guid eventId, IReadOnlyList<Guid> profileIds, CancellationToken cancellationToken) =>
        Answer(new LineupList());

    /// <summary>
    /// Three cards get the Ids 0, 1 and 2 and the HashCodes 1, 2 and 3.
    /// </summary>
    private static List<LineupPlayer> Slots(IReadOnlyList<Guid> cards) =>
        [.. cards.Select((card, place) => new LineupPlayer { Id = place, CardId = card, HashCode = place + 1 })];

    /// <summary>
    /// With a Refusal the result is dropped and the error is converted into a failed answer of the
    /// same type.
    /// </summary>
    private Task<OnlineAsyncResult<T>> Answer<T>(T result) where T : notnull => Task.FromResult(Refusal is null ? OnlineAsyncResult.Success(result) : Refusal);
}
