namespace Zarn.DevTools.Toolbox.Menus;

/// <summary>An example of texts with numbers, and of a countdown that isn't written again in every frame.</summary>
public sealed class UITechsExample : Column, IEachFrame
{
    private readonly LocalizedText _timer = new(TextStyle.Number);
    private int _lastTotalSeconds;

    public UITechsExample(int numberInTag = 100)
    {
        Gap = 16;
        Children = [new LocalizedText(Texts.Example_With_Tags(numberInTag), TextStyle.Lead), _timer];
    }

    /// <summary>The format of the remaining time.</summary>
    public DayHourMinuteSecond TimeFormat { get; init; } = new();

    /// <summary>The end of the countdown, in UTC; by default a day from now.</summary>
    public DateTime DateForTimer { get; init; } = Time.UtcNow.AddDays(1);

    public void EachFrame()
    {
        TimeSpan left = DateForTimer - Time.UtcNow;
        int totalSeconds = (int)Math.Ceiling(left.TotalSeconds);
        if (totalSeconds == _lastTotalSeconds)
            return;
        _lastTotalSeconds = totalSeconds;
        _timer.TextData = TimeFormat.Format(left);
    }
}
