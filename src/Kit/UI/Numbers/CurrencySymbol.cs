using Material.Icons;

namespace Zarn.UI.Numbers;

/// <summary>The sign of a currency beside its amounts. Amounts of several stand in the order of their priority, the lowest first.</summary>
public record CurrencySymbol(MaterialIconKind TypeIcon, ColorSetting Color, int OrderingPriority)
{
    private const int ShortFrom = 1000;

    /// <summary>What stands behind a number of it: "coins".</summary>
    public TextData Unit { get; init; }

    /// <summary>What a shortened amount is exactly: "12,437 coins"; empty where it stands there anyway.</summary>
    public TextData Exactly(double amount) => amount < ShortFrom ? default
        : TextData.Markup("[AMOUNT] [UNIT]").With("[AMOUNT]", NumberLocalizationHelper.FormatNumber(amount)).With("[UNIT]", Unit);
}
