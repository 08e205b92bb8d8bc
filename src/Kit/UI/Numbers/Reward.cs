using System.Globalization;

namespace Zarn.UI.Numbers;

/// <summary>A prize: an amount of a currency, or packs.</summary>
public sealed class Reward : Row, IHasTip
{
    private const float LargeIcon = 56;

    private readonly LocalizedText _count = new(TextStyle.Number);
    private readonly bool _isLarge;

    /// <summary>An amount of a currency. Use a large one where prizes are the main thing on the screen.</summary>
    public Reward(CurrencySymbol currency, double amount, bool isLarge = false)
    {
        _isLarge = isLarge;
        Gap = 12;
        Show(currency, amount);
    }

    /// <summary>Packs, 75 to 92 wide, with their number if there are several.</summary>
    public Reward(Element pack, int count = 1, bool isLarge = false)
    {
        Gap = 12;
        if (isLarge)
            _count = new LocalizedText(TextStyle.Head);
        Show(pack, count);
    }

    /// <summary>Decides the order among several rewards, the lowest first.</summary>
    public int Priority { get; private set; }

    public TextData Tip { get; private set; }

    /// <summary>Shows an amount of a currency.</summary>
    public void Show(CurrencySymbol currency, double amount)
    {
        (Priority, Tip) = (currency.OrderingPriority, currency.Exactly(amount));
        Show(_isLarge ? new Icon(currency.TypeIcon, currency.Color, LargeIcon) : new Icon(currency.TypeIcon, currency.Color), NumberLocalizationHelper.Format(amount));
    }

    /// <summary>Shows packs, with their number if there are several.</summary>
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

/// <summary>Several prizes, always in the same order.</summary>
public sealed class Rewards : Row
{
    /// <summary>The rewards may be given in any order.</summary>
    public Rewards(params IEnumerable<Reward> rewards)
    {
        Gap = 40;
        Children = [.. rewards.OrderBy(reward => reward.Priority)];
    }
}
