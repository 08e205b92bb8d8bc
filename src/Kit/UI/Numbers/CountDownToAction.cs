namespace Zarn.UI.Numbers;

/// <summary>A sentence that counts the seconds until something happens by itself: <c>new CountDownToAction(left => Texts.ClosesIn(left))</c></summary>
public sealed class CountDownToAction(Func<int, TextData> text, TextStyle? style = null) : LocalizedText(text(0), style ?? TextStyle.Body)
{
    private TimeSpan? _end;
    private Routine? _counting;

    /// <summary>Raised when the seconds are over, not when it is stopped.</summary>
    public event Action? OnCountDownFinished;

    /// <summary>Begins anew. Less than a second starts nothing.</summary>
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

    /// <summary>Stops; the text keeps its last number.</summary>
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
        while (_end - Time.Real is { } left && left > TimeSpan.Zero)
        {
            int shown = (int)Math.Ceiling(left.TotalSeconds);
            TextData = text(shown);
            yield return Wait.RealTime(left - TimeSpan.FromSeconds(shown - 1));
        }
        _end = null;
        TextData = text(0);
        Guard.Raise(OnCountDownFinished);
    }
}
