using Zarn.Store.Cards;

namespace Zarn.DevTools.Toolbox.Words;

/// <summary>Texts about cards that no screen uses.</summary>
public static class CardWords
{
    /// <summary>The unit "pts" for a number.</summary>
    public static TextData GetPointUnit() => Texts.Generic_PointSuffix;

    /// <summary>The name of the points that an athlete earns by his card's ability.</summary>
    public static TextData GetPlayerBoosterIdentifier() => Texts.Generic_PlayerDrawer_PlayerBooster;

    /// <summary>The name of the points that a coach booster adds for the whole team.</summary>
    public static TextData GetTeamBoosterIdentifier() => Texts.Generic_PlayerDrawer_TeamBooster;

    /// <summary>A line for a log: when a modifier was used, and which.</summary>
    public static TextData FormatModifierAppliedText(DateTime startTime, ModifierValue modifier)
    {
        double factor = modifier.Abilities is [var first, ..] ? first.Value : 1;
        string what = FormattableString.Invariant($"Lvl.{modifier.Level} {modifier.Time}s {modifier.Name} x{factor} Cost:{modifier.Cost}");
        return Texts.Generic_ModifierTextApplied(DateLocalizationHelper.EventShortDateWithTime(startTime), TextData.Literal(what), TextData.Empty);
    }
}
