/*
 * Supplies six ready-made TeamLook values, created once by static initialisers, so that repeated
 * reads give the same instances. Each is built by Team, which turns plain colour numbers into
 * Color values.
 */
using Material.Icons;

namespace Zarn.UI.Football;

/// <summary>Some teams for pictures and tests.</summary>
internal static class TeamExamples
{
    public static TeamLook Lightkeepers { get; } = Team("GB", "Lightkeepers", MaterialIconKind.LighthouseOn, 11, 0xCC1831, 0xFFFFFF, 0xFFCFCC, 0xAD0023, 0xFFE680);
    public static TeamLook Jaywalkers { get; } = Team("NYJ", "Jaywalkers", MaterialIconKind.Walk, 24, 0xD0350A, 0xFFFFFF, 0xFFD0C5, 0xA72300, 0xFFF3C4);
    public static TeamLook Pitmasters { get; } = Team("KC", "Pitmasters", MaterialIconKind.Grill, 15, 0x683A50, 0xFFFFFF, 0xEDD5DF, 0x683A50, 0xFFB070);
    public static TeamLook Kites { get; } = Team("PHI", "Kites", MaterialIconKind.Kite, 25, 0x1070CA, 0xFFFFFF, 0xC5DFFE, 0x0056A2, 0xFFE94D);
    public static TeamLook Trolleys { get; } = Team("SF", "Trolleys", MaterialIconKind.Tram, 28, 0x0C7A87, 0xFFFFFF, 0xC1E4E9, 0x02616C, 0xFFF0B8);
    public static TeamLook Dealers { get; } = Team("LV", "Dealers", MaterialIconKind.CardsSpade, 18, 0x0B6238, 0xFFFFFF, 0xC7E5D0, 0x0B6238, 0xFF9DB0);

    /// <summary>
    /// Static initialisers run from top to bottom, so this stays below the teams; above them it
    /// would collect nulls.
    /// </summary>
    public static IReadOnlyList<TeamLook> All { get; } = [Lightkeepers, Jaywalkers, Pitmasters, Kites, Trolleys, Dealers];

    /// <summary>
    /// The five colours are all uint, so the compiler doesn't notice two in the wrong order. The
    /// index isn't a position in All: Lightkeepers comes first there with 11.
    /// </summary>
    private static TeamLook Team(string code, string name, MaterialIconKind emblem, int index, uint home, uint homeText, uint away, uint awayText, uint accent) =>
        new(code, name, emblem, index, Color.Rgb(home), Color.Rgb(homeText), Color.Rgb(away), Color.Rgb(awayText), Color.Rgb(accent));
}
