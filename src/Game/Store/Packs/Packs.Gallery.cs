/*
 * Supplies the gallery with still pictures and short strips of the pack screens. Stills come from
 * Overview and strips from Open; both take services and cards from Example, which builds a new
 * purse and reward queue at each call, so the pictures share no state. Hurry brings an opened pack
 * to the card where a strip's own gesture starts.
 */
using Zarn.Engine.Input;
using Zarn.Gallery;
using Zarn.Store.Cards;
using Zarn.Store.Rewards;
using Zarn.UI.Packs;

namespace Zarn.Store.Packs;

internal sealed class PackPictures : IPictures
{
    public IEnumerable<Picture> All =>
    [
        new("pack-overview", () => Overview(slots: 100)) { AlsoLight = true },
        new("pack-overview-too-many", () => Overview(slots: 5)),
        new("pack-overview-wide", () => Overview(slots: 5)) { Size = new(1440, 1920) },
        new("pack-overview-next", () => Overview(slots: 100, anotherPack: true)),
        new("pack-overview-first", () => Overview(slots: 100, context: PackOpeningContext.Ftue)),
        new("pack-overview-one", () => Overview(slots: 100, cards: 1)),
        new("pack-overview-many", () => Overview(slots: 100, cards: 40)),
    ];

    public IEnumerable<Strip> Strips =>
    [
        new("pack-opening-last-card", Open, static (hand, _) => hand.Swipe(new(540, 1000), new(540, 600))) { Before = (hand, _) => Hurry(hand, 8), Seconds = 1, HasLights = true },
        new("pack-opening-skipped", Open, static (hand, _) => hand.Press(Key.Escape)) { Before = (hand, _) => Hurry(hand, 1), Seconds = 1, HasLights = true },
    ];

    /// <summary>Opens the pack and looks at a card.</summary>
    private static void Hurry(Hand hand, int card)
    {
        hand.Press(hand.Stage.Root.Find<SealedPack>()!);
        hand.Wait(1.2f);
        // Starts at 1 because the first card needs no swipe: for card 8 it swipes seven times,
        // leaving the last of Open's eight cards to the strip.
        for (int i = 1; i < card; i++)
            hand.Swipe(new(540, 1000), new(540, 600));
        hand.Wait(2);
    }

    private static Element Open()
    {
        Element menu = new() { Place = Place.Fill() };
        (PackServices services, CardValue[] cards) = Example(slots: 100, cards: 8);
        // PackOpening repeats each card by its Quantity, and this array already has one entry per
        // copy, so 1 keeps the count at eight.
        menu.Children.Add(new PackOpening(services, [.. cards.Select(card => card with { Quantity = 1 })]));
        return menu;
    }

    private static PackOverview Overview(int slots, int cards = 10, bool anotherPack = false, PackOpeningContext context = PackOpeningContext.Shop)
    {
        (PackServices services, CardValue[] opened) = Example(slots, cards);
        if (anotherPack)
            services.Rewards.Add(new PackReward([], []));
        return new PackOverview(services, opened, context, () => { });
    }

    private static (PackServices Services, CardValue[] Cards) Example(int slots, int cards)
    {
        // The index runs 3, 2, 1, 0 and starts over, so more than four cards bring duplicates: ten
        // take 3 and 2 three times, 1 and 0 twice.
        CardValue[] opened = [.. Enumerable.Range(0, cards).Select(i => StoreExamples.Cards[3 - i % 4]).OrderBy(card => card.CardType)];
        Purse purse = new();
        purse.Give(StoreExamples.Currencies with { CollectionCardSlotQuantity = slots });
        // The purse gets one entry per Id, with the copies counted in Quantity.
        purse.Give(opened.GroupBy(card => card.Id).Select(copies => copies.First() with { Quantity = copies.Count() }));
        return (new PackServices { Store = purse, Rewards = new RewardSequencerManager(), Ways = new Signposts(), IsRosterLimited = () => true }, opened);
    }
}
