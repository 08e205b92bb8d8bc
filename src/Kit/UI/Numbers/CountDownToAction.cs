namespace Zarn.UI.Numbers;

/// <summary>A text with the seconds until something happens by itself: <c>new CountDownToAction(left => Texts.Ads_StartsIn(left))</c></summary>
public sealed class CountDownToAction(Func<int, TextData> text, TextStyle? style = null) : LocalizedText(text(0), style ?? TextStyle.Body)
{
    private static readonly TimeSpan _glance = TimeSpan.FromSeconds(0.2);

    private TimeSpan? _end;
    private Routine? _counting;

    /// <summary>Raised when no seconds are left, but not when it is stopped.</summary>
    public event Action? OnCountDownFinished;

    /// <summary>Whether the countdown pauses. By default it never does.</summary>
    public Func<bool> Waits { private get; init; } = static () => false;

    /// <summary>Starts again with this number of seconds. Less than one starts nothing.</summary>
    public void SetCountDown(int seconds)
    {
        if (seconds < 1)
            return;
        StopCountDown();
        _end = Time.Real + TimeSpan.FromSeconds(seconds);
        TextData = text(seconds);
        if (ActiveInTree)
            _counting = Run(Count());
    }

    /// <summary>Stops the countdown. The text keeps its last number.</summary>
    public void StopCountDown()
    {
        _end = null;
        _counting?.Stop();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (_end is not null)
            _counting = Run(Count());
    }

    private IEnumerator<Wait> Count()
    {
        while (_end - Time.Real is { } left)
        {
            bool waits = Waits();
            if (left <= TimeSpan.Zero && !waits)
                break;
            int shown = Math.Max(1, (int)Math.Ceiling(left.TotalSeconds));
            TextData = text(shown);
            if (waits)
                _end = Time.Real + TimeSpan.FromSeconds(shown);
            yield return Wait.RealTime(waits ? _glance : left - TimeSpan.FromSeconds(shown - 1));
        }
        _end = null;
        TextData = text(0);
        Guard.Raise(OnCountDownFinished);
    }
}
