/*
 * Holds six fixed clubs as sample data for drawings, created once when the class is first used.
 * Each goes through Club, which turns plain hex numbers into colours and so keeps an entry to one
 * line.
 */
using Material.Icons;

namespace Zarn.UI.Football;

/// <summary>A few clubs to show drawings with.</summary>
internal static class ClubExamples
{
    public static ClubLook Lightkeepers { get; } = Club("GB", "Lightkeepers", MaterialIconKind.LighthouseOn, 11, 0xCC1831, 0xFFFFFF, 0xFFCFCC, 0xAD0023, 0xFFE680);
    public static ClubLook Jaywalkers { get; } = Club("NYJ", "Jaywalkers", MaterialIconKind.Walk, 24, 0xD0350A, 0xFFFFFF, 0xFFD0C5, 0xA72300, 0xFFF3C4);
    public static ClubLook Pitmasters { get; } = Club("KC", "Pitmasters", MaterialIconKind.Grill, 15, 0x683A50, 0xFFFFFF, 0xEDD5DF, 0x683A50, 0xFFB070);
    public static ClubLook Kites { get; } = Club("PHI", "Kites", MaterialIconKind.Kite, 25, 0x1070CA, 0xFFFFFF, 0xC5DFFE, 0x0056A2, 0xFFE94D);
    public static ClubLook Trolleys { get; } = Club("SF", "Trolleys", MaterialIconKind.Tram, 28, 0x0C7A87, 0xFFFFFF, 0xC1E4E9, 0x02616C, 0xFFF0B8);
    public static ClubLook Dealers { get; } = Club("LV", "Dealers", MaterialIconKind.CardsSpade, 18, 0x0B6238, 0xFFFFFF, 0xC7E5D0, 0x0B6238, 0xFF9DB0);

    /// <summary>
    /// Has to stay below the clubs: static properties are initialised in the order of the text, and
    /// a club declared further down would still be null here.
    /// </summary>
    public static IReadOnlyList<ClubLook> All { get; } = [Lightkeepers, Jaywalkers, Pitmasters, Kites, Trolleys, Dealers];

    /// <summary>
    /// The colours come in pairs of ground and text, first home, then away, with the accent last.
    /// </summary>
    private static ClubLook Club(string code, string name, MaterialIconKind emblem, int index, uint home, uint homeText, uint away, uint awayText, uint accent) =>
        new(code, name, emblem, index, Color.Rgb(home), Color.Rgb(homeText), Color.Rgb(away), Color.Rgb(awayText), Color.Rgb(accent));
}
