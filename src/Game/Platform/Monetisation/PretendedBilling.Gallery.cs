/*
 * Lists gallery pictures that open the real purchase question or a failure message over an empty
 * element, and one that lays out example cards in a grid, so no shop or payment is needed.
 */
using Zarn.Gallery;
using Zarn.Online.Errors;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Rewards;
using Zarn.UI.Cards;

namespace Zarn.Platform.Monetisation;

/// <summary>Pictures of a purchase with play money: the question, failures, and the cards that it brings.</summary>
internal sealed class PurchasePictures : IPictures
{
    /// <summary>
    /// With 10 in the purse, 0.01 is left and Ask offers to buy; with 1, the rest is -8.99 and it
    /// says that the money is too little.
    /// </summary>
    private const decimal Price = 9.99m;

    public IEnumerable<Picture> All =>
    [
        new("purchase-asked", Empty) { AlsoLight = true, Then = (_, _) => Background.Observe(PretendedBilling.Ask(Price, 10)) },
        new("purchase-too-dear", Empty) { Then = (_, _) => Background.Observe(PretendedBilling.Ask(Price, 1)) },
        new("purchase-unfinished", Empty) { Then = (_, _) => Fail(PlatformPrimaryStoreCode.SyncError) },
        new("purchase-of-another-profile", Empty) { Then = (_, _) => Fail(PlatformPrimaryStoreCode.BoughtByAnotherProfile) },
        new("purchase-cards", () => new Grid { Columns = 3, Gap = 24, Padding = 32, Children = [.. StoreExamples.Cards.Select(card => new Card(card.GetFace(salary: 6200)))] }),
    ];

    private static Element Empty() => new() { Place = Place.Fill() };

    private static void Fail(PlatformPrimaryStoreCode reason) => PrimaryStoreUiHelper.Tell(PurchaseFailure.Of(reason));
}
