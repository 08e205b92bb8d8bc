using System.Globalization;

namespace Zarn.UI.Numbers;

/// <summary>Something to be won: an amount of a currency, or packs.</summary>
public sealed class Reward : Row, IHasTip
{
    private const float LargeIcon = 56;

    private readonly LocalizedText _count = new(TextStyle.Number);
    private readonly bool _isLarge;

    /// <summary>An amount of a currency, larger where prizes are all that one looks at.</summary>
    public Reward(CurrencySymbol currency, double amount, bool isLarge = false)
    {
        _isLarge = isLarge;
        Gap = 12;
        Show(currency, amount);
    }

    /// <summary>Packs, 75 to 92 wide; how many is said when there are several.</summary>
    public Reward(Element pack, int count = 1, bool isLarge = false)
    {
        Gap = 12;
        if (isLarge)
            _count = new LocalizedText(TextStyle.Head);
        Show(pack, count);
    }

    /// <summary>Its place among others, the lowest first.</summary>
    public int Priority { get; private set; }

    public TextData Tip { get; private set; }

    /// <summary>Shows an amount of a currency.</summary>
    public void Show(CurrencySymbol currency, double amount)
    {
        (Priority, Tip) = (currency.OrderingPriority, currency.Exactly(amount));
        Show(_isLarge ? new Icon(currency.TypeIcon, currency.Color, LargeIcon) : new Icon(currency.TypeIcon, currency.Color), NumberLocalizationHelper.Format(amount));
    }

    /// <summary>Shows packs, and how many when there are several.</summary>
    public void Show(Element pack, int count = 1)
    {
        (Priority, Tip) = (int.MaxValue, default);
        Show(pack, count > 1 ? TextData.Literal(string.Create(CultureInfo.InvariantCulture, $"× {count}")) : default);
    }

    private void Show(Element picture, TextData count)
    {
        if (_count.Parent is null)
            Children = [picture, _count];
        else
        {
            Children[0].Destroy();
            Children.Insert(0, picture);
        }
        _count.TextData = count;
        _count.Active = !count.IsNullOrEmpty;
    }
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
