using Zarn.Engine.Motion;
using Zarn.UI.Cards;
using Zarn.UI.Overlays;

namespace Zarn.UI.Lineups;

/// <summary>The cards of a saved line-up, which stand up one after the other at the right end of its toast.</summary>
public sealed class SavedLineupScene : ToastScene
{
    private const float CardWidth = 100, Gap = 6, Side = 28, Above = 14, TextDistance = 28;
    private const int MostSideBySide = 5;

    private static readonly TimeSpan _first = TimeSpan.FromMilliseconds(120), _next = TimeSpan.FromMilliseconds(60);

    private readonly Card[] _cards;
    private readonly float _width;

    /// <summary>More than five cards overlap.</summary>
    public SavedLineupScene(IReadOnlyList<CardFace> faces)
    {
        int places = Math.Min(faces.Count, MostSideBySide);
        _width = places * (CardWidth + Gap) - Gap;
        float step = (_width - CardWidth) / Math.Max(1, faces.Count - 1);
        _cards = [.. faces.Select(face => new Card(face, CardWidth) { Active = false })];
        foreach ((int index, Card card) in _cards.Index())
            card.Position = new(index * step, 0);
        // Cut off at the foot of the toast, from where the cards rise, and wide enough for what sticks out of a card.
        Place = Place.Fill(0, -2 * Above, 0, 0);
        Mask = Mask.Rectangle;
        Children = [new Element { Place = Place.AtRight(Side, Above, _width, Card.HeightOf(CardWidth)), Children = [.. _cards] }];
    }

    public override (float Left, float Right) Room => (0, _cards.Length == 0 ? 0 : TextDistance + _width + Side);

    protected override void OnStarted()
    {
        base.OnStarted();
        foreach ((int index, Card card) in _cards.Index())
            After(_first + index * _next, () => Rise(card));
    }

    private void Rise(Card card)
    {
        card.Active = true;
        card.MoveTo(card.Position, Motions.Panel).From(card.Position with { Y = Height });
        card.LightUp();
    }
}
