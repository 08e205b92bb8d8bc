namespace Zarn.UI.Pennants;

/// <summary>A group of pictures, named after a room at home. The first picture stands for the group.</summary>
public sealed record PennantRoom(TextData Name, params IReadOnlyList<string> Pictures);

/// <summary>The choices for a pennant: pictures of things at home, and cloth in eight colours with four tints each.</summary>
public static class PennantCatalog
{
    /// <summary>The picture of a new club, and of a club whose picture this version doesn't know.</summary>
    public const string UsualPicture = "sofa";

    /// <summary>All pictures by room, with the names that the league stores.</summary>
    public static IReadOnlyList<PennantRoom> Rooms { get; } =
    [
        new(Texts.Club_Emblem_Couch, "sofa", "lava-lamp", "headphones", "boombox", "sunglasses", "hat-fedora", "alarm", "umbrella"),
        new(Texts.Club_Emblem_Kitchen, "pizza", "pretzel", "hamburger", "noodles", "cupcake", "chili-hot", "coffee", "popcorn"),
        new(Texts.Club_Emblem_Pets, "cat", "dog-side", "rabbit-variant", "tortoise", "duck", "horse-variant", "penguin", "shark"),
        new(Texts.Club_Emblem_Toys, "robot", "dice-5", "puzzle", "chess-knight", "teddy-bear", "ghost", "pirate", "rocket-launch"),
        new(Texts.Club_Emblem_Garage, "saw-blade", "anvil", "hammer-wrench", "tractor", "bicycle", "fire-hydrant", "trumpet", "caravan"),
        new(Texts.Club_Emblem_Garden, "cactus", "clover", "flower-tulip", "mushroom", "campfire", "snail", "leaf-maple", "halloween"),
    ];

    /// <summary>All colours, each from its deepest tint to its palest.</summary>
    public static IReadOnlyList<IReadOnlyList<Color>> Cloths { get; } =
    [
        Tints(0xF24E6F, 0xFF7F89, 0xFFADAB, 0xC89A9B),
        Tints(0xCB9B02, 0xE4B826, 0xD3BE5E, 0xB9A878),
        Tints(0x99AE06, 0xACCB4E, 0xBFDF8B, 0xA3B084),
        Tints(0x2BAE46, 0x6CC45F, 0x97DC9A, 0x8EB298),
        Tints(0x0DA8A3, 0x01C5C5, 0x66DBDF, 0x7FB3B2),
        Tints(0x0090E8, 0x5AABFB, 0x93C3FF, 0x8EABCA),
        Tints(0x9C72FE, 0xB995FF, 0xD2B6FF, 0xABA1C6),
        Tints(0xDF55B4, 0xF081C1, 0xFAAACF, 0xC29AAF),
    ];

    /// <summary>The tint that represents a colour.</summary>
    public static Color MainTint(IReadOnlyList<Color> cloth) => cloth[1];

    /// <summary>Whether clubs may choose this picture.</summary>
    public static bool Has(string picture) => Rooms.Any(room => room.Pictures.Contains(picture));

    private static Color[] Tints(params ReadOnlySpan<uint> tints)
    {
        Color[] colors = new Color[tints.Length];
        for (int i = 0; i < colors.Length; i++)
            colors[i] = Color.Rgb(tints[i]);
        return colors;
    }
}
