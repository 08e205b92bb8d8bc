using System.Globalization;
using Zarn.Engine;
using Zarn.Engine.Drawing;
using Zarn.Engine.Layout;
using Zarn.Engine.Text;
using Zarn.Localisation;

namespace Zarn.UI;

/// <summary>Something to be won: an amount of a currency, or packs.</summary>
public sealed class Reward : Row
{
    /// <summary>An amount of a currency.</summary>
    public Reward(CurrencySymbol currency, double amount)
    {
        (Gap, Priority) = (12, currency.OrderingPriority);
        Children = [new Icon(currency.TypeIcon, currency.Color), new LocalizedText(NumberLocalizationHelper.Format(amount), TextStyle.Number)];
    }

    /// <summary>Packs, 75 to 92 wide; how many is said when there are several.</summary>
    public Reward(Element pack, int count = 1)
    {
        (Gap, Priority) = (12, int.MaxValue);
        Children = [pack];
        if (count > 1) Children.Add(new Label(string.Create(CultureInfo.InvariantCulture, $"× {count}"), TextStyle.Number, Colors.Palette.TextDiamond1));
    }

    /// <summary>Its place among others, the lowest first.</summary>
    public int Priority { get; }
}

/// <summary>Everything there is to be won, in the order in which it always stands.</summary>
public sealed class Rewards : Row
{
    /// <summary>In whatever order they are given.</summary>
    public Rewards(params IEnumerable<Reward> rewards)
    {
        Gap = 40;
        Children = [.. rewards.OrderBy(reward => reward.Priority)];
    }
}
