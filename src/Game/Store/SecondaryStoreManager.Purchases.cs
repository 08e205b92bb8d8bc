using System.Collections.Immutable;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;
using Zarn.Online.Tracking;
using Zarn.SportsData;
using Zarn.Store.Offers;

namespace Zarn.Store;

// Applying offers: buying, claiming, recycling, levelling up. One after the other, each to its end: the packs and boxes that an offer
// gives are tokens, which other offers exchange for what is in them.
internal sealed partial class SecondaryStoreManager
{
    private const int MostTries = 3;

    /// <summary>A box of twelve is opened in thirteen steps, each of which may be slow.</summary>
    private static readonly TimeSpan _longestOpening = TimeSpan.FromSeconds(10);

    private static readonly OnlineCall _apply = new(FeatureCode.Store, FeatureStoreCode.ApplyOffer, LogCategory.Store) { FailureLevel = LogLevel.Warning };

    private readonly InTurn _spending = new();
    private readonly CancellationTokenSource _leaving = new();

    /// <summary>Tokens that are still to be exchanged when the league lets us.</summary>
    private readonly HashSet<Guid> _unopened = [];

    private ISecondaryStoreManager Self => this;

    public ILive<IReadOnlySet<Guid>> OnTheirWay => errands.OnTheirWay;

    public Task<OnlineAsyncResult<InventoryChange>> ApplyOffers(IReadOnlyList<StoreOfferBuyRequest> offers) =>
        errands.Run([.. offers.Select(static offer => offer.OfferId)], errand => ApplyOffers(errand, offers));

    public Task<InventoryChange> OpenTokens()
    {
        RememberUnopened();
        return OpenForAWhile();
    }

    /// <summary>First what is to be opened, then the rest. The first refusal ends it; what was applied before stays, and its packs are opened.</summary>
    internal async Task<OnlineAsyncResult<InventoryChange>> ApplyOffers(Errand errand, IReadOnlyList<StoreOfferBuyRequest> offers)
    {
        List<GameChoice> choices = [];
        HashSet<Guid> packs = [];
        OnlineAsyncResult<InventoryChange> paid = await Spend(errand, async gained =>
        {
            foreach (StoreOfferBuyRequest offer in offers.OrderByDescending(offer => offer.AutoredeemToken))
            {
                if (_offers.Offers.TryGetValue(offer.OfferId, out StoreOffer? known) && await RememberGame(known, offer.Game) is { } choice)
                    choices.Add(choice);
                OnlineAsyncResult<InventoryItem[]> applied = await Exchange(errand, gained, offer);
                if (applied.Failed)
                {
                    Logger.ErrorAll(LogCategory.Store, "Could not apply offer {0}", offer.OfferId);
                    return applied.Error;
                }
                gained.OffersApplied++;
                packs.UnionWith(applied.Result.Select(static pack => pack.ItemId));
            }
            return null;
        });
        // From here on nothing can fail any more, but only take longer. So it is an errand of its own, for which nobody has to wait.
        if (packs.Count > 0 && paid.Result is { } all)
        {
            // Who has gone on already hears now that it is paid.
            if (errand.IsOnItsWay)
                Background.Observe(OpenLeftovers());
            else
                all.Add(await OpenForAWhile());
            all.HasClosedPacks = packs.Overlaps(_unopened);
        }
        foreach (GameChoice choice in choices)
            await ForgetGame(choice);
        return paid;
    }

    /// <summary>Opens what is to be opened, for as long as one would watch. The rest opens all the same.</summary>
    private async Task<InventoryChange> OpenForAWhile()
    {
        Task<OnlineAsyncResult<InventoryChange>> opening = OpenLeftovers();
        Background.Observe(opening);
        return await Task.WhenAny(opening, Task.Delay(_longestOpening, Time.Provider, _leaving.Token)) == opening && (await opening).Result is { } opened
            ? opened
            : new InventoryChange { HasClosedPacks = true };
    }

    /// <summary>Lets the device remember for which game something is bought, before it is.</summary>
    internal async Task<GameChoice?> RememberGame(StoreOffer offer, IReadOnlyList<TeamId> game)
    {
        if (game.Count == 0)
            return null;
        GameChoice choice = new(_offers.GetTokensOf(offer), game);
        await games.Remember(choice);
        return choice;
    }

    /// <summary>The game for which the player has bought what this token leads to.</summary>
    internal IReadOnlyList<TeamId> FindGame(Guid tokenId) => games.Find(tokenId);

    /// <summary>Forgets the games of everything that is open, when nothing more is to come.</summary>
    internal Task ForgetOpenedGames() => errands.Run([], errand => Spend(errand, async _ =>
    {
        await games.Forget(choice => !choice.Tokens.Any(_inventory.Tokens.ContainsKey));
        return null;
    }));

    /// <summary>Nothing has come of it, or everything that was bought for it is open.</summary>
    internal Task ForgetGame(GameChoice? choice) =>
        choice is null || choice.Tokens.Any(_unopened.Contains) ? Task.CompletedTask : games.Forget(other => ReferenceEquals(other, choice));

    /// <summary>Packs, boxes and paid products that are held are to be opened, however they were come by.</summary>
    private void RememberUnopened() => _unopened.UnionWith(_inventory.Tokens.Keys.Where(IsToOpen));

    private bool IsToOpen(Guid token) => catalog.GetItemForId(token) is { IsClaimableToken: true } || PrimaryStoreOffers.ContainsKey(token);

    /// <summary>Opens what should have been opened: an earlier run was cut off, or a claim gave it.</summary>
    private Task<OnlineAsyncResult<InventoryChange>> OpenLeftovers() => errands.Run([], errand => Spend(errand, async gained =>
    {
        if (_unopened.Count > 0 && !DelayedOffersReady)
            await RequestOffersAsync();
        // Before all offers are known, some packs would lead nowhere.
        if (DelayedOffersReady)
        {
            foreach (Guid token in _unopened.ToArray())
                await Open(errand, gained, token, Self.GetTokenDetails(token)?.Quantity ?? 0, games.Find(token), []);
        }
        gained.HasClosedPacks = _unopened.Count > 0;
        return null;
    }));

    /// <summary>Does one thing at a time that spends, and says what was gained, also when it was refused in the middle.</summary>
    private Task<OnlineAsyncResult<InventoryChange>> Spend(Errand errand, Func<InventoryChange, Task<Code?>> work) => _spending.Run(errand, async () =>
    {
        InventoryChange gained = new();
        return await work(gained) is { } refusal ? OnlineAsyncResult.Failure(refusal, gained) : gained;
    });

    /// <summary>Applies one offer. The packs and boxes that it gives are remembered, and come back.</summary>
    private async Task<OnlineAsyncResult<InventoryItem[]>> Exchange(Errand errand, InventoryChange gained, StoreOfferBuyRequest offer)
    {
        Logger.InfoAll(LogCategory.Store, "Offer request {0} revision {1} sent to server.", offer.OfferId, offer.Revision);
        OnlineAsyncResult<OfferTransaction> done = await errand.Send(online.Services.PlayerInventory.ApplyOffer(offer.OfferId, offer.Revision), _apply, LookAtInventory);
        if (done.Failed)
        {
            // By what we knew it was possible, so the league knows more.
            Compare();
            if (PurchaseFailure.IsOutdated(done.Error))
                Background.Observe(RequestOffersAsync());
            return done.Error;
        }
        InventoryChange change = UpdateInventory(done.Result.Items, [offer]);
        gained.Add(change);
        TrackingEvents.IncrementPurchases();
        Track(offer, change);
        Guard.Raise(OnOffersApplied, offer.OfferId);
        if (!offer.AutoredeemToken)
            return OnlineAsyncResult.Success<InventoryItem[]>([]);
        InventoryItem[] packs = [.. done.Result.Items.Where(item => item.Quantity > (item.QuantityBefore ?? 0) && catalog.GetItemForId(item.ItemId) is { IsClaimableToken: true })];
        _unopened.UnionWith(packs.Select(static pack => pack.ItemId));
        return packs;
    }

    /// <summary>Exchanges so many tokens of a kind, and what comes of them. What the league refuses now is tried again later.</summary>
    /// <param name="errand">What it belongs to.</param>
    /// <param name="gained">Collects what is gained.</param>
    /// <param name="tokenId">Which tokens.</param>
    /// <param name="quantity">How many.</param>
    /// <param name="game">The two teams of the game that they are for, where that matters.</param>
    /// <param name="ledHere">The offers that led to them. None of them comes again, or two that lead to each other would never end.</param>
    private async Task Open(Errand errand, InventoryChange gained, Guid tokenId, int quantity, IReadOnlyList<TeamId> game, ImmutableHashSet<Guid> ledHere)
    {
        int tries = 0;
        // One that was exchanged leads to others, which may take some of the same kind along.
        while (quantity > 0 && Self.GetTokenDetails(tokenId) is not null)
        {
            StoreOffer? offer = ChooseOffer(tokenId, game);
            if (offer is not null && ledHere.Contains(offer.Id))
                break;
            if (offer is null)
                Logger.WarningAll(LogCategory.Store, "Could not find an offer for the token {0}", tokenId);
            OnlineAsyncResult<InventoryItem[]> opened =
                offer is null ? PurchaseFailure.Of(PurchaseFailure.OfferGone) : await Exchange(errand, gained, new StoreOfferBuyRequest(offer) { Game = game });
            if (opened.Error is not { } refusal)
            {
                quantity--;
                foreach (InventoryItem next in opened.Result!)
                    await Open(errand, gained, next.ItemId, next.Quantity, game, ledHere.Add(offer!.Id));
            }
            else if (PurchaseFailure.IsOutdated(refusal) && ++tries < MostTries)
            {
                // The game has begun, the offer has changed, or those we know are of another week: there is a newer one.
                await RequestOffersAsync();
            }
            else if (PurchaseFailure.IsPassing(refusal) || _weekOfOffers != Week)
            {
                gained.HasClosedPacks = true;
                return;
            }
            else
            {
                break;
            }
        }
        _unopened.Remove(tokenId);
    }

    private StoreOffer? ChooseOffer(Guid tokenId, IReadOnlyList<TeamId> game) => PrimaryStoreOffers.GetValueOrDefault(tokenId) ?? this.GetExchange(tokenId, game);

    /// <summary>What the player has is shown as it is, though it doesn't tell what an offer has come to.</summary>
    private async Task<OfferTransaction?> LookAtInventory()
    {
        await RequestInventoryAsync(_leaving.Token);
        return null;
    }

    private void Track(StoreOfferBuyRequest offer, InventoryChange change)
    {
        if (change.NewCards.Count == 0 && change.LostCards.Count == 0)
            return;
        OfferType type = _offers.Offers.GetValueOrDefault(offer.OfferId)?.Type ?? OfferType.Undefined;
        TrackingEvents.SendCardInventorySnapshot(Self.CardCount, _inventory.Currencies.CollectionCardSlotQuantity, [.. change.NewCards.Keys],
            type == OfferType.DustingOffer ? [.. change.LostCards] : [], type == OfferType.LevelUpOffer ? [.. change.LostCards] : []);
    }
}
