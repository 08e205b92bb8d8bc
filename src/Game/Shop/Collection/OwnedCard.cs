using Zarn.Store;
using Zarn.Store.Cards;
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

    public void Show(CardValue card) => Show(card, card.GetFace());

    /// <summary>Shows it as it plays somewhere, with what is expected of it below.</summary>
    public void Show(CardValue card, CardFace face, TextData points = default)
    {
        _shown = card;
        _card.Subject = card.Id;
        (_card.Card.Face, _card.Card.Points) = (face, points);
    }
}
