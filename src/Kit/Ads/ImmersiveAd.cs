/*
 * Fills a list row with an advertisement when the element is enabled: OnEnabled calls
 * TryRefreshAd, which disposes the old one and starts Fill. Fill races the request against a
 * timeout. The lamps' Active flag doubles as the mark of a request under way, so enabling the row
 * again meanwhile starts no second one.
 */
namespace Zarn.Ads;

/// <summary>A place for an advertisement among the rows of a list. It disappears if there is none.</summary>
public sealed class ImmersiveAd : Element
{
    private const float PlaceHeight = 240;

    private readonly IAdsManager _ads;
    private readonly Lamps _waiting = Lamps.InRow();
    private IImmersiveAd? _ad;

    public ImmersiveAd(IAdsManager ads)
    {
        _ads = ads;
        Height = PlaceHeight;
        _waiting.Active = false;
        Children = [new Box(Palette.Default_1, Panel.Radius) { Place = Place.Fill() }, _waiting];
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        TryRefreshAd();
    }

    protected override void OnDestroyed()
    {
        _ad?.Dispose();
        base.OnDestroyed();
    }

    /// <summary>Gets another advertisement, unless one is on its way.</summary>
    private void TryRefreshAd()
    {
        if (_waiting.Active)
            return;
        _ad?.Dispose();
        (_ad, _waiting.Active) = (null, true);
        Forget(Fill());
    }

    private async Task Fill()
    {
        Task<IImmersiveAd?> coming = _ads.GetImmersiveAd(Gone);
        Task late = Time.Pass(TimeSpan.FromSeconds(_ads.Config.ImmersiveAdsLoadingTimeOutSeconds), Gone);
        if (await Task.WhenAny(coming, late) == coming)
            _ad = await coming;
        _waiting.Active = false;
        // A timeout leaves _ad null, so it ends here like a null result or a failed ShowIn: the
        // row is removed.
        if (_ad?.ShowIn(this) != true)
            Destroy();
    }
}
