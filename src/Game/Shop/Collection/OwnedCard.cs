using Zarn.Engine;
using Zarn.Store;
using Zarn.UI.Cards;

namespace Zarn.Shop.Collection;

/// <summary>A card in the collection, which opens its screen.</summary>
internal sealed class OwnedCard : Element
{
    private readonly CardButton _card;
    private CardValue? _shown;

    /// <param name="pressed">Told which card was pressed.</param>
    public OwnedCard(Action<CardValue> pressed)
    {
        _card = new CardButton(new Card { Place = Place.Top() }) { Press = () => pressed(_shown!) };
        Children = [_card];
    }

    public void Show(CardValue card)
    {
        _shown = card;
        _card.Card.Face = card.GetFace();
    }
}
