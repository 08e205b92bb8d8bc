using Zarn.Online;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;

namespace Zarn.Store.Rewards;

/// <summary>Shows the player's rewards one at a time, the currencies first. Screens that have to show something else first pause it.</summary>
/// <param name="unseen">Remembers unopened packs after the program has ended; null where the gains aren't real.</param>
public sealed class RewardSequencerManager(UnseenPacks? unseen = null) : IOnlineManager
{
    /// <summary>The order in which currencies are shown.</summary>
    private static readonly CurrencyType[] _currencies =
        [CurrencyType.MainCurrency, CurrencyType.HardCurrency, CurrencyType.DustCurrency, CurrencyType.CollectionCardSlot, CurrencyType.AdrenalineCurrency];

    private readonly List<IReward> _waiting = [];
    private ISecondaryStoreManager? _store;
    private TaskCompletionSource? _untilShown;
    private int _pauses;

    /// <summary>Raised when the whole queue has been shown.</summary>
    public event Action? OnDisplayRewardsFinished;

    /// <summary>
    /// Shows one reward, and completes when the player leaves it. <see cref="RewardSequencer"/> sets it; without it all rewards wait.
    /// </summary>
    public Func<IReward, Task>? DisplayReward
    {
        get;
        set
        {
            field = value;
            if (_waiting.Count > 0)
                TryStartProcessingRewards();
        }
    }

    /// <summary>The rewards in the queue, in the order in which they came.</summary>
    public IReadOnlyList<IReward> Rewards => _waiting;

    /// <summary>The reward that is being shown.</summary>
    public IReward? CurrentReward { get; private set; }

    /// <summary>Whether another pack waits in the queue.</summary>
    public bool HasAnotherPackReward => _waiting.Exists(static reward => reward is PackReward);

    /// <summary>Queues and shows all gains from now on.</summary>
    public void Init(ISecondaryStoreManager store)
    {
        _store = store;
        store.OnNewCurrency += Add;
        store.OnNewCards += Add;
        _waiting.AddRange(unseen?.TakeUp() ?? []);
        TryStartProcessingRewards();
    }

    /// <summary>Queues a reward. An amount is added to a waiting one of the same currency; an amount of 0 is ignored.</summary>
    public void Add(IReward reward)
    {
        if (reward is not CurrencyReward gained)
            _waiting.Add(reward);
        else if (gained.Quantity > 0)
            Add(gained);
        TryStartProcessingRewards();
    }

    /// <summary>Removes gains from the queue that the player has seen elsewhere.</summary>
    public void Forget(PlayerCurrencies seen)
    {
        for (int i = _waiting.Count - 1; i >= 0; i--)
        {
            if (_waiting[i] is not CurrencyReward gained || seen[gained.CurrencyType] == 0)
                continue;
            int left = gained.Quantity - seen[gained.CurrencyType];
            if (left > 0)
                _waiting[i] = gained with { Quantity = left };
            else
                _waiting.RemoveAt(i);
        }
    }

    /// <summary>
    /// Marks the currencies that wait as given by a club's chest. What comes of the same currency before they are shown is added to them, and then
    /// has the mark too.
    /// </summary>
    public void Credit(ChestGiver giver)
    {
        for (int i = 0; i < _waiting.Count; i++)
        {
            if (_waiting[i] is CurrencyReward gained)
                _waiting[i] = gained with { Giver = giver };
        }
    }

    /// <summary>
    /// Called when all cards of the pack that is being shown lie open. It doesn't come again at the next start, even if the game is closed
    /// before the player leaves the pack.
    /// </summary>
    public void MarkPackAsSeen()
    {
        if (CurrentReward is PackReward pack)
            unseen?.Remove(pack);
    }

    /// <summary>Keeps new rewards waiting. If rewards are being shown, the whole queue is still shown.</summary>
    public void Pause() => _pauses++;

    /// <summary>Ends one pause. After the last one the waiting rewards are shown.</summary>
    public void Resume()
    {
        _pauses = Math.Max(0, _pauses - 1);
        TryStartProcessingRewards();
    }

    /// <summary>Starts to show the queue. False if it is being shown already, is paused, or can't be shown.</summary>
    public bool TryStartProcessingRewards()
    {
        if (CurrentReward is not null || _pauses > 0 || DisplayReward is null)
            return false;
        Background.Observe(ShowAll());
        return true;
    }

    /// <summary>Shows the waiting currencies at once, even if paused. A pack may call it while it is shown, and stays the current reward.</summary>
    public async Task ForceDisplayCurrencyRewards()
    {
        while (DisplayReward is not null && TakeNext(static reward => reward is CurrencyReward) is { } next)
            await Show(next);
        LetGoOn();
        Guard.Raise(OnDisplayRewardsFinished);
    }

    /// <summary>Completes when no reward is shown and none waits that could be.</summary>
    public async Task WaitUntilFinishedDisplayingRewards()
    {
        while (CurrentReward is not null || (_waiting.Count > 0 && DisplayReward is not null))
            await (_untilShown ??= new TaskCompletionSource()).Task;
    }

    /// <summary>Like <see cref="WaitUntilFinishedDisplayingRewards"/>, but first waits for a scene that can show the rewards.</summary>
    public async Task ShowAllThatWait(CancellationToken gone)
    {
        await Wait.Until(() => DisplayReward is not null || _waiting.Count == 0, gone);
        await WaitUntilFinishedDisplayingRewards().WaitAsync(gone);
    }

    /// <summary>Empties the queue when the player leaves. The rewards themselves are in the inventory.</summary>
    public void Shutdown()
    {
        if (_store is { } store)
        {
            store.OnNewCurrency -= Add;
            store.OnNewCards -= Add;
        }
        _store = null;
        _waiting.Clear();
        CurrentReward = null;
        _pauses = 0;
        OnDisplayRewardsFinished = null;
        LetGoOn();
    }

    private void Add(PlayerCurrencies gained)
    {
        foreach (CurrencyType currency in _currencies)
            Add(new CurrencyReward(currency, gained[currency]) as IReward);
    }

    /// <summary>
    /// Queues new cards as a pack to open, if they came from a pack or from no offer at all. The screens show other cards themselves, such as
    /// one that was levelled up.
    /// </summary>
    private void Add(InventoryChange change, IReadOnlyList<StoreOfferBuyRequest> requests)
    {
        StoreOffer[] offers = [.. requests.Select(request => _store!.Offers.Value.GetValueOrDefault(request.OfferId)).OfType<StoreOffer>()];
        if (change.NewCards.Count > 0 && (requests.Count == 0 || offers.Any(offer => offer.HasTag(OfferTag.PackOffers))))
        {
            PackReward pack = new([.. change.NewCards.Values], offers);
            unseen?.Add(pack);
            Add(pack);
        }
    }

    private void Add(CurrencyReward gained)
    {
        int same = _waiting.FindIndex(other => other is CurrencyReward waiting && waiting.CurrencyType == gained.CurrencyType);
        if (same < 0)
            _waiting.Add(gained);
        else if (_waiting[same] is CurrencyReward waiting)
            _waiting[same] = waiting with { Quantity = waiting.Quantity + gained.Quantity };
    }

    private async Task ShowAll()
    {
        bool wasAny = false;
        while (DisplayReward is not null && TakeNext(static _ => true) is { } next)
        {
            CurrentReward = next;
            await Show(next);
            if (!ReferenceEquals(CurrentReward, next))
                return; // The player has left meanwhile.
            CurrentReward = null;
            wasAny = true;
        }
        LetGoOn();
        // Nothing was shown if this only ends the pause for a failed purchase.
        if (wasAny)
            Guard.Raise(OnDisplayRewardsFinished);
    }

    /// <summary>Shows one reward. An error is only logged, so that the others are still shown.</summary>
    private async Task Show(IReward reward)
    {
        try
        {
            await DisplayReward!(reward);
            if (reward is PackReward pack)
                unseen?.Remove(pack);
        }
        catch (OperationCanceledException)
        {
            Logger.InfoLocal(LogCategory.Core, "{0} was taken from the screen", reward);
        }
        catch (Exception error)
        {
            Logger.ErrorAll(LogCategory.Core, "{0} can't be shown: {1}", reward, error);
        }
    }

    private static int OrderOf(IReward reward) => reward is CurrencyReward gained ? Array.IndexOf(_currencies, gained.CurrencyType) : 0;

    /// <summary>Wakes the callers who wait for the end of the rewards.</summary>
    private void LetGoOn()
    {
        TaskCompletionSource? waited = _untilShown;
        _untilShown = null;
        waited?.SetResult();
    }

    private IReward? TakeNext(Func<IReward, bool> isWanted)
    {
        IReward? next = _waiting.Where(isWanted).MinBy(static reward => (reward.Priority, OrderOf(reward)));
        if (next is not null)
            _waiting.Remove(next);
        return next;
    }
}
