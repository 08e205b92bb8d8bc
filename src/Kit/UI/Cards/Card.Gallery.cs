/*
 * Builds sample screens of cards for the gallery: still pictures, and strips in which a simulated
 * hand or a direct call sets a card in motion. Each entry pairs a name with a delegate that builds
 * a fresh element tree, so no cards are shared between entries. The grids of single cards go
 * through Lines, which places them, while strips start from One, whose fixed position their
 * pointer coordinates rely on.
 */
using System.Globalization;
using System.Numerics;
using Zarn.Engine.Input;
using Zarn.Gallery;

namespace Zarn.UI.Cards;

internal sealed class CardPictures : IPictures
{
    private const float Margin = 40, Gap = 32;

    /// <summary>
    /// The sizes follow from the layout: three columns of 312 with two gaps of 32 and two margins
    /// of 40 make 1080. Changing Margin, Gap or a card width means checking them again.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        .. CardExamples.All.Select(face => new Picture($"card-{face.Kind}", () => BothSides(face)) { Size = new(1320, 920) }),
        new("card-medium", () => Row(CardExamples.All, 312, 3)) { Size = new(1080, 1120), AlsoLight = true },
        new("card-small", AllStates) { Size = new(1080, 1700), AlsoLight = true },
        new("card-road", () => Row(CardExamples.All.Select(face => face with { Kit = face.Kit with { OnTheRoad = true } }), 312, 3)) { Size = new(1080, 1120) },
        new("card-rows", () => InRows(8)),
        new("card-rows-wide", () => InRows(18)) { Size = new(1440, 1920) },
        new("card-photos", CardPhotos.Show) { Size = new(1080, 1980) },
        new("card-names", () => Row(UnusualNames, 312, 3)) { Size = new(1080, 1120) },
    ];

    public IEnumerable<Strip> Strips =>
    [
        new("card-turns", () => One(CardExamples.Thorne, 420), (_, card) => card.Find<Card>()!.Turn()) { Size = new(540, 700) },
        new("card-turns-back", () => One(CardExamples.Quintero, 420), (hand, card) =>
        {
            card.Find<Card>()!.Turn();
            // Keeps the two turns apart; without it the second would directly follow the first.
            hand.Wait(0.16f);
            card.Find<Card>()!.Turn();
        }) { Size = new(540, 700) },
        new("card-pointed-at", () => One(CardExamples.Okonkwo, 312), (hand, _) => hand.Point(new(200, 300))) { Size = new(400, 540), Seconds = 0.6f },
        new("card-leans", () => One(CardExamples.Okonkwo, 420), (hand, _) => hand.Point(new(420, 560))) { Size = new(540, 700) },
        new("card-pressed", () => One(CardExamples.Okonkwo, 312), (hand, card) => hand.Press(card)) { Size = new(400, 540) },
        new("card-dragged", Loose, (hand, _) => hand.Drag(new(200, 250), new(320, 250))) { Size = new(560, 540), Seconds = 0.3f },
    ];

    /// <summary>
    /// The index wraps round, so the examples repeat when there are more cards than faces.
    /// </summary>
    private static CardRows<CardButton> InRows(int cards) => new(static () => new(new Card()), static (button, index) => button.Card.Face = CardExamples.All[index % CardExamples.All.Count])
    {
        Place = Place.Fill(),
        TopPadding = Margin,
        Cards = cards,
    };

    private static Element Loose()
    {
        Element place = One(CardExamples.Okonkwo, 312);
        CardButton card = place.Find<CardButton>(withHidden: true)!;
        // The draggable works with offsets from this starting point: at offset (120, 0) the card
        // moves from (40, 40) to (160, 40).
        Vector2 rest = card.Position;
        card.Add(new Draggable(() => card.Position - rest, at => card.Position = rest + at) { Way = static _ => 1080, GoesOn = _ => { } });
        return place;
    }

    /// <summary>
    /// A card 420 wide spans 40 to 460 across, so pointing at (420, 560) in Strips lands near its
    /// lower right corner.
    /// </summary>
    private static Element One(CardFace face, float width) => new()
    {
        Place = Place.Fill(),
        Children = [new CardButton(new Card(face, width)) { Position = new(Margin, Margin), Press = static () => { } }],
    };

    private static IEnumerable<CardFace> UnusualNames =>
    [
        CardExamples.Quintero with { LastName = "Featherstonehaugh" },
        CardExamples.Thorne with { LastName = "Łukaszewicz", Number = "0" },
        CardExamples.Okonkwo with { LastName = "O'Brien-St. John Jr.", Number = "99" },
        CardExamples.Holloway with { LastName = "Иванов" },
        CardExamples.Marchetti with { LastName = "Li", Number = "" },
    ];

    /// <summary>
    /// The turned card starts at 680 and ends at 1280, which leaves the same margin of 40 in a
    /// picture 1320 wide.
    /// </summary>
    private static Element BothSides(CardFace face) => new()
    {
        Place = Place.Fill(),
        Children =
        [
            new Card(face, 600) { Position = new(Margin, Margin) },
            new Card(face, 600) { Position = new(2 * Margin + 600, Margin), IsTurned = true },
        ],
    };

    private static Element Row(IEnumerable<CardFace> faces, float width, int columns) =>
        Lines(faces.Select(face => new Card(face, width)), width, columns);

    /// <summary>
    /// Makes five cards per face for five columns, so each line shows one face and each column one
    /// state. Adding a state means raising the column count too.
    /// </summary>
    private static Element AllStates() => Lines(
        CardExamples.All.SelectMany(face => new[]
        {
            new Card(face, 168),
            new Card(face, 168) { IsSelected = true },
            new Card(face, 168) { IsInUse = face.Kind < CardKind.Common + 2, Mark = face.Kind switch { CardKind.Legendary => CardMark.Modifier, CardKind.Unique => CardMark.RedZone, CardKind.FreeAgent => CardMark.Undo, _ => null } },
            new Card(face with { Locked = face.Kind != CardKind.FreeAgent }, 168) { IsAvailable = false },
            new Card(face, 168) { IsLive = true, Points = TextData.Literal(24.6.ToString(CultureInfo.InvariantCulture)) },
        }), 168, 5);

    /// <summary>
    /// The width must be that of the cards, since it is not read from them, and columns must be
    /// above 0.
    /// </summary>
    internal static Element Lines(IEnumerable<Card> cards, float width, int columns)
    {
        Element lines = new() { Place = Place.Fill() };
        foreach ((int index, Card card) in cards.Index())
        {
            card.Position = new Vector2(Margin) + new Vector2(index % columns, index / columns) * new Vector2(width + Gap, width * 1.4f + 2 * Gap);
            lines.Children.Add(card);
        }
        return lines;
    }
}
