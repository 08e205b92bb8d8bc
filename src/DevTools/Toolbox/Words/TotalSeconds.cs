namespace Zarn.DevTools.Toolbox.Words;

/// <summary>A way to write durations as seconds alone, such as "07" before an advert ends.</summary>
public sealed record TotalSeconds
{
    /// <summary>Filled up with zeros at the front.</summary>
    public int MinDigits { get; init; }

    /// <summary>A countdown rounds up, so that it ends when it says zero.</summary>
    public MidpointRounding Rounding { get; init; } = MidpointRounding.ToPositiveInfinity;

    public TextData Format(TimeSpan time)
    {
        long seconds = (long)Math.Round(time.TotalSeconds, Rounding);
        int zeros = Math.Max(0, MinDigits - $"{Math.Abs(seconds)}".Length);
        return zeros == 0 ? TextData.Value(seconds) : TextData.Literal($"{new string('0', zeros)}{seconds}");
    }
}
