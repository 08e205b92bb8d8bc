/*
 * Builds the pictures for the help's cards and topics from real game elements and the invented
 * athletes in HelpCards. Each call makes new elements, so the topics can keep these methods as
 * functions and call them when a picture is needed. Plain sequences go through InRow, which
 * centres them in a row. Fan, Field, Lineup and Crowd place their parts themselves.
 */
using Material.Icons;
using Zarn.UI.Cards;
using Zarn.UI.Football;
using Zarn.UI.Goods;
using Zarn.UI.Lineups;
using Zarn.UI.Pennants;

namespace Zarn.Profile.Help;

/// <summary>Makes the pictures in the help from the game's own elements.</summary>
internal static class HelpPictures
{
    private const float CardWidth = 190, Gap = 40, IconSize = 72, GoodSize = 200, MedalSize = 176, MarkWidth = 14, MarkHeight = 64, PennantHeight = 168, FieldHeight = 220, PlaceWidth = 79;

    public static Element Cards(params IEnumerable<CardFace> faces) => InRow(faces.Select(static face => new Card(face, CardWidth)));

    /// <summary>Two elements with an icon between them, to show that one becomes the other or is swapped for it.</summary>
    public static Element Change(MaterialIconKind how, Element from, Element to) => InRow([from, new Icon(how, Palette.Chalk, IconSize), to]);

    public static Element ACard(CardFace face) => new Card(face, CardWidth);

    public static Element Goods(params IEnumerable<Good> goods) => InRow(goods.Select(static good => new Art(new GoodDrawing(good), GoodSize)));

    public static Element Medals() => InRow(new[] { MedalMetal.Bronze, MedalMetal.Silver, MedalMetal.Gold }.Select(static metal => new Medal(metal, MedalSize)));

    /// <summary>
    /// One group of marks for each level from 1 to 4. The gap is twice the usual one, 80 units, so
    /// that the marks of neighbouring levels don't run together.
    /// </summary>
    public static Element Difficulties() => InRow(Enumerable.Range(1, 4).Select(static level => new HashMarks(level, level, MarkWidth, MarkHeight)), gap: 2 * Gap);

    /// <summary>
    /// The pairs are indexes for PennantOf: first the room, then the cloth.
    /// </summary>
    public static Element Pennants() => InRow(new[] { (0, 4), (1, 0), (2, 2) }.Select(static one => PennantOf(one.Item1, one.Item2)));

    /// <summary>Three cards, the best one in the middle and before the others.</summary>
    public static Element Fan()
    {
        // The side cards stand 100 units from the centre, so the left one reaches from -203 to 3
        // before it is tilted. The middle card reaches from -108 to 108 and covers about half of
        // each; it has to be the last child to be drawn over them.
        const float side = 206, middle = 216, lean = 9, apart = 100, lower = 24;
        return new Element
        {
            Place = Place.Centre(),
            Children =
            [
                new Card(HelpCards.Holloway, side) { Place = Place.Centre(side, x: -apart, y: lower), Rotation = -lean },
                new Card(HelpCards.Quintero, side) { Place = Place.Centre(side, x: apart, y: lower), Rotation = lean },
                new Card(HelpCards.Thorne, middle) { Place = Place.Centre(middle) },
            ],
        };
    }

    /// <summary>A pass on a field that reaches from side to side.</summary>
    public static Element Field()
    {
        // The place stretches from the left edge of the parent to the right one and is centred on
        // half its height, with a fixed height of 220.
        PlayField field = new(HelpCards.Team("GB"), HelpCards.Team("KC"), FieldHeight) { Place = new Place(new(0, 0.5f), new(1, 0.5f), new(0.5f), default, new(0, FieldHeight)) };
        // The pass starts at the scrimmage, 0.3, and ends at 0.68, well past the first-down mark
        // at 0.4.
        field.Show(new FieldSituation { Last = [new FieldLine(0.3f, 0.68f) { Height = 1 }], Scrimmage = 0.3f, FirstDown = 0.4f }, isNewPlay: false);
        return field;
    }

    /// <summary>A game above a line-up of five, in which one slot is still empty.</summary>
    public static Element Lineup()
    {
        // Five places of 79 units take 395 of the width of 424, which leaves 29 for the space
        // between them. A change to PlaceWidth has to keep that sum within the width.
        const float width = 424, band = 112, gap = 32;
        LineupRow row = new(PlaceWidth, withPoints: false);
        // The third card has a position but no face, which makes it the empty slot.
        row.Show(
        [
            new LineupCard { Face = HelpCards.Quintero },
            new LineupCard { Face = HelpCards.Marchetti },
            new LineupCard { Position = Texts.Position_Short_WR },
            new LineupCard { Face = HelpCards.Thorne },
            new LineupCard { Face = HelpCards.Okonkwo },
        ]);
        return new Column
        {
            Place = Place.Centre(width),
            Gap = gap,
            Children = [new Element { Height = band, Mask = Mask.Rounded(Panel.Radius), Children = [new GameBand(HelpCards.Team("KC"), HelpCards.Team("SF"), band)] }, row],
        };
    }

    /// <summary>Three pennants, the first before the others.</summary>
    public static Element Crowd()
    {
        // The large pennant is added last so that it is drawn over the small ones, which stand 116
        // units to either side and 48 lower.
        const float large = 176, small = 120, apart = 116, lower = 48;
        return new Element
        {
            Place = Place.Centre(),
            Children =
            [
                At(PennantOf(0, 4, small), -apart, lower),
                At(PennantOf(1, 0, small), apart, lower),
                At(PennantOf(2, 2, large), 0, 0),
            ],
        };

        static Element At(Element pennant, float x, float y)
        {
            // Keeps the size that the pennant has given itself and changes only where it stands.
            // The old place is read before the new one is assigned.
            pennant.Place = Place.Centre(pennant.Place.Size.X, pennant.Place.Size.Y, x, y);
            return pennant;
        }
    }

    /// <summary>
    /// Room and cloth are positions in the lists of PennantCatalog and aren't checked here. The
    /// room must have at least two pictures, as the second one is used.
    /// </summary>
    private static Pennant PennantOf(int room, int cloth, float height = PennantHeight) =>
        new(new PennantLook(PennantCatalog.Rooms[room].Pictures[1], PennantCatalog.MainTint(PennantCatalog.Cloths[cloth])), height);

    /// <summary>
    /// Spreads the sequence into the children at once, so a lazy Select from a caller runs a single
    /// time.
    /// </summary>
    private static Row InRow(IEnumerable<Element> things, float gap = Gap) => new() { Place = Place.Centre(), Gap = gap, Children = [.. things] };
}
