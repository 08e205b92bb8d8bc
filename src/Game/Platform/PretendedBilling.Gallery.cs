/*
 * Supplies gallery pictures of the purchase popups and of a grid of cards. The popups come from
 * the game's own code, PretendedBilling.Ask and PrimaryStoreUiHelper.Tell, opened over an empty
 * element, and no payment is recorded.
 */
using Zarn.Gallery;
using Zarn.Online.Errors;
using Zarn.Store;
using Zarn.Store.Billing;
using Zarn.Store.Cards;
using Zarn.Store.Rewards;
using Zarn.UI.Cards;

namespace Zarn.Platform;

/// <summary>A purchase with play money: the question, bad ends, and cards that came of it.</summary>
internal sealed class PurchasePictures : IPictures
{
    private static readonly TextData _price = NumberLocalizationHelper.FormatCurrency(9.99, 2);
    /// <summary>
    /// The price stands here as text and as a number: Ask shows the text but reckons with the
    /// number, so both must agree.
    /// </summary>
    private static readonly Product _box = new("box", IsDurable: false, "Box of 12", "", _price, _price, "USD", 9.99);

    /// <summary>
    /// The purse decides which popup Ask opens: 10 leaves 0.01 and brings the question, 1 leaves
    /// -8.99 and brings the refusal.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        new("purchase-asked", Empty) { AlsoLight = true, Then = (_, _) => Background.Observe(PretendedBilling.Ask(_box, 10)) },
        new("purchase-too-dear", Empty) { Then = (_, _) => Background.Observe(PretendedBilling.Ask(_box, 1)) },
        new("purchase-unfinished", Empty) { Then = (_, _) => Fail(PlatformPrimaryStoreCode.SyncError) },
        new("purchase-of-another-profile", Empty) { Then = (_, _) => Fail(PlatformPrimaryStoreCode.BoughtByAnotherProfile) },
        new("purchase-cards", () => new Grid { Columns = 3, Gap = 24, Padding = 32, Children = [.. StoreExamples.Cards.Select(card => new Card(card.GetFace(salary: 6200)))] }),
    ];

    private static Element Empty() => new() { Place = Place.Fill() };

    private static void Fail(PlatformPrimaryStoreCode reason) => PrimaryStoreUiHelper.Tell(PurchaseFailure.Of(reason));
}
