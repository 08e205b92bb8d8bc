using Material.Icons;

namespace Zarn.UI.Numbers;

/// <summary>The icon, colour and order of a currency. Among several amounts the one with the lowest priority number stands first.</summary>
public record CurrencySymbol(MaterialIconKind TypeIcon, ColorSetting Color, int OrderingPriority)
{
    private const int ShortFrom = 1000;

    /// <summary>The word after an amount, such as "coins".</summary>
    public TextData Unit { get; init; }

    /// <summary>The exact amount for the tip of a shortened one: "12,437 coins". Empty if the amount isn't shortened.</summary>
    public TextData Exactly(double amount) => amount < ShortFrom ? default
        : TextData.Markup("[AMOUNT] [UNIT]").With("[AMOUNT]", NumberLocalizationHelper.FormatNumber(amount)).With("[UNIT]", Unit);
}
