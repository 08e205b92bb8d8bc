using System.IO.Compression;
using System.Text.Json;
using System.Text.Json.Nodes;
using Zarn.Connectivity;
using Zarn.Game.Tests.Online;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Utils;
using Zarn.Platform.Monetisation;
using Zarn.SportsData;
using Zarn.Storage;
using Zarn.Store;
using Zarn.Store.Billing;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.Store.Rewards;
using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.Store;

/// <summary>Buying with play money.</summary>
public sealed class PurchaseTests
{
    [Fact]
    public void A_purchase_that_does_not_happen_leaves_nothing_behind()
    {
        using OnlinePlay play = new();
        Shopper player = new(play);
        player.ComeInRich();
        PrimaryStoreManager till = (PrimaryStoreManager)player.Till;
        Assert.Null(till.GetLastTransactionInfos());
        Assert.Equal(PlatformPrimaryStoreCode.Cancelled, Reason(player.Buy(Shopper.Diamonds, pays: false)));
        PrimaryStoreTransactionInfo cancelled = till.GetLastTransactionInfos()!;
        Assert.Equal(new PrimaryStoreTransactionInfo(cancelled.ZarnTransactionId, Shopper.Diamonds, ResultState.UserCanceled, null), cancelled);

#if DEBUG
        // Only the developers' version can make a payment fail.
        Task<OnlineAsyncResult<InventoryChange>> failing = player.Till.BuyProduct(Shopper.Diamonds);
        Button? fail = null;
        play.Until(() => (fail = play.Stage.Root.FindAll<GenericModalPopup>().Where(popup => popup.IsOpen)
            .SelectMany(popup => popup.FindAll<Button>()).FirstOrDefault(button => button.Text == Texts.Purchase_Fail)) is not null);
        fail!.Press!();
        Assert.Equal(PlatformPrimaryStoreCode.PrimaryFailure, Reason(play.Wait(failing)));
#endif

        play.Connection.Determine(ConnectivityStatus.NotConnected);
        Assert.Equal(PlatformPrimaryStoreCode.NoInternet, Reason(player.Buy(Shopper.Diamonds)));
        play.Connection.Determine(ConnectivityStatus.ConnectedAndOnline);

        Task<OnlineAsyncResult<InventoryChange>> first = player.Till.BuyProduct(Shopper.Diamonds), second = player.Till.BuyProduct("zarn.diamonds.450");
        Assert.Equal(PlatformPrimaryStoreCode.TransactionInProgress, Reason(play.Wait(second)));
        player.Answer(pays: true, first);
        Assert.True(play.Wait(first).IsSuccess);
        PrimaryStoreTransactionInfo paid = till.GetLastTransactionInfos()!;
        Assert.True(paid is { StoreTransaction.OrderId.Length: > 0, Validation: { State: ValidationState.Valid, VelmoraTransactionId.Length: > 0, Message.Length: > 0 } });
        Assert.NotEqual(cancelled.ZarnTransactionId, paid.ZarnTransactionId);
        Assert.Equal(80, player.Store.PlayerCurrencies.Value.HardQuantity);
        player.HasWhatTheLeagueSays();
    }

    [Fact]
    public void Each_way_not_to_get_something_has_a_sentence_of_its_own()
    {
        PlatformPrimaryStoreCode[] ends =
        [
            PlatformPrimaryStoreCode.Cancelled, PlatformPrimaryStoreCode.PrimaryFailure, PlatformPrimaryStoreCode.NoInternet, PlatformPrimaryStoreCode.BoughtByAnotherProfile,
            PlatformPrimaryStoreCode.TransactionInProgress, PlatformPrimaryStoreCode.SyncError, PlatformPrimaryStoreCode.NoAnswer,
        ];
        Assert.Distinct(ends.Select(static end => PurchaseFailure.Explain(PurchaseFailure.Of(end))));
    }

    [Fact]
    public void When_the_disk_is_full_the_player_is_told_to_make_room()
    {
        using OnlinePlay play = new();
        Shopper player = new(play);
        player.ComeInRich();
        play.League.Disturbances.Refuse("applyOffer", status: 507);
        OnlineAsyncResult<InventoryChange> refused = play.Wait(player.Apply(player.Offer(offer => offer.HasTag(OfferTag.LeaguePack) && offer.MainCurrencyCost > 0)));
        PrimaryStoreUiHelper.Tell(refused.Error!);
        play.Until(() => play.Stage.Root.FindAll<ErrorPopup>().Any());
        Assert.Contains(play.Stage.Root.FindAll<LocalizedText>(), text => text.TextData == Texts.StartFailed_DiskFull);
    }

    [Fact]
    public void A_purchase_that_another_profile_already_has_is_not_given_again()
    {
        using OnlinePlay play = new();
        Shopper player = new(play);
        player.ComeInRich();
        string record = "";
        play.League.Disturbances.Rewrite("recordPurchase", answer => record = answer, times: 1);
        Assert.True(player.Buy(Shopper.Diamonds).IsSuccess);

        play.Restart();
        player.ComeInRich();
        play.League.Disturbances.Rewrite("recordPurchase", _ => record, times: 1);
        Assert.Equal(PlatformPrimaryStoreCode.BoughtByAnotherProfile, Reason(player.Buy(Shopper.Diamonds)));
        play.Until(() => player.Buy(Shopper.Diamonds).IsSuccess);
        Assert.Equal(80, player.Store.PlayerCurrencies.Value.HardQuantity);
    }

    /// <summary>The last play money is spent on another device before the player confirms.</summary>
    [Fact]
    public void A_payment_that_comes_too_late_is_forgotten()
    {
        using OnlinePlay play = new();
        Shopper player = new(play);
        player.ComeIn();
        Task<OnlineAsyncResult<InventoryChange>> late = player.Till.BuyProduct(Shopper.Diamonds);
        play.Until(() => play.Stage.Root.FindAll<GenericModalPopup>().Any(popup => popup.IsOpen));
        Assert.True(play.Wait(play.Online.RegisterAsyncRequest(play.Online.Services.PrimaryStore.RecordPurchase(Shopper.Diamonds, "another device", ""))).IsSuccess);
        player.Answer(pays: true, late);
        Assert.Equal(PlatformPrimaryStoreCode.NotPaid, Reason(play.Wait(late)));

        play.Wait(play.League.FillPurse(play.Online.ProfileId));
        play.Until(() => player.Buy(Shopper.Diamonds).IsSuccess);
        Assert.Equal(80, player.Store.PlayerCurrencies.Value.HardQuantity);
        player.HasWhatTheLeagueSays();
    }

    /// <summary>The payment succeeds, but a later step fails for a while. The goods then come by themselves, and only once.</summary>
    [Theory]
    [InlineData("recordPurchase")]
    [InlineData("requestStoreSyncFromTransaction")]
    [InlineData("applyOffer")]
    public void A_paid_purchase_arrives_as_soon_as_the_league_allows_it(string broken)
    {
        using OnlinePlay play = new();
        Shopper player = new(play);
        player.ComeInRich();
        play.League.Disturbances.Refuse(broken);
        OnlineAsyncResult<InventoryChange> bought = player.Buy(Shopper.Diamonds);
        Assert.NotNull(bought.End);
        Assert.Equal(0, player.Store.PlayerCurrencies.Value.HardQuantity);

        play.League.Disturbances.Calm();
        play.Until(() => player.Store.PlayerCurrencies.Value.HardQuantity == 80);
        play.Until(() => player.Buy(Shopper.Diamonds).IsSuccess);
        Assert.Equal(160, player.Store.PlayerCurrencies.Value.HardQuantity);
        player.HasWhatTheLeagueSays();
    }

    /// <summary>
    /// The platform reports the payment long after the game has given it up. Until then the player can buy other things, and the chosen game
    /// is remembered.
    /// </summary>
    [Fact]
    public void A_payment_that_is_told_late_is_delivered_all_the_same()
    {
        using OnlinePlay play = new();
        Shopper player = new(play);
        player.ComeInRich();
        StoreManagers managers = play.Universe.Store;
        SilentPlatform platform = null!;
        PersistentStorageManager files = new(new StorageSettings { PassPhrase = "a", Salt = "salt1234" });
        PrimaryStoreManager till = new(play.Online, play.Universe.Basics.Errands, managers.Inventory, new MonetisationCore(
            () => new TavrishConfig { DeviceId = "late" }, answers => new PretendedBilling(play.Online, files, platform = new SilentPlatform(answers))), play.Universe.Basics.Switches, play.Universe.Basics.Notices);
        till.Init();
        play.Wait(till.StartGameplay());

        TeamId[] game = [.. player.Store.Offers.Value.Values.Last(static offer => offer.HasTag(OfferTag.EventBundle) && offer.Teams.Count == 2 && offer.IsAvailable()).Teams];
        Task<OnlineAsyncResult<InventoryChange>> bought = till.BuyProduct(Shopper.Box, game);
        player.Answer(pays: true, bought);
        play.Until(() => platform.IsAsked);
        Assert.Equal(PlatformPrimaryStoreCode.TransactionInProgress, Reason(play.Wait(till.BuyProduct(Shopper.Diamonds))));
        play.Pass(TimeSpan.FromMinutes(11));
        Assert.Equal(PlatformPrimaryStoreCode.NoAnswer, Reason(play.Wait(bought)));
        play.Until(() => !till.HasInProgressTransaction);
        Assert.Equal(0, player.Store.CardCount);

        platform.Speak();
        play.Until(() => player.Store.CardCount == Shopper.CardsInBox);
        Assert.All(player.Store.CardsInInventory.Value.Values, card => Assert.Contains(card.Team, game));
        player.HasWhatTheLeagueSays();
        till.Shutdown();
    }

    [Theory]
    [InlineData(0.05)]
    [InlineData(3)]
    public void However_slow_the_platform_is_what_is_paid_for_comes_once(double seconds)
    {
        using OnlinePlay play = new();
        Shopper player = new(play);
        player.ComeInRich();
        PersistentStorageManager files = new(new StorageSettings { PassPhrase = "a", Salt = "salt1234" });
        PrimaryStoreManager till = new(play.Online, play.Universe.Basics.Errands, play.Universe.Store.Inventory, new MonetisationCore(
            () => new TavrishConfig { DeviceId = "slow" }, answers => new PretendedBilling(play.Online, files, new SlowPlatform(answers, TimeSpan.FromSeconds(seconds)))), play.Universe.Basics.Switches, play.Universe.Basics.Notices);
        till.Init();
        play.Wait(till.StartGameplay());
        Task<OnlineAsyncResult<InventoryChange>> buying = till.BuyProduct(Shopper.Diamonds);
        player.Answer(pays: true, buying);
        OnlineAsyncResult<InventoryChange> bought = play.Wait(buying);
        if (bought.End is { } end)
            bought = play.Wait(end);
        Assert.True(bought.IsSuccess, $"{bought.Error}");
        play.Until(() => !till.HasInProgressTransaction);
        Assert.Equal(80, player.Store.PlayerCurrencies.Value.HardQuantity);
        player.HasWhatTheLeagueSays();
        till.Shutdown();
    }

    /// <summary>The player's folder has receipts in the format of earlier versions.</summary>
    [Fact]
    public void Purchases_that_an_earlier_version_left_unfinished_are_finished()
    {
        using OnlinePlay play = new();
        Shopper player = new(play);
        Guid device = Guid.NewGuid();
        player.ComeIn(device);
        string file = $"purchases/{play.Online.ProfileId}-receipts.json";
        PersistentStorageManager files = new(new StorageSettings { PassPhrase = "a", Salt = "salt1234" });
        Assert.True(files.SaveJsonToFile(file, new
        {
            Unfinished = new[] { new { ProductId = Shopper.Diamonds, OrderId = "old order", PurchaseToken = "old token", PurchaseTime = play.Clock.GetUtcNow().UtcDateTime, Price = 0.99m } },
            Owned = Array.Empty<string>(),
        }));
        play.Restart();
        player.ComeIn(device);
        play.Until(() => player.Store.PlayerCurrencies.Value.HardQuantity == 80);
        Assert.True(((PrimaryStoreManager)player.Till).GetLastTransactionInfos() is { ProductId: Shopper.Diamonds, StoreTransaction.OrderId: "old order", Validation.State: ValidationState.Valid });
        play.Wait(play.League.FillPurse(play.Online.ProfileId));
        // A second purchase succeeds only when all old ones are finished.
        play.Until(() => player.Buy(Shopper.Diamonds).IsSuccess);
        player.HasWhatTheLeagueSays();
    }

    /// <summary>The league has granted the product, but its notice is lost.</summary>
    [Fact]
    public void A_purchase_whose_notice_gets_lost_is_asked_for_again()
    {
        using OnlinePlay play = new();
        Shopper player = new(play);
        play.League.Disturbances.Rewrite("playerNotification/poll", static answer => answer.Replace("InventorySyncUpdate", "Lost", StringComparison.Ordinal));
        player.ComeInRich();
        Task<OnlineAsyncResult<InventoryChange>> bought = player.Till.BuyProduct(Shopper.Diamonds);
        player.Answer(pays: true, bought);
        play.Until(() => play.Log.Entries.Any(static entry => entry.Message.StartsWith("No word about", StringComparison.Ordinal)));
        play.League.Disturbances.Calm();
        // The purchase goes on after the player has stopped waiting.
        Assert.True(play.Wait(play.Wait(bought).End!).IsSuccess);
        Assert.Equal(80, player.Store.PlayerCurrencies.Value.HardQuantity);
        player.HasWhatTheLeagueSays();
    }

    /// <summary>Such a notice comes when another device asks for a purchase that belongs to someone else.</summary>
    [Fact]
    public void A_notice_about_another_purchase_ends_none()
    {
        using OnlinePlay play = new();
        Shopper player = new(play);
        bool isStray = false;
        play.League.Disturbances.Rewrite("playerNotification/poll", answer =>
        {
            if (isStray || !answer.Contains("InventorySyncUpdate", StringComparison.Ordinal))
                return answer;
            isStray = true;
            return answer.Replace("InventorySyncUpdate", "InventorySyncError", StringComparison.Ordinal)
                .Replace("""\"Errors\":[]""", """\"Errors\":[{\"Code\":5008}]""", StringComparison.Ordinal);
        });
        player.ComeInRich();
        Assert.True(player.Buy(Shopper.Diamonds).IsSuccess);
        Assert.True(isStray);
        Assert.Contains(play.Log.Entries, static entry => entry.Message.StartsWith("Got an error from sync", StringComparison.Ordinal));
        Assert.Equal(80, player.Store.PlayerCurrencies.Value.HardQuantity);
        player.HasWhatTheLeagueSays();
    }

    /// <summary>The device that made the payment was switched off before it could exchange the token.</summary>
    [Fact]
    public void A_purchase_paid_on_another_device_arrives_at_the_next_start()
    {
        using OnlinePlay play = new();
        Shopper player = new(play);
        Guid device = Guid.NewGuid();
        player.ComeIn(device);
        Guid product = player.Till.GetProducts().First(static product => product.PrimaryStorePack.Is(Shopper.Diamonds)).TokenId;
        play.Wait(play.League.Give(play.Online.ProfileId, [product]));
        play.Restart();
        player.ComeIn(device);
        play.Until(() => player.Store.PlayerCurrencies.Value.HardQuantity == 80);
        player.HasWhatTheLeagueSays();
    }

    [Fact]
    public void A_box_brings_the_packs_of_the_game_that_it_was_bought_for()
    {
        using OnlinePlay play = new();
        Shopper player = new(play);
        player.ComeInRich();
        StoreOffer[] boxes = [.. player.Store.Offers.Value.Values.Where(offer => offer.HasTag(OfferTag.EventBundle) && offer.Teams.Count == 2 && offer.IsAvailable())];
        TeamId[] game = [.. boxes.Last().Teams];
        OnlineAsyncResult<InventoryChange> opened = player.Buy(Shopper.Box, game: game);
        Assert.All(opened.Result!.NewCards.Values, card => Assert.Contains(card.Team, game));
        Assert.Equal(Shopper.CardsInBox, opened.Result!.NewCards.Values.Sum(card => card.Quantity));
        player.HasWhatTheLeagueSays();
        Assert.DoesNotContain(play.Log.Entries, entry => entry.Level >= LogLevel.Warning);
    }

    /// <summary>The player has paid, but the game has begun before the box is delivered.</summary>
    [Fact]
    public void A_box_for_a_game_that_has_begun_brings_the_packs_of_another()
    {
        using OnlinePlay play = new();
        Shopper player = new(play);
        player.ComeInRich();
        StoreOffer[] old = [.. player.Store.Offers.Value.Values.Where(offer => offer.HasTag(OfferTag.EventBundle))];
        play.League.Disturbances.Refuse("requestStoreSync");
        Assert.True(player.Buy(Shopper.Box, game: [.. old.MinBy(offer => offer.ApplicableEndDate)!.Teams]).Failed);

        play.Wait(play.League.Jump(play.League.Now.AddDays(15)));
        play.League.Disturbances.Calm();
        play.Until(() => player.Store.CardCount == Shopper.CardsInBox);
        player.HasWhatTheLeagueSays();
        Assert.DoesNotContain(player.Store.Offers.Value.Keys, old.Select(offer => offer.Id).Contains);
    }

    /// <summary>The offer has ended before the payment was delivered. The player keeps the token until there is an offer for it again.</summary>
    [Fact]
    public void A_purchase_whose_offer_is_missing_is_kept_until_the_offer_is_back()
    {
        using OnlinePlay play = new();
        Shopper player = new(play);
        player.ComeInRich();
        Guid product = player.Till.GetProducts().First(static product => product.PrimaryStorePack.Is(Shopper.Diamonds)).TokenId;
        play.League.Disturbances.Refuse("requestStoreSync");
        OnlineAsyncResult<InventoryChange> bought = player.Buy(Shopper.Diamonds);
        play.League.Disturbances.Rewrite("/offers/all", all => Without(all, product));
        play.Wait(player.Store.RequestOffersAsync());
        Assert.Null(player.Till.GetProducts().First(static product => product.PrimaryStorePack.Is(Shopper.Diamonds)).Offer);
        play.League.Disturbances.Calm();
        play.League.Disturbances.Rewrite("/offers/all", all => Without(all, product));
        Assert.Equal(PlatformPrimaryStoreCode.ProductNoOfferLinked, Reason(play.Wait(bought.End!)));
        int tries = Tries();
        play.Pass(TimeSpan.FromMinutes(2));
        play.Until(() => !((PrimaryStoreManager)player.Till).HasInProgressTransaction);
        Assert.Equal((tries, 0), (Tries(), player.Store.PlayerCurrencies.Value.HardQuantity));

        play.League.Disturbances.Calm();
        play.Wait(player.Store.RequestOffersAsync());
        play.Pass(TimeSpan.FromMinutes(1));
        play.Until(() => player.Store.PlayerCurrencies.Value.HardQuantity == 80);
        player.HasWhatTheLeagueSays();

        int Tries() => play.Log.Entries.Count(static entry => entry.Message.StartsWith("What was paid for isn't there yet", StringComparison.Ordinal));
    }

    /// <summary>The compressed offers, without those for one item.</summary>
    private static string Without(string answer, Guid item)
    {
        const string key = "compressedOffers";
        JsonNode packed = JsonNode.Parse(answer)!;
        JsonObject all = CompressionHelper.DecompressCatalog<JsonObject>((string)packed[key]!).GetAwaiter().GetResult()!;
        JsonArray offers = all.Single().Value!.AsArray();
        offers.RemoveAll(offer => offer!.ToJsonString().Contains($"{item}", StringComparison.OrdinalIgnoreCase));
        using MemoryStream bytes = new();
        using (GZipStream zip = new(bytes, CompressionLevel.Fastest, leaveOpen: true))
            JsonSerializer.Serialize(zip, all);
        packed[key] = Convert.ToBase64String(bytes.ToArray());
        return packed.ToJsonString();
    }

    private static PlatformPrimaryStoreCode Reason(OnlineAsyncResult<InventoryChange> purchase) => (PlatformPrimaryStoreCode)purchase.Error!.PlatformSpecificCode;
}
