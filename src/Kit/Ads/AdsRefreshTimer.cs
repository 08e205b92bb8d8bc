using Material.Icons;

namespace Zarn.Ads;

/// <summary>The text on a button that shows an advertisement: that the reward is available, or how long it still takes.</summary>
public sealed class AdsRefreshTimer : Row
{
    private const float IconSize = 32;

    private readonly Row _watch = new()
    {
        Gap = 12,
        Children = [new Icon(MaterialIconKind.TelevisionPlay, Palette.TextDiamond3, IconSize), new LocalizedText(Texts.Ads_Watch, TextStyle.Small, Palette.TextDiamond3)],
    };

    private readonly Countdown _left = new(DateTime.MinValue, TextStyle.Small, Palette.TextDiamond3);
    private readonly Row _wait;

    public AdsRefreshTimer(ILive<AdAvailability> availability)
    {
        _wait = new Row { Gap = 12, Height = IconSize, Children = [new LocalizedText(Texts.Daily_Reset_Time, TextStyle.Small, Palette.TextDiamond3), _left] };
        _left.Over += () =>
        {
            Show(availability.Value);
            Guard.Raise(Over);
        };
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
            _left.End = availability.NextAvailability!.Value;
    }
}
