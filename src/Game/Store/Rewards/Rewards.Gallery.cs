/*
 * Supplies sample reward scenes for the gallery: pictures in All and timed strips in Strips. Most
 * of them start from the plain Menu and lay a CurrencyObtainedScreen over it through Open; Gain
 * does the same and then steps the stage forward. Winner instead queues its rewards in a
 * RewardSequencerManager and leaves showing them to a RewardSequencer. Open and Winner fill a new
 * Purse on each call, so balances don't carry over between scenes.
 */
using Zarn.Core.Json;
using Zarn.Gallery;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.Store.Packs;

namespace Zarn.Store.Rewards;

internal sealed class RewardPictures : IPictures
{
    /// <summary>
    /// The first picture stacks six RewardTiles with the first one, two and so on up to six prizes,
    /// so a seventh prize would appear only if the range grew too. The currency pictures come from
    /// the enum: HardCurrency gives the name reward-hardcurrency, and a new member gets its picture
    /// without a change here.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        new("reward-tiles", () => new Column { Place = Place.Top(40), Gap = 40, Children = [.. Enumerable.Range(1, 6).Select(count => new RewardTiles(Prizes.Take(count).ToArray()))] }) { AlsoLight = true },
        .. Enum.GetValues<CurrencyType>().Select(currency => new Picture($"reward-{currency}".ToLowerInvariant(), Menu) { Then = (stage, _) => Gain(stage, currency, 440) }),
        new("wide-coins", Menu) { Size = Picture.WideWindow, Then = static (stage, _) => Gain(stage, CurrencyType.MainCurrency, 12000) },
        new("reward-coins-wide", Menu) { Size = new(1440, 1920), AlsoLight = true, Then = static (stage, _) => Gain(stage, CurrencyType.MainCurrency, 12000) },
    ];

    /// <summary>
    /// Pressing needs a CurrencyObtainedScreen on the stage, as the result of Find is used without
    /// a null check. So reward-pressed-away opens one in Before, and reward-after-reward waits 0.3
    /// seconds for the sequencer's.
    /// </summary>
    public IEnumerable<Strip> Strips =>
    [
        new("reward-flies-in", Menu, static (_, _) => Open(CurrencyType.MainCurrency, 440)) { Seconds = 3.4f, HasLights = true },
        new("reward-after-reward", Winner, static (hand, _) => hand.Press(hand.Stage.Root.Find<CurrencyObtainedScreen>()!)) { Before = static (hand, _) => hand.Wait(0.3f), Seconds = 0.5f, HasLights = true },
        new("reward-pressed-away", Menu, static (hand, _) => hand.Press(hand.Stage.Root.Find<CurrencyObtainedScreen>()!)) { Before = static (_, _) => Open(CurrencyType.HardCurrency, 15) },
    ];

    private static IEnumerable<Prize> Prizes =>
    [
        new PackPrize(Pack("LeaguePack", "Gold"), 2),
        new CurrencyPrize(CurrencyType.MainCurrency, 13050),
        new CurrencyPrize(CurrencyType.HardCurrency, 275),
        new CurrencyPrize(CurrencyType.AdrenalineCurrency, 10),
        new CardPrize(CardRarity.Legendary, 1),
        new PackPrize(Pack("GB"), 1),
    ];

    /// <summary>
    /// The tags are put into a small JSON text and parsed as an offer: "LeaguePack" and "Gold" give
    /// "Tags":["LeaguePack","Gold"]. The lookup passed beside it answers null for whatever it is
    /// asked.
    /// </summary>
    private static StoreOffer Pack(params string[] tags) =>
        new(JsonHelper.ParseJson<Offer>($$"""{"Type":"CardPack","Tags":{{JsonHelper.ToJson(tags)}}}""")!, _ => null);

    /// <summary>The rewards of a player who has gained coins, diamonds and a pack.</summary>
    private static Element Winner()
    {
        Purse purse = new();
        purse.Give(StoreExamples.Currencies);
        RewardSequencerManager rewards = new();
        // Two rewards are queued, so that pressing the first away in reward-after-reward leaves
        // another to show.
        rewards.Add(new CurrencyReward(CurrencyType.MainCurrency, 440));
        rewards.Add(new CurrencyReward(CurrencyType.HardCurrency, 15));
        Element menu = Menu();
        menu.Add(new RewardSequencer(new PackServices { Store = purse, Rewards = rewards, Ways = new Signposts(), IsRosterLimited = () => false }));
        return menu;
    }

    private static Element Menu() => new() { Place = Place.Fill(), Children = [new ScreenBar(Localisation.Texts.Menu_Events, static () => { })] };

    /// <summary>
    /// Twenty steps of 0.02 seconds take the screen 0.4 seconds into its animation.
    /// </summary>
    private static void Gain(Stage stage, CurrencyType currency, int quantity)
    {
        Open(currency, quantity);
        // The pictures show the middle of the animation.
        for (int i = 0; i < 20; i++)
            stage.Step(TimeSpan.FromSeconds(0.02));
    }

    private static void Open(CurrencyType currency, int quantity)
    {
        Purse purse = new();
        purse.Give(StoreExamples.Currencies);
        Pages.Open(new CurrencyObtainedScreen(purse, new CurrencyReward(currency, quantity)));
    }
}
