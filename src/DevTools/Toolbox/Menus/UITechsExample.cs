namespace Zarn.DevTools.Toolbox.Menus;

/// <summary>Shows how a text gets its number, and how one counts down without being written anew in every frame.</summary>
public sealed class UITechsExample : Column, IEachFrame
{
    private readonly LocalizedText _timer = new(TextStyle.Number);
    private int _lastTotalSeconds;

    public UITechsExample(int numberInTag = 100)
    {
        Gap = 16;
        Children = [new LocalizedText(Texts.Example_With_Tags(numberInTag), TextStyle.Lead), _timer];
    }

    /// <summary>How the time left is written.</summary>
    public DayHourMinuteSecond TimeFormat { get; init; } = new();

    /// <summary>What it counts down to, in UTC; a day from now unless set.</summary>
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
