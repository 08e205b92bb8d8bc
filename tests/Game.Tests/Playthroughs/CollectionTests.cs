using Zarn.Engine;
using Zarn.Engine.Input;
using Zarn.Online;
using Zarn.Shop.Cards;
using Zarn.Shop.Collection;
using Zarn.Store;
using Zarn.UI;
using Zarn.UI.Cards;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>What players do with their cards, in the real league.</summary>
public sealed class CollectionTests
{
    [Fact]
    public void A_card_is_found_by_its_name_and_looked_at()
    {
        using Playthrough play = Playthrough.Start();
        OpenCollection(play);
        CardValue wanted = Store.CardsInInventory.Value.Values.First();
        play.Press(play.Stage.Root.FindAll<IconButton>().First(static button => button.Name == "Magnify"));
        foreach (char letter in wanted.LastName)
            play.Stage.Input.TextTyped($"{letter}");
        play.Step();
        Assert.All(Shown(play), card => Assert.Contains(wanted.LastName, card.LastName, StringComparison.OrdinalIgnoreCase));
        play.Press(play.Stage.Root.Find<CardButton>()!);
        play.Reaches<CardDetail>();
        play.Sees(CardLocalizationHelper.GetPointsFrom(wanted.Ability!.Name).ToString());
        play.Run(TimeSpan.FromSeconds(1));
        play.Press("Fantasy");
        play.Run(TimeSpan.FromSeconds(1));
        play.Press(Key.Escape);
        play.Run(TimeSpan.FromSeconds(1));
        play.Press(Key.Escape);
        Assert.Equal(Math.Min(Store.CardCount, 9), Math.Min(Shown(play).Count(), 9));
    }

    private static ISecondaryStoreManager Store => OnlineSDK.Instance.Get<ISecondaryStoreManager>();

    private static IEnumerable<CardFace> Shown(Playthrough play) => play.Stage.Root.Find<PlayerStore>()!.FindAll<Card>().Select(static card => card.Face!);

    private static void OpenCollection(Playthrough play)
    {
        play.ComeIn();
        play.Until(static () => Store.CardsInInventory.Value.Count > 0, "there are no cards");
        play.Press("Collection");
        play.Run(TimeSpan.FromSeconds(1));
    }
}
