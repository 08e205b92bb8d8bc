using Zarn.UI.Football;

namespace Zarn.UI.Packs;

/// <summary>The wrapping of a pack: its colour in the light, its ordinary colour, that in the shade, and the colour of texts on it.</summary>
public sealed record Foil(Color Light, Color Base, Color Dark, Color Writing)
{
    /// <summary>Classic packs.</summary>
    public static Foil Bronze { get; } = new(Color.Rgb(0xFFD9BD), Color.Rgb(0xC9773F), Color.Rgb(0x6E3512), Palette.Ink);

    /// <summary>Classic Plus packs.</summary>
    public static Foil Silver { get; } = new(Color.White, Color.Rgb(0xA9B8D0), Color.Rgb(0x4A5873), Palette.Ink);

    /// <summary>Dynasty packs.</summary>
    public static Foil Gold { get; } = new(Color.Rgb(0xFFF3C4), Color.Rgb(0xF2B62E), Color.Rgb(0x8A5606), Palette.Ink);

    /// <summary>The starter pack, which every new player gets.</summary>
    public static Foil Starter { get; } = new(Color.Rgb(0xC9F7DB), Color.Rgb(0x2E9A65), Color.Rgb(0x0D4630), Palette.Chalk);

    /// <summary>The reward for a new level.</summary>
    public static Foil LevelUp { get; } = new(Color.White, Color.Rgb(0xFFE3A0), Color.Rgb(0x8F6F27), Palette.Ink);

    /// <summary>The gift of the day.</summary>
    public static Foil Daily { get; } = new(Color.Rgb(0xB9C6DF), Color.Rgb(0x33415F), Color.Rgb(0x121A2C), Palette.Chalk);

    /// <summary>The welcome pack of the player's own team, in its colours.</summary>
    public static Foil Welcome(TeamLook team) =>
        new(team.Home.Mix(Color.White, 0.72f), team.Home.Mix(Color.White, 0.1f), team.Home.Mix(Palette.Ink, 0.6f), Palette.Chalk);
}
