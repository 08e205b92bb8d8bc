using Zarn.Events;

namespace Zarn.Shop.Panels;

/// <summary>When something can be had again: "New in 02:14:36", or "New: Mon 8:55 AM" as long as the league's clock may jump there.</summary>
internal sealed class RenewalTime : Row
{
    private const float Distance = 12;

    private readonly Kickoffs _kickoffs;
    private readonly Countdown _left;
    private readonly LocalizedText _words = new(TextStyle.Small, Palette.TextDiamond3);
    private readonly Row _counted;

    /// <param name="kickoffs">Knows whether it can be counted down.</param>
    /// <param name="end">When it is, in UTC.</param>
    /// <param name="style">How the countdown is set.</param>
    public RenewalTime(Kickoffs kickoffs, DateTime end, TextStyle style)
    {
        _kickoffs = kickoffs;
        _left = new Countdown(end, style, Palette.TextDiamond3);
        _counted = new Row { Gap = Distance, Children = [new LocalizedText(Texts.Daily_Reset_Time, TextStyle.Small, Palette.TextDiamond3), _left] };
        Children = [_counted, _words];
        Follow(kickoffs.Events, _ => Refresh());
    }

    /// <summary>Raised once when the time has come, or at once when it is past.</summary>
    public event Action? Over { add => _left.Over += value; remove => _left.Over -= value; }

    /// <summary>When it is, in UTC.</summary>
    public DateTime End
    {
        set
        {
            _left.End = value;
            Refresh();
        }
    }

    private void Refresh()
    {
        _counted.Active = _kickoffs.CanCountDown(_left.End);
        _words.Active = !_counted.Active;
        if (_words.Active)
            _words.TextData = Texts.Daily_Reset_At(DateLocalizationHelper.FormatWeekdayAndTime(TimeUtils.ToLocalTime(_left.End)));
    }
}
