using Zarn.Store.Cards;

namespace Zarn.DevTools.Toolbox.Words;

/// <summary>Words about cards that no screen needs.</summary>
public static class CardWords
{
    /// <summary>"pts", behind a number.</summary>
    public static TextData GetPointUnit() => Texts.Generic_PointSuffix;

    /// <summary>When a modifier was used, and which: a line of a log.</summary>
    public static TextData FormatModifierAppliedText(DateTime startTime, ModifierValue modifier)
    {
        double factor = modifier.Abilities is [var first, ..] ? first.Value : 1;
        string what = FormattableString.Invariant($"Lvl.{modifier.Level} {modifier.Time}s {modifier.Name} x{factor} Cost:{modifier.Cost}");
        return Texts.Generic_ModifierTextApplied(DateLocalizationHelper.EventShortDateWithTime(startTime), TextData.Literal(what), TextData.Empty);
    }
}
