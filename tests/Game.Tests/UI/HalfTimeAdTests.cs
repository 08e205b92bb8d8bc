/*
 * Opens the half-time screen with a test advertiser and lets its countdown run, to see when an
 * advert is on screen. The waits follow the configured countdown, so they stay right if its length
 * changes.
 */
using Zarn.Ads;

namespace Zarn.Game.Tests.UI;

/// <summary>The advertisement that starts by itself at half-time, and how the player can prevent it.</summary>
public sealed class HalfTimeAdTests : IDisposable
{
    private readonly Player _player = new();
    private readonly Advertiser _ads = new();

    [Fact]
    public void Declining_at_the_last_moment_prevents_the_half_time_advert()
    {
        Open();
        _player.Wait(_ads.Config.HalftimeCountDownInSeconds - 0.15);
        _player.Press(Texts.Button_NotNow);
        _player.Wait(1);
        Assert.Null(_ads.OnScreen);
    }

    [Fact]
    public void Closing_the_half_time_advert_early_starts_no_new_countdown()
    {
        Open();
        _player.Wait(_ads.Config.HalftimeCountDownInSeconds + 0.5);
        // Plays the part of the advert that reports its end. Afterwards an advert may start only
        // at the player's request.
        _ads.OnScreen!.Closed();
        _player.Wait(3);
        Assert.Null(_ads.OnScreen);
        Assert.False(_player.Sees(Texts.Ads_StartsIn(0)));
        _player.Press(Texts.Ads_Watch);
        Assert.NotNull(_ads.OnScreen);
    }

    public void Dispose() => _player.Dispose();

    private void Open() => new HalfTimeAdScreen("game", _ads).Open();
}
