using Zarn.Online;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;

namespace Zarn.Store.Rewards;

/// <summary>Shows the player's rewards one at a time, the currencies first. Whoever has something else to show first pauses it.</summary>
/// <param name="unseen">Remembers packs beyond the end of the program; absent where nothing is really gained.</param>
public sealed class RewardSequencerManager(UnseenPacks? unseen = null) : IOnlineManager
{
    /// <summary>In which order they are shown, whichever came first.</summary>
    private static readonly CurrencyType[] _currencies =
        [CurrencyType.MainCurrency, CurrencyType.HardCurrency, CurrencyType.DustCurrency, CurrencyType.CollectionCardSlot, CurrencyType.AdrenalineCurrency];

    private readonly List<IReward> _waiting = [];
    private ISecondaryStoreManager? _store;
    private TaskCompletionSource? _untilShown;
    private int _pauses;

    /// <summary>Raised when all that was queued has been shown.</summary>
    public event Action? OnDisplayRewardsFinished;

    /// <summary>Shows one reward and ends when the player is done with it. The screens of the rewards set it; until then all of them wait.</summary>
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

    /// <summary>What waits for its turn, in the order in which it came.</summary>
    public IReadOnlyList<IReward> Rewards => _waiting;

    /// <summary>What is being shown.</summary>
    public IReward? CurrentReward { get; private set; }

    /// <summary>Whether one more pack is to be opened after this one.</summary>
    public bool HasAnotherPackReward => _waiting.Exists(static reward => reward is PackReward);

    /// <summary>Shows what the player gains from now on.</summary>
    public void Init(ISecondaryStoreManager store)
    {
        _store = store;
        store.OnNewCurrency += Add;
        store.OnNewCards += Add;
        _waiting.AddRange(unseen?.TakeUp() ?? []);
        TryStartProcessingRewards();
    }

    /// <summary>Queues a reward. An amount joins what waits of the same currency; nothing at all is no reward.</summary>
    public void Add(IReward reward)
    {
        if (reward is not CurrencyReward gained)
            _waiting.Add(reward);
        else if (gained.Quantity > 0)
            Add(gained);
        TryStartProcessingRewards();
    }

    /// <summary>The player has seen these gains where they came from.</summary>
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

    /// <summary>Keeps what comes from being shown. What is being shown, and all that was queued behind it, goes on.</summary>
    public void Pause() => _pauses++;

    /// <summary>Ends one pause; when it was the last one, what waits is shown.</summary>
    public void Resume()
    {
        _pauses = Math.Max(0, _pauses - 1);
        TryStartProcessingRewards();
    }

    /// <summary>Begins to show what waits. False when something is shown already, or nothing may be.</summary>
    public bool TryStartProcessingRewards()
    {
        if (CurrentReward is not null || _pauses > 0 || DisplayReward is null)
            return false;
        Background.Observe(ShowAll());
        return true;
    }

    /// <summary>Shows the waiting currencies now, paused or not. A pack that is being shown may ask for that; it stays the current one.</summary>
    public async Task ForceDisplayCurrencyRewards()
    {
        while (DisplayReward is not null && TakeNext(static reward => reward is CurrencyReward) is { } next)
            await Show(next);
        LetGoOn();
        Guard.Raise(OnDisplayRewardsFinished);
    }

    /// <summary>Ends when nothing is shown any more, and nothing waits that can be.</summary>
    public async Task WaitUntilFinishedDisplayingRewards()
    {
        while (CurrentReward is not null || (_waiting.Count > 0 && DisplayReward is not null))
            await (_untilShown ??= new TaskCompletionSource()).Task;
    }

    /// <summary>The same where a scene has only just opened that shows them, or hasn't yet.</summary>
    public async Task ShowAllThatWait(CancellationToken gone)
    {
        await Wait.Until(() => DisplayReward is not null || _waiting.Count == 0, gone);
        await WaitUntilFinishedDisplayingRewards().WaitAsync(gone);
    }

    /// <summary>Forgets what the player who leaves hasn't seen; it is theirs all the same.</summary>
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
    /// Cards that come of a pack are shown by opening it, and as if they did when no offer has brought them. Others, such as one that was
    /// levelled up, are seen where that happens.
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
        else
            _waiting[same] = gained with { Quantity = gained.Quantity + ((CurrencyReward)_waiting[same]).Quantity };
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
        // A purchase that came to nothing has paused it too.
        if (wasAny)
            Guard.Raise(OnDisplayRewardsFinished);
    }

    /// <summary>However it ends, the others are still to be seen.</summary>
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

    /// <summary>Wakes those who wait for the end of the rewards.</summary>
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
