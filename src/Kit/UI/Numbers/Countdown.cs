using Zarn.UI.Behaviours;

namespace Zarn.UI.Numbers;

/// <summary>The time left until a moment, by the league's clock.</summary>
public sealed class Countdown : LocalizedText
{
    private const int LastCalls = 5;

    private static readonly TimeSpan _second = TimeSpan.FromSeconds(1), _minute = TimeSpan.FromMinutes(1), _lastMinutes = TimeSpan.FromMinutes(5);

    private readonly ColorSetting _color;
    private PulsationComponent? _lastCall;
    private TimeSpan? _told;
    private bool _isOver;

    /// <summary>Counts down to a time in UTC.</summary>
    public Countdown(DateTime end, TextStyle? style = null, ColorSetting? color = null) : base(style ?? TextStyle.Head, color) => (_color, End) = (Color, end);

    /// <summary>The moment, in UTC.</summary>
    public DateTime End
    {
        get;
        set
        {
            if (value == field)
                return;
            field = value;
            _isOver = false;
            if (ActiveInTree)
                Tick();
            else
                Write(Left);
        }
    }

    /// <summary>
    /// Whether the end is conspicuous, as before a kick-off: the text pulsates every minute and in the last one every five seconds, and
    /// changes its colour in the last five minutes.
    /// </summary>
    public bool HasLastCall
    {
        init
        {
            _lastCall = value ? Add(new PulsationComponent()) : null;
            Color = ColorOf(Left);
        }
    }

    /// <summary>Raised once when the moment has come, or at once if it has passed already.</summary>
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
            // Waits for the end of the shown second, so that none is skipped or shown twice as long.
            yield return Wait.RealTime(left > TimeSpan.Zero ? TimeSpan.FromTicks(left.Ticks % _second.Ticks + 1) : _second);
            if (IsCall(Left))
                _lastCall?.StartPulsation();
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
        // As long as days are left the text has no minutes or seconds, so it needn't change with each of them.
        TimeSpan told = left.Days > 0 ? new TimeSpan(left.Days, left.Hours, 0, 0) : left;
        if (told == _told)
            return;
        _told = told;
        Count(TimeTexts.Countdown(left));
        Color = ColorOf(left);
    }

    private static bool IsCall(TimeSpan left) => left > TimeSpan.Zero && (left.Seconds is 59 or 0 || (left < _minute && left.Seconds % LastCalls == 0));

    private bool IsLastCall(TimeSpan left) => _lastCall is not null && left > TimeSpan.Zero && left < _lastMinutes;

    private ColorSetting ColorOf(TimeSpan left) => IsLastCall(left) ? Palette.Gold : _color;
}
