using Material.Icons;
using Zarn.Engine;
using Zarn.Engine.Layout;
using Zarn.Localisation;
using Zarn.UI;
using Zarn.UI.Cards;

namespace Zarn.Store.Packs;

/// <summary>A pack is opened: its cards come one by one, the rarest last, and then lie side by side.</summary>
public sealed class PackOpening : Page
{
    /// <param name="services">What it needs of the rest of the game.</param>
    /// <param name="cards">What is in it.</param>
    /// <param name="pack">What it is, where that is known.</param>
    /// <param name="context">What it was opened for.</param>
    public PackOpening(PackServices services, IReadOnlyList<CardValue> cards, StoreOffer? pack = null, PackOpeningContext context = PackOpeningContext.Shop)
    {
        Children =
        [
            new ScreenBar(Texts.Pack_NewCards(cards.Sum(card => card.Quantity)), Close, MaterialIconKind.Close),
            new ScrollView
            {
                Place = Place.Fill(0, 152, 0, 200),
                Content = new Grid { Cell = new(312, 0), Gap = 32, RowGap = 40, Align = Align.Centre, Children = [.. cards.Select(card => new Card(card.GetFace()))] },
            },
        ];
    }
}
