using Zarn.Ads;
using Zarn.UI.Overlays;

namespace Zarn.DevTools.Toolbox.Mocks;

/// <summary>Shows advertisements over the main menu, for testing. A second call removes them.</summary>
public static class SpawnedAds
{
    private const float Width = 1000;

    /// <summary>An advertisement that normally stands between the rows of a list.</summary>
    public static void SpawnImmersiveAd(MainMenu menu, IAdsManager ads)
    {
        if (menu.Children.OfType<ImmersiveAd>().FirstOrDefault() is { } shown)
        {
            shown.Destroy();
            return;
        }
        ImmersiveAd ad = new(ads);
        ad.Place = Place.Centre(Width, ad.Place.Size.Y);
        menu.Children.Add(ad);
    }

    /// <summary>The offer that is normally shown at half-time. Without a game it can be used again and again.</summary>
    public static void SpawnHalfTimeAd(MainMenu menu, IAdsManager ads)
    {
        if (OverlayHost.Current.Find<HalfTimeAdScreen>() is { } shown)
            shown.Close();
        else
            new HalfTimeAdScreen("", ads).Open(menu);
    }
}
