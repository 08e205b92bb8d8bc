namespace Zarn.DevTools.Toolbox.Words;

/// <summary>Formats durations as seconds only, such as "07" before the end of an advert.</summary>
public sealed record TotalSeconds
{
    /// <summary>The smallest number of digits. Zeros are added in front.</summary>
    public int MinDigits { get; init; }

    /// <summary>Rounds up by default, so that a countdown shows zero only at its end.</summary>
    public MidpointRounding Rounding { get; init; } = MidpointRounding.ToPositiveInfinity;

    public TextData Format(TimeSpan time)
    {
        long seconds = (long)Math.Round(time.TotalSeconds, Rounding);
        int zeros = Math.Max(0, MinDigits - $"{Math.Abs(seconds)}".Length);
        return zeros == 0 ? TextData.Value(seconds) : TextData.Literal($"{new string('0', zeros)}{seconds}");
    }
}
