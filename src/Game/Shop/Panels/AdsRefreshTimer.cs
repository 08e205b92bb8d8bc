using Material.Icons;
using Zarn.Ads;
using Zarn.Events;

namespace Zarn.Shop.Panels;

/// <summary>The text on a button that shows an advertisement: that the reward is available, or when it will be.</summary>
internal sealed class AdsRefreshTimer : Row
{
    private const float IconSize = 32;

    private readonly Row _watch = new()
    {
        Gap = 12,
        Children = [new Icon(MaterialIconKind.TelevisionPlay, Palette.TextDiamond3, IconSize), new LocalizedText(Texts.Ads_Watch, TextStyle.Small, Palette.TextDiamond3)],
    };

    private readonly KickoffTime _time;

    /// <summary>Hidden in place of the time, which may be over while that follows the events.</summary>
    private readonly Row _wait;

    public AdsRefreshTimer(ILive<AdAvailability> availability, Kickoffs kickoffs)
    {
        _time = new KickoffTime(kickoffs, () => availability.Value.NextAvailability ?? default, TextStyle.Small, Texts.Daily_Reset_Time) { Least = new(0, IconSize) };
        _time.Over += () =>
        {
            Show(availability.Value);
            Guard.Raise(Over);
        };
        _wait = new Row { Children = [_time] };
        Children = [_watch, _wait];
        Follow(availability, Show);
    }

    /// <summary>Raised when the reward becomes available.</summary>
    public event Action? Over;

    private void Show(AdAvailability availability)
    {
        _wait.Active = availability is { Available: false, NextAvailability: not null };
        _watch.Active = !_wait.Active;
        if (_wait.Active)
            _time.Refresh();
    }
}
