using System.Runtime.CompilerServices;
using Zarn.Core.Json;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Parameters;
using Zarn.Online.Requests;
using Zarn.Online.Tracking;
using Zarn.Online.Utils;
using Zarn.Storage;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Events;

// The player's line-ups before and after their games: registering, withdrawing, and getting the cards back.
internal sealed partial class EventManager
{
    private const string Service = "events";
    private const int WrongSlots = 1001;

    private static readonly OnlineCall _fetchLineups = Call(FeatureEventCode.FetchLineups, RetryConfig.Generic);
    private static readonly OnlineCall _fetchOthers = Call(FeatureEventCode.FetchOtherLineups, RetryConfig.EventFetchOtherLineups);
    private static readonly OnlineCall _register = Call(FeatureEventCode.RegisterLineUp, RetryConfig.EventRegister) with { Key = "registerlineup" };
    private static readonly OnlineCall _unregister = _register with { Step = FeatureEventCode.UnregisterLineUp, FailureLevel = LogLevel.Warning };
    private static readonly OnlineCall _redeem = Call(FeatureEventCode.RedeemLineUp, RetryConfig.Generic) with { Key = "redeem" };

    private readonly InTurn _changing = new();
    private readonly OneByOne _questions = new();

    /// <summary>Counts changes. An answer to a question from before the latest change is out of date.</summary>
    private int _changes;
    private bool _areLineupsKnown;

    public async Task<OnlineAsyncResult<EventLineup>> RegisterLineup(ZarnEvent zarnEvent, IReadOnlyList<Guid> activeCards, IReadOnlyList<Guid> benchedCards)
    {
        if (activeCards.Count != zarnEvent.Constraint.ActiveSlots)
        {
            Logger.WarningAll(LogCategory.Events, "RegisterLineUp has failed. There should be enough cards to fill the lineup.");
            return ServiceError.CreateZarnError(FeatureCode.Event, FeatureEventCode.RegisterLineUp, WrongSlots);
        }
        bool isNew = _lineups.GetValueOrDefault(zarnEvent.Id) is null;
        return await ChangeInTurn(isRegistration: true, about: zarnEvent.Id, work: async errand =>
        {
            OnlineAsyncResult<ChangedLineup> saved = await Register(errand, zarnEvent, activeCards, benchedCards, _register);
            if (saved.Failed)
                return saved.Error;
            EventLineup lineup = saved.Result.Lineup;
            if (!saved.Result.IsReadAnew)
            {
                _lineups[zarnEvent.Id] = lineup;
                _store.AddEventLineupToLockedCards(CardsOf(lineup));
                Publish();
            }
            if (isNew)
                TrackingEvents.SendLineupRegistered(Tracked(zarnEvent), $"{zarnEvent.Type}", activeCards, benchedCards, lineup.Salary, zarnEvent.Constraint.SalaryCap);
            Guard.Raise(OnRegisterLineupFinished);
            return lineup;
        });
    }

    public Task<OnlineAsyncResult<EventLineup>> UnregisterLineup(ZarnEvent zarnEvent) => ChangeInTurn(isRegistration: true, about: zarnEvent.Id, work: async errand =>
    {
        OnlineAsyncResult<ChangedLineup> withdrawn = await Register(errand, zarnEvent, [], [], _unregister);
        // If another device was faster, the line-up is gone as wished, and all are being read anew.
        if (withdrawn.Failed)
            return (LineupRefusal)withdrawn.Error.PlatformSpecificCode == LineupRefusal.NoLineup ? new EventLineup() : withdrawn.Error;
        if (!withdrawn.Result.IsReadAnew)
        {
            _lineups.Remove(zarnEvent.Id);
            _store.UnlockCardsFromLineup(zarnEvent.Id);
            Publish();
        }
        TrackingEvents.SendLineupUnregistered(Tracked(zarnEvent));
        return withdrawn.Result.Lineup;
    });

    public async Task<OnlineAsyncResult<LineupList>> GetOtherPlayersLineupForEvent(
        Guid eventId, IReadOnlyList<Guid> profileIds, CancellationToken cancellationToken)
    {
        string ids = string.Join(',', profileIds);
        OnlineCall call = _fetchOthers with { Cache = new OnlineCache(ECacheName.EventsOtherlineups) { ExtraId = $"{eventId}{ids}", Type = ECacheType.Global } };
        string url = $"{Url()}/events/{eventId}/lineups/profiles?profileIds={Uri.EscapeDataString(ids)}";
        OnlineAsyncResult<LineupList> others = await _online.Send<LineupList>(ZarnHttpRequest.Get(url), call, cancellationToken);
        return others.Failed ? others : new LineupList { PlayerLineups = [.. others.Result.PlayerLineups.Select(WithCards)] };
    }

    private static OnlineCall Call(FeatureEventCode step, RetryConfig retry) => new(FeatureCode.Event, step, LogCategory.Lineups) { Retry = retry };

    private static TrackedEvent Tracked(ZarnEvent zarnEvent) => new(zarnEvent.Id, zarnEvent.GroupId);

    private static object[] Slots(IReadOnlyList<Guid> cards) => [.. cards.Select((card, place) => new { id = place, cardId = card })];

    private string Url(int version = 1) => _online.Urls.Service(version, Service);

    /// <summary>Changes line-ups one after another, because each change relies on the one before it.</summary>
    /// <param name="work">Makes the change, and applies it here.</param>
    /// <param name="isRegistration">
    /// Whether it registers or withdraws a line-up. Each of these is a change of its own, and the next start of the game goes on with it if the
    /// player leaves before its end.
    /// </param>
    /// <param name="what">The kind of change, by default the name of the calling method.</param>
    /// <param name="about">Ids that identify the change: otherwise a second call with the same ones before the answer counts as the same change.</param>
    private Task<OnlineAsyncResult<EventLineup>> ChangeInTurn(
        Func<Errand, Task<OnlineAsyncResult<EventLineup>>> work, bool isRegistration = false, [CallerMemberName] string what = "", params IReadOnlyCollection<Guid> about) =>
        _errands.Run(about, errand => _changing.Run(errand, () => work(errand)), what, name: isRegistration ? $"{Guid.NewGuid()}" : null, outlastsTheGame: isRegistration);

    /// <summary>Registers a line-up, or withdraws it. The device stores the wish until the league has answered, in case the player leaves before that.</summary>
    private async Task<OnlineAsyncResult<ChangedLineup>> Register(
        Errand errand, ZarnEvent zarnEvent, IReadOnlyList<Guid> activeCards, IReadOnlyList<Guid> benchedCards, OnlineCall call)
    {
        List<Guid> before = _lineups.GetValueOrDefault(zarnEvent.Id)?.GetAllCardsFromLineup() ?? [];
        new WantedLineup(zarnEvent.Id, zarnEvent.Week, before, [.. activeCards], [.. benchedCards]).Keep();
        ZarnHttpRequest request = ZarnHttpRequest.Post(
            $"{Url()}/events/{zarnEvent.Id}/lineups/register", new { activeSlots = Slots(activeCards), benchedSlots = Slots(benchedCards) });
        OnlineAsyncResult<ChangedLineup> changed = await Change(errand, zarnEvent, request, call);
        WantedLineup.Forget(zarnEvent.Id);
        return changed;
    }

    /// <summary>Sends a change of a line-up to the league. The caller applies it.</summary>
    private async Task<OnlineAsyncResult<ChangedLineup>> Change(Errand errand, ZarnEvent zarnEvent, ZarnHttpRequest request, OnlineCall call)
    {
        EventLineup? before = _lineups.GetValueOrDefault(zarnEvent.Id);
        bool isReadAnew = false;
        OnlineAsyncResult<EventLineup> changed = await errand.Send(request, call with { Key = $"{call.Key}_{zarnEvent.Id}" }, FindChange);
        if (changed.Failed)
        {
            // The game thought that the change was possible, so its data is out of date: the line-ups or the inventory.
            Background.Observe(RefreshLineups(zarnEvent.Week));
            Background.Observe(_store.RequestInventoryAsync(_leaving));
            return changed.Error;
        }
        if (!isReadAnew)
            _changes++;
        return new ChangedLineup(WithCards(changed.Result), isReadAnew);

        async Task<EventLineup?> FindChange()
        {
            await RefreshLineups(zarnEvent.Week);
            EventLineup? now = _lineups.GetValueOrDefault(zarnEvent.Id);
            isReadAnew = !IsSame(before, now);
            return isReadAnew ? now ?? new EventLineup() : null;
        }
    }

    private static bool IsSame(EventLineup? one, EventLineup? other) => one is null || other is null ? one == other
        : one.Modifiers.Count == other.Modifiers.Count && one.CoachBoosters.Count == other.CoachBoosters.Count
            && one.GetAllCardsFromLineup().SequenceEqual(other.GetAllCardsFromLineup());

    private async Task RefreshLineups(params EventWeekData[] weeks)
    {
        await FetchLineups(weeks, _leaving);
        LockCards();
        Publish();
    }

    private Task<OnlineAsyncResult<LineupList>> FetchLineups(EventWeekData[] weeks, CancellationToken cancellationToken) => _questions.Run(async () =>
    {
        bool isByWeek = _switches.GetFeatureSwitch(FeatureSwitch.LineupsByWeek);
        ZarnHttpRequest request = isByWeek
            ? ZarnHttpRequest.Ask($"{Url()}/events/lineups/weekly", new { Weeks = weeks })
            : ZarnHttpRequest.Get($"{Url()}/events/lineups");
        OnlineAsyncResult<LineupList> told;
        int changes;
        do
        {
            changes = _changes;
            told = await _online.Send<LineupList>(request, _fetchLineups, cancellationToken);
            if (told.Failed)
                return told;
        }
        while (changes != _changes);
        List<Guid> cardsBefore = GetCardsInUse();
        double spentBefore = _lineups.Values.Sum(static lineup => lineup.ModifierSalary);
        // Line-ups that the answer doesn't hold were withdrawn on another device.
        foreach (Guid eventId in _lineups.Keys.Where(eventId => !isByWeek || (GetEvent(eventId) is { } known && weeks.Contains(known.Week))).ToList())
            _lineups.Remove(eventId);
        foreach (EventLineup lineup in told.Result.PlayerLineups)
            _lineups[lineup.EventId] = WithCards(lineup);
        bool hasPaid = spentBefore < _lineups.Values.Sum(static lineup => lineup.ModifierSalary);
        if (_areLineupsKnown && (hasPaid || !cardsBefore.SequenceEqual(GetCardsInUse())))
            Background.Observe(_store.RequestInventoryAsync(_leaving));
        _areLineupsKnown = true;
        return told;
    });

    /// <summary>Gives the cards of finished events back to the player.</summary>
    public async Task<OnlineAsyncResult> RedeemEvents()
    {
        OnlineAsyncResult<RedeemLineup> redeemed = await AskToRedeem();
        // If line-ups still seem to hold cards, an earlier answer was lost, and reading them anew shows it.
        if (redeemed.IsSuccess && GetWeeksToRedeem() is { Length: > 0 } weeks)
            await RefreshLineups(weeks);
        // A line-up may have been left behind over the turn of a week. Nothing would point to its result while that week isn't loaded.
        if (redeemed.IsSuccess && redeemed.Result.EventIds.Exists(eventId => GetEvent(eventId) is null) && _season.GetWeekInfosBefore(TimeUtils.ServerTime()) is [_, var last, ..])
            await Fetch([last], _leaving);
        return redeemed.Failed ? redeemed.Error : OnlineAsyncResult.Done;
    }

    /// <summary>The weeks of line-ups whose event is over, but whose cards the player doesn't have back.</summary>
    private EventWeekData[] GetWeeksToRedeem() =>
    [
        .. _events.Value.Where(static one => one.Lineup is { Redeemed: false } && (one.EventStatus == EventStatus.Past || one.IsEventFinished()))
            .Select(static one => one.Week).Distinct(),
    ];

    private Task<OnlineAsyncResult<RedeemLineup>> AskToRedeem() => _questions.Run(async () =>
    {
        OnlineAsyncResult<RedeemLineup> redeemed =
            await _online.Send<RedeemLineup>(ZarnHttpRequest.Post($"{Url()}/events/lineups/redeem", JsonHelper.Empty), _redeem, _leaving);
        if (redeemed.Failed || redeemed.Result.EventIds.Count == 0)
            return redeemed;
        foreach (Guid eventId in redeemed.Result.EventIds)
        {
            if (_lineups.TryGetValue(eventId, out EventLineup? lineup))
                _lineups[eventId] = lineup with { Redeemed = true };
        }
        _store.UnlockCards(redeemed.Result.EventIds, redeemed.Result.RedeemedCards);
        Publish();
        return redeemed;
    });

    private List<Guid> GetCardsInUse() =>
        [.. _lineups.Values.Where(static lineup => !lineup.Redeemed).SelectMany(static lineup => lineup.GetAllCardsFromLineup()).Order()];

    private void LockCards() => _store.UpdateLockedCards([.. _lineups.Values.Select(CardsOf)]);

    private EventLineup WithCards(EventLineup lineup)
    {
        return lineup with
        {
            ActiveSlots = [.. lineup.ActiveSlots.Select(WithCard)],
            BenchedSlots = [.. lineup.BenchedSlots.Select(WithCard)],
            Modifiers = [.. lineup.Modifiers.Select(WithModifier)],
        };

        LineupPlayer WithCard(LineupPlayer slot) => slot with { CardValue = _cards.CreateCardFromCatalog<CardValue>(slot.CardId) };

        ModifierActivation WithModifier(ModifierActivation used) => used with
        {
            CardValue = _cards.CreateCardFromCatalog<CardValue>(used.CardId),
            ModifierValue = _cards.FindModifier(used.ModifierId),
        };
    }

    private LineupCards CardsOf(EventLineup lineup) => new(lineup.EventId, lineup.GetAllCardsFromLineup())
    {
        Redeemed = lineup.Redeemed,
        IsOfFreeAgents = GetEvent(lineup.EventId)?.IsOfFreeAgents == true,
    };

    /// <param name="Lineup">The line-up after the change.</param>
    /// <param name="IsReadAnew">Whether the answer was lost, and all line-ups have been read since. They then hold the change already.</param>
    private sealed record ChangedLineup(EventLineup Lineup, bool IsReadAnew);

    /// <param name="EventIds">The events from whose line-ups the cards came back.</param>
    /// <param name="RedeemedCards">The number of copies by card.</param>
    private sealed record RedeemLineup(List<Guid> EventIds, Dictionary<Guid, int> RedeemedCards);
}
