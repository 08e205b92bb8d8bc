using Material.Icons;

namespace Zarn.UI.Football;

/// <summary>What drawings need to know of a professional team. At home it plays in deep colours, on the road in pale ones.</summary>
/// <param name="Code">Two or three letters.</param>
/// <param name="Name">Its nickname, such as "Kites".</param>
/// <param name="Emblem">What its badge shows.</param>
/// <param name="Index">Its place in the list of teams, from 0; the stripes of its kit follow from it.</param>
/// <param name="Home">The home jersey.</param>
/// <param name="HomeText">Numbers and letters on it.</param>
/// <param name="Away">The road jersey.</param>
/// <param name="AwayText">Numbers and letters on it.</param>
/// <param name="Accent">Stripes and rings, never text.</param>
public sealed record TeamLook(
    string Code, string Name, MaterialIconKind Emblem, int Index, Color Home, Color HomeText, Color Away, Color AwayText, Color Accent);
