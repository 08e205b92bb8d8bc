using System.Collections.Frozen;

namespace Zarn.DevTools.Toolbox.Words;

/// <summary>Names the sources of points by the words that tools use for them. Unknown words throw.</summary>
public static class PointWords
{
    private static readonly FrozenDictionary<string, TextData> _pointTitles = new Dictionary<string, TextData>
    {
        ["Fantasy"] = Texts.Generic_PointDisplay_Fantasy,
        ["Ability"] = Texts.Generic_PointDisplay_Ability,
        ["Modifier"] = Texts.Generic_PointDisplay_Modifiers,
    }.ToFrozenDictionary();

    private static readonly FrozenDictionary<string, TextData> _pointTypes = new Dictionary<string, TextData>
    {
        ["Fantasy"] = Texts.Generic_PointDisplay_Fantasy,
        ["Player Booster"] = Texts.Generic_PointDisplay_Ability,
        ["Manager Booster"] = Texts.Generic_PointyType_ManagerBooster,
        ["Modifiers"] = Texts.Generic_PointDisplay_Modifiers,
    }.ToFrozenDictionary();

    /// <summary>The title above the points of a play: for "Fantasy", "Ability" or "Modifier".</summary>
    public static TextData FormatPointTitle(string pointType) => _pointTitles[pointType];

    /// <summary>The source in a summary: for "Fantasy", "Player Booster", "Manager Booster" or "Modifiers".</summary>
    public static TextData FormatPointType(string pointType) => _pointTypes[pointType];
}
