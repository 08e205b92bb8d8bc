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

    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(30);

    private static readonly OnlineCall _apply = new(FeatureCode.Store, FeatureStoreCode.ApplyOffer, LogCategory.Store) { FailureLevel = LogLevel.Warning };

    private readonly SemaphoreSlim _spending = new(1);
    private readonly CancellationTokenSource _leaving = new();

    /// <summary>Tokens that are still to be exchanged when the league can be reached again.</summary>
    private readonly HashSet<Guid> _unopened = [];

    private ISecondaryStoreManager Self => this;

    public Task<OnlineAsyncResult<InventoryChange>> ApplyOffers(IReadOnlyList<StoreOfferBuyRequest> offers, CancellationToken cancellationToken = default) =>
        Begin(purchase => Apply(purchase, offers), cancellationToken);

    public Task<OnlineAsyncResult<InventoryChange>> OpenTokens(CancellationToken cancellationToken = default) => Begin(
        async purchase =>
        {
            RememberUnopened();
            if (_unopened.Count > 0 && !DelayedOffersReady)
                await FetchAllOffers();
            return DelayedOffersReady ? await OpenLeftovers(purchase) : PurchaseFailure.Of(ErrorDetails.TimedOut);
        },
        cancellationToken);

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
    internal Task ForgetOpenedGames() => CarryOut(new Purchase(), async () =>
    {
        await games.Forget(choice => !choice.Tokens.Any(_inventory.Tokens.ContainsKey));
        return null;
    });

    /// <summary>Everything that was bought for it is open.</summary>
    internal Task ForgetGame(GameChoice? choice) => choice is null ? Task.CompletedTask : games.Forget(other => ReferenceEquals(other, choice));

    /// <summary>Begins something that spends. Whoever has asked may stop waiting; it is carried to its end all the same.</summary>
    private async Task<OnlineAsyncResult<InventoryChange>> Begin(Func<Purchase, Task<Code?>> work, CancellationToken cancellationToken)
    {
        Purchase purchase = new();
        Background.Observe(CarryOut(purchase, () => work(purchase)));
        try
        {
            return await purchase.Told.Task.WaitAsync(cancellationToken);
        }
        catch (OperationCanceledException)
        {
            return PurchaseFailure.Of(ErrorDetails.Cancelled);
        }
    }

    /// <summary>Packs and boxes that are held are to be opened, however they were come by.</summary>
    private void RememberUnopened()
    {
        foreach (Guid token in _inventory.Tokens.Keys.Where(token => catalog.GetItemForId(token) is { IsClaimableToken: true }))
            _unopened.Add(token);
    }

    private Task OpenLeftovers()
    {
        Purchase leftovers = new();
        return CarryOut(leftovers, () => OpenLeftovers(leftovers));
    }

    /// <summary>Opens what should have been opened: an earlier run was cut off, or a claim gave it. One that can't be doesn't keep the others closed.</summary>
    private async Task<Code?> OpenLeftovers(Purchase purchase)
    {
        Code? first = null;
        foreach (Guid token in _unopened.ToArray())
        {
            _unopened.Remove(token);
            Code? failure = await Redeem(purchase, token, Self.GetTokenDetails(token)?.Quantity ?? 0, games.Find(token), []);
            first ??= failure;
        }
        return first;
    }

    /// <summary>
    /// Does one thing at a time that spends. Whoever has waited too long is told so, and the thing itself goes on until the league has
    /// answered.
    /// </summary>
    private async Task CarryOut(Purchase purchase, Func<Task<Code?>> work)
    {
        try
        {
            if (!await _spending.WaitAsync(_patience, _leaving.Token))
            {
                purchase.Told.TrySetResult(PurchaseFailure.Of(ErrorDetails.TimedOut));
                return;
            }
            try
            {
                Code? failure = await work();
                purchase.Told.TrySetResult(failure is null ? purchase.Gained : OnlineAsyncResult.Failure(failure, purchase.Gained));
            }
            finally
            {
                _spending.Release();
            }
        }
        finally
        {
            // Nobody waits for an answer that can't come any more.
            purchase.Told.TrySetResult(PurchaseFailure.Of(ErrorDetails.ShuttingDown));
        }
    }

    /// <summary>First what is to be opened, then the rest. The first refusal ends it.</summary>
    private async Task<Code?> Apply(Purchase purchase, IReadOnlyList<StoreOfferBuyRequest> offers)
    {
        foreach (StoreOfferBuyRequest offer in offers.OrderByDescending(offer => offer.AutoredeemToken))
        {
            GameChoice? choice = _offers.Offers.TryGetValue(offer.OfferId, out StoreOffer? known) ? await RememberGame(known, offer.Game) : null;
            if (await Apply(purchase, offer, []) is { } failure)
            {
                Logger.ErrorAll(LogCategory.Store, "Could not apply offer {0}", offer.OfferId);
                return failure;
            }
            await ForgetGame(choice);
        }
        return null;
    }

    /// <summary>Applies one offer, and opens the packs and boxes that it gives.</summary>
    /// <param name="purchase">Collects what is gained.</param>
    /// <param name="offer">What to apply.</param>
    /// <param name="ledHere">The offers whose tokens led to this one. None of them comes again, or two that lead to each other would never end.</param>
    private async Task<Code?> Apply(Purchase purchase, StoreOfferBuyRequest offer, ImmutableHashSet<Guid> ledHere)
    {
        OnlineAsyncResult<OfferTransaction> done = await Send(purchase, offer);
        if (done.Failed)
        {
            // An earlier try, whose answer got lost, may have been carried out.
            Compare();
            if (PurchaseFailure.IsOutdated(done.Error))
                Background.Observe(FetchAllOffers());
            return done.Error;
        }
        InventoryChange change = UpdateInventory(done.Result.Items, [offer]);
        purchase.Gained.Add(change);
        TrackingEvents.IncrementPurchases();
        Track(offer, change);
        Guard.Raise(OnOffersApplied, offer.OfferId);
        if (!offer.AutoredeemToken)
            return null;
        ledHere = ledHere.Add(offer.OfferId);
        foreach (InventoryItem item in done.Result.Items.Where(item => item.Quantity > (item.QuantityBefore ?? 0)))
        {
            if (catalog.GetItemForId(item.ItemId) is { IsClaimableToken: true } && await Redeem(purchase, item.ItemId, item.Quantity, offer.Game, ledHere) is { } failure)
                return failure;
        }
        return null;
    }

    /// <summary>Exchanges so many tokens of a kind.</summary>
    private async Task<Code?> Redeem(Purchase purchase, Guid tokenId, int quantity, IReadOnlyList<TeamId> game, ImmutableHashSet<Guid> ledHere)
    {
        int tries = 0;
        // One that was exchanged leads to others, which may take some of the same kind along.
        while (quantity > 0 && Self.GetTokenDetails(tokenId) is not null)
        {
            if (ChooseOffer(tokenId, game) is not { } offer || ledHere.Contains(offer.Id))
            {
                Logger.WarningAll(LogCategory.Store, "Could not find an offer for the token {0}", tokenId);
                return null;
            }
            Code? failure = await Apply(purchase, new StoreOfferBuyRequest(offer) { Game = game }, ledHere);
            if (failure is null)
            {
                quantity--;
            }
            else if (PurchaseFailure.IsOutdated(failure) && ++tries < MostTries)
            {
                // The game has begun, or the offer has changed: another takes its place.
                await FetchAllOffers();
            }
            else
            {
                if (PurchaseFailure.IsPassing(failure))
                    _unopened.Add(tokenId);
                return failure;
            }
        }
        return null;
    }

    /// <summary>The offer that exchanges a token: the one for this game where there are several, else that for the next one.</summary>
    private StoreOffer? ChooseOffer(Guid tokenId, IReadOnlyList<TeamId> game)
    {
        StoreOffer[] open = [.. GetLinkedOffersByToken(tokenId).Where(offer => offer.IsAvailable())];
        return Array.Find(open, offer => game.Count > 0 && game.All(offer.Teams.Contains))
            // A game that has begun is played out for an hour more, but nobody would choose it.
            ?? open.OrderByDescending(offer => offer.IsVisible()).ThenBy(offer => offer.EndDate).FirstOrDefault();
    }

    /// <summary>
    /// Asks until somebody answers. It is the same request each time, which the league carries out once; a second press of the player is another.
    /// </summary>
    private async Task<OnlineAsyncResult<OfferTransaction>> Send(Purchase purchase, StoreOfferBuyRequest offer)
    {
        Logger.InfoAll(LogCategory.Store, "Offer request {0} revision {1} sent to server.", offer.OfferId, offer.Revision);
        _leaving.Token.ThrowIfCancellationRequested();
        ServicesRequest<OfferTransaction> request = online.Services.PlayerInventory.ApplyOffer(offer.OfferId, offer.Revision);
        OnlineAsyncResult<OfferTransaction> answer = await online.Send(request, _apply);
        bool isSent = answer.Error?.PlatformSpecificCode == ErrorDetails.TimedOut.Code;
        while (isSent && answer.Failed && PurchaseFailure.IsSilence(answer.Error))
        {
            // Who has left must not be told, or it is said to the next player.
            _leaving.Token.ThrowIfCancellationRequested();
            purchase.Told.TrySetResult(OnlineAsyncResult.Failure(PurchaseFailure.Of(ErrorDetails.TimedOut), purchase.Gained));
            await Task.Delay(TimeSpan.FromSeconds(1), Time.Provider, _leaving.Token);
            answer = await online.Send(request, _apply);
        }
        return answer;
    }

    private void Track(StoreOfferBuyRequest offer, InventoryChange change)
    {
        if (change.NewCards.Count == 0 && change.LostCards.Count == 0)
            return;
        OfferType type = _offers.Offers.GetValueOrDefault(offer.OfferId)?.Type ?? OfferType.Undefined;
        TrackingEvents.SendCardInventorySnapshot(Self.CardCount, _inventory.Currencies.CollectionCardSlotQuantity, [.. change.NewCards.Keys],
            type == OfferType.DustingOffer ? [.. change.LostCards] : [], type == OfferType.LevelUpOffer ? [.. change.LostCards] : []);
    }

    /// <summary>Something that the player waits for.</summary>
    private sealed class Purchase
    {
        public InventoryChange Gained { get; } = new();

        /// <summary>What the player is told, once: how it went, or that it takes longer.</summary>
        public TaskCompletionSource<OnlineAsyncResult<InventoryChange>> Told { get; } = new();
    }
}
