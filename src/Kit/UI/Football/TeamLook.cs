using Material.Icons;

namespace Zarn.UI.Football;

/// <summary>The looks of a professional team. It plays in deep colours at home, in pale ones on the road.</summary>
/// <param name="Code">Two or three letters.</param>
/// <param name="Name">The nickname, such as "Kites".</param>
/// <param name="Emblem">The icon on its badge.</param>
/// <param name="Index">Its index in the list of teams. It decides the stripes of the kit.</param>
/// <param name="Home">The colour of the home jersey.</param>
/// <param name="HomeText">The colour of texts on it.</param>
/// <param name="Away">The colour of the road jersey.</param>
/// <param name="AwayText">The colour of texts on it.</param>
/// <param name="Accent">The colour of stripes and rings, never of texts.</param>
public sealed record TeamLook(
    string Code, string Name, MaterialIconKind Emblem, int Index, Color Home, Color HomeText, Color Away, Color AwayText, Color Accent);
