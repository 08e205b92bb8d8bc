using System.Collections.Immutable;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;
using Zarn.Online.Tracking;
using Zarn.SportsData;
using Zarn.Store.Offers;

namespace Zarn.Store;

// Applying offers: buying, claiming, recycling, levelling up. They are applied one after the other. The packs and boxes that an offer
// gives are tokens, which other offers exchange for their contents.
internal sealed partial class SecondaryStoreManager
{
    private const int MostTries = 3;

    /// <summary>How long the player waits for packs to open. A box of twelve is opened in thirteen requests, each of which may be slow.</summary>
    private static readonly TimeSpan _longestOpening = TimeSpan.FromSeconds(10);

    private static readonly OnlineCall _apply = new(FeatureCode.Store, FeatureStoreCode.ApplyOffer, LogCategory.Store) { FailureLevel = LogLevel.Warning };

    private readonly InTurn _spending = new();
    private readonly CancellationTokenSource _leaving = new();

    /// <summary>The tokens that are still to be exchanged for their contents.</summary>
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

    /// <summary>
    /// Applies first the offers whose packs are opened, then the rest. It stops at the first refusal; offers applied before stay applied.
    /// </summary>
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
        // The offers are applied now, and opening the packs can only be late. So it is an errand of its own, which need not hold up the purchase.
        if (packs.Count > 0 && paid.Result is { } all)
        {
            // The caller was told that the purchase takes longer, and now gets the answer without waiting for the packs.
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

    /// <summary>Opens the packs and waits a few seconds for them. The rest are opened in the background.</summary>
    private async Task<InventoryChange> OpenForAWhile()
    {
        Task<OnlineAsyncResult<InventoryChange>> opening = OpenLeftovers();
        Background.Observe(opening);
        return await Task.WhenAny(opening, Task.Delay(_longestOpening, Time.Provider, _leaving.Token)) == opening && (await opening).Result is { } opened
            ? opened
            : new InventoryChange { HasClosedPacks = true };
    }

    /// <summary>Stores on the device for which game an offer is bought. It is done before the purchase, which may be cut off.</summary>
    internal async Task<GameChoice?> RememberGame(StoreOffer offer, IReadOnlyList<TeamId> game)
    {
        if (game.Count == 0)
            return null;
        GameChoice choice = new(_offers.GetTokensOf(offer), game);
        await games.Remember(choice);
        return choice;
    }

    /// <summary>The game that the player chose when buying this token; empty if none.</summary>
    internal IReadOnlyList<TeamId> FindGame(Guid tokenId) => games.Find(tokenId);

    /// <summary>Forgets the games of all purchases whose tokens have been opened.</summary>
    internal Task ForgetOpenedGames() => errands.Run([], errand => Spend(errand, async _ =>
    {
        await games.Forget(choice => !choice.Tokens.Any(_inventory.Tokens.ContainsKey));
        return null;
    }));

    /// <summary>Forgets the game of a purchase that failed or whose packs are all open.</summary>
    internal Task ForgetGame(GameChoice? choice) =>
        choice is null || choice.Tokens.Any(_unopened.Contains) ? Task.CompletedTask : games.Forget(other => ReferenceEquals(other, choice));

    /// <summary>Marks all packs, boxes and paid products in the inventory to be opened, wherever they came from.</summary>
    private void RememberUnopened() => _unopened.UnionWith(_inventory.Tokens.Keys.Where(IsToOpen));

    private bool IsToOpen(Guid token) => catalog.GetItemForId(token) is { IsClaimableToken: true } || PrimaryStoreOffers.ContainsKey(token);

    /// <summary>Opens the marked tokens, such as those of a claim or of a purchase that was interrupted.</summary>
    private Task<OnlineAsyncResult<InventoryChange>> OpenLeftovers() => errands.Run([], errand => Spend(errand, async gained =>
    {
        if (_unopened.Count > 0 && !DelayedOffersReady)
            await RequestOffersAsync();
        // Before all offers are known, some packs have none that opens them.
        if (DelayedOffersReady)
        {
            foreach (Guid token in _unopened.ToArray())
                await Open(errand, gained, token, Self.GetTokenDetails(token)?.Quantity ?? 0, games.Find(token), []);
        }
        gained.HasClosedPacks = _unopened.Count > 0;
        return null;
    }), outlastsTheGame: true);

    /// <summary>Runs one spending task at a time. The result has all gains, also those before a refusal.</summary>
    private Task<OnlineAsyncResult<InventoryChange>> Spend(Errand errand, Func<InventoryChange, Task<Code?>> work) => _spending.Run(errand, async () =>
    {
        InventoryChange gained = new();
        return await work(gained) is { } refusal ? OnlineAsyncResult.Failure(refusal, gained) : gained;
    });

    /// <summary>Applies one offer, marks the packs and boxes that it gives as unopened, and returns them.</summary>
    private async Task<OnlineAsyncResult<InventoryItem[]>> Exchange(Errand errand, InventoryChange gained, StoreOfferBuyRequest offer)
    {
        Logger.InfoAll(LogCategory.Store, "Offer request {0} revision {1} sent to server.", offer.OfferId, offer.Revision);
        OnlineAsyncResult<OfferTransaction> done = await errand.Send(online.Services.PlayerInventory.ApplyOffer(offer.OfferId, offer.Revision), _apply, LookAtInventory);
        if (done.Failed)
        {
            // Our data allowed the offer and the league refused it, so our data is out of date.
            Compare();
            if (PurchaseFailure.IsOutdated(done.Error))
                Background.Observe(RequestOffersAsync());
            return done.Error;
        }
        Guard.Raise(OnOffersApplied, offer.OfferId);
        gained.Add(UpdateInventory(done.Result.Items, [offer]));
        TrackingEvents.IncrementPurchases();
        if (!offer.AutoredeemToken)
            return OnlineAsyncResult.Success<InventoryItem[]>([]);
        InventoryItem[] packs = [.. done.Result.Items.Where(item => item.Quantity > (item.QuantityBefore ?? 0) && catalog.GetItemForId(item.ItemId) is { IsClaimableToken: true })];
        _unopened.UnionWith(packs.Select(static pack => pack.ItemId));
        return packs;
    }

    /// <summary>Exchanges tokens of one kind for their contents, and then the tokens in these. Refused tokens are tried again later.</summary>
    /// <param name="errand">The errand that this is a part of.</param>
    /// <param name="gained">Collects the gains.</param>
    /// <param name="tokenId">The kind of token.</param>
    /// <param name="quantity">How many to exchange.</param>
    /// <param name="game">The two teams of the game that the tokens are for, if they are for one.</param>
    /// <param name="ledHere">The offers that gave these tokens. None is applied again, or two that give each other's token would never end.</param>
    private async Task Open(Errand errand, InventoryChange gained, Guid tokenId, int quantity, IReadOnlyList<TeamId> game, ImmutableHashSet<Guid> ledHere)
    {
        int tries = 0;
        // Opening one token may also use up others of the same kind, if they are in what it gave.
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
                // The game has begun, the offer has changed, or our offers are last week's: the league has a newer one.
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

    /// <summary>Reads the inventory when an answer was lost. Null, because the inventory doesn't tell whether the offer was applied.</summary>
    private async Task<OfferTransaction?> LookAtInventory()
    {
        await RequestInventoryAsync(_leaving.Token);
        return null;
    }

    private void Track(IReadOnlyList<StoreOfferBuyRequest> offers, InventoryChange change)
    {
        if (change.NewCards.Count == 0 && change.LostCards.Count == 0)
            return;
        OfferType type = offers is [var only] && _offers.Offers.TryGetValue(only.OfferId, out StoreOffer? offer) ? offer.Type : OfferType.Undefined;
        TrackingEvents.SendCardInventorySnapshot(Self.CardCount, _inventory.Currencies.CollectionCardSlotQuantity, [.. change.NewCards.Keys],
            type == OfferType.DustingOffer ? [.. change.LostCards] : [], type == OfferType.LevelUpOffer ? [.. change.LostCards] : []);
    }
}
