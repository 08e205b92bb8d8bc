using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Cards;

namespace Zarn.Shop.Collection;

/// <summary>A card in the collection, which opens its screen.</summary>
internal sealed class OwnedCard : Element
{
    private readonly CardButton _card;
    private CardValue? _shown;

    /// <param name="pressed">Called with the card that was pressed.</param>
    public OwnedCard(Action<CardValue> pressed)
    {
        _card = new CardButton(new Card { Place = Place.Top() }) { Press = () => pressed(_shown!) };
        Children = [_card];
    }

    public void Show(CardValue card) => Show(card, card.GetFace());

    /// <summary>Shows the card with a given face, and a text with its expected points below it.</summary>
    public void Show(CardValue card, CardFace face, TextData points = default)
    {
        _shown = card;
        _card.Subject = card.Id;
        (_card.Card.Face, _card.Card.Points) = (face, points);
    }
}
