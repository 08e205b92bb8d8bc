namespace Zarn.UI.Numbers;

/// <summary>How long until a moment by the league's clock. It ticks by itself.</summary>
public sealed class Countdown : LocalizedText
{
    private static readonly TimeSpan _second = TimeSpan.FromSeconds(1);

    private TimeSpan? _told;
    private bool _isOver;

    /// <summary>Counts down to a time in UTC.</summary>
    public Countdown(DateTime end, TextStyle? style = null, ColorSetting? color = null) : base(style ?? TextStyle.Head, color) => End = end;

    /// <summary>The moment it counts to, in UTC.</summary>
    public DateTime End
    {
        get;
        set
        {
            field = value;
            _isOver = false;
            if (ActiveInTree)
                Tick();
            else
                Write(Left);
        }
    }

    /// <summary>Raised once when the moment has come, or at once when it is past.</summary>
    public event Action? Over;

    private TimeSpan Left => TimeUtils.GetRemainingTime(End);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Run(TickOn());
    }

    private IEnumerator<Wait> TickOn()
    {
        while (true)
        {
            TimeSpan left = Tick();
            // The rest of the second that is shown, so that none is skipped and none stays twice as long.
            yield return Wait.RealTime(left > TimeSpan.Zero ? TimeSpan.FromTicks(left.Ticks % _second.Ticks + 1) : _second);
        }
    }

    private TimeSpan Tick()
    {
        TimeSpan left = Left;
        Write(left);
        if (left > TimeSpan.Zero || _isOver)
            return left;
        _isOver = true;
        Guard.Raise(Over);
        return left;
    }

    private void Write(TimeSpan left)
    {
        // Until the last day only the hours are told, and most seconds have nothing new to say.
        TimeSpan told = left.Days > 0 ? new TimeSpan(left.Days, left.Hours, 0, 0) : left;
        if (told == _told)
            return;
        _told = told;
        Count(TimeTexts.Countdown(left));
    }
}
