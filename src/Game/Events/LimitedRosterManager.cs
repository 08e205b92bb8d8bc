using Zarn.Engine.Devices;
using Zarn.Online;
using Zarn.Store;

namespace Zarn.Events;

/// <summary>
/// Compares the number of the player's cards with the slots of the collection. With more cards than slots the player can't register line-ups.
/// </summary>
public sealed class LimitedRosterManager : IOnlineManager
{
    /// <summary>With this many free slots or fewer the collection counts as nearly full.</summary>
    public const int CloseToFullThreshold = 5;

    private const int PlanAheadThreshold = 10;
    private const string AdviceGivenKey = "BannerPlanAheadShown";

    private readonly Live<RosterStatus> _status = new(RosterStatus.Void);
    private readonly Live<(int Cards, int Slots)> _roster = new((0, 0));
    private ISecondaryStoreManager? _store;
    private IEventManager? _events;

    /// <summary>The number of cards and the number of slots.</summary>
    public ILive<(int Cards, int Slots)> Roster => _roster;

    /// <summary>Raised when slots were bought, with the number before and after.</summary>
    public event Action<int, int>? OnSlotsUpdated;

    /// <summary>Whether the player can't register line-ups, because there are more cards than slots.</summary>
    public bool LockEvents => AvailableSlots < 0;

    /// <summary>The number of slots.</summary>
    public int CollectionCardSlotQuantity { get; private set; }

    /// <summary>The number of the player's cards, including those in line-ups.</summary>
    public int CollectionCardQuantity { get; private set; }

    /// <summary>How much room there is.</summary>
    public ILive<RosterStatus> Status => _status;

    /// <summary>How many more cards fit; below zero when there are too many. Unlimited until the inventory is known.</summary>
    private int AvailableSlots => _store is { InventoryReceived: false } ? int.MaxValue : CollectionCardSlotQuantity - CollectionCardQuantity;

    /// <summary>Begins to follow the collection. A second call changes nothing.</summary>
    public void Init(ISecondaryStoreManager store, IEventManager events)
    {
        if (_store is not null)
            return;
        (_store, _events) = (store, events);
        store.CardsInInventory.Changed += OnCardsChanged;
        store.PlayerCurrencies.Changed += OnChangeCurrency;
        store.LockedCards.Changed += Recount;
        events.OnRegisterLineupFinished += Update;
        Update();
    }

    /// <summary>Stops following the collection, which then has no limit.</summary>
    public void Shutdown()
    {
        if (_store is not { } store || _events is not { } events)
            return;
        store.CardsInInventory.Changed -= OnCardsChanged;
        store.PlayerCurrencies.Changed -= OnChangeCurrency;
        store.LockedCards.Changed -= Recount;
        events.OnRegisterLineupFinished -= Update;
        (_store, _events) = (null, null);
        (CollectionCardQuantity, CollectionCardSlotQuantity) = _roster.Value = (0, 0);
        _status.Value = RosterStatus.Void;
    }

    /// <summary>The inventory is also told anew when it was only read again. Advice would then be gone before anybody has seen it.</summary>
    private void OnCardsChanged()
    {
        Recount();
        if (CollectionCardQuantity != _roster.Value.Cards)
            Update();
    }

    private void OnChangeCurrency()
    {
        int before = CollectionCardSlotQuantity, now = _store!.PlayerCurrencies.Value.CollectionCardSlotQuantity;
        if (before >= now)
            return;
        // The first number that the league sends is no purchase.
        if (before > 0)
            Guard.Raise(OnSlotsUpdated, before, now);
        Update();
    }

    private void Recount()
    {
        CollectionCardQuantity = _store!.CardCount;
        CollectionCardSlotQuantity = _store.PlayerCurrencies.Value.CollectionCardSlotQuantity;
    }

    private void Update()
    {
        Recount();
        _status.Value = AvailableSlots switch
        {
            < 0 => RosterStatus.Overflow,
            0 => RosterStatus.FullRoster,
            <= CloseToFullThreshold => RosterStatus.CloseToFull,
            _ => IsAdviceDue() ? RosterStatus.PlanAhead : RosterStatus.Void,
        };
        _roster.Value = (CollectionCardQuantity, CollectionCardSlotQuantity);
    }

    /// <summary>
    /// Whether to advise the player to plan ahead. True only once on each machine, because the call itself notes that the advice was given.
    /// </summary>
    private bool IsAdviceDue()
    {
        if (CollectionCardQuantity < PlanAheadThreshold || Preferences.GetInt(AdviceGivenKey) != 0)
            return false;
        Preferences.Set(AdviceGivenKey, 1);
        Preferences.Flush();
        return true;
    }
}
