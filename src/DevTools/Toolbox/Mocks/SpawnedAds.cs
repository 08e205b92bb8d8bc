using Zarn.Ads;
using Zarn.UI.Overlays;

namespace Zarn.DevTools.Toolbox.Mocks;

/// <summary>Advertisements over the main menu, where they can be looked at without waiting for their moment. Asked again it takes them away.</summary>
public static class SpawnedAds
{
    private const float Width = 1000;

    /// <summary>One that usually stands among the rows of a list.</summary>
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

    /// <summary>The offer of a game that rests. This one is of no game, so it can be taken again and again.</summary>
    public static void SpawnHalfTimeAd(MainMenu menu, IAdsManager ads)
    {
        if (OverlayHost.Current.Find<HalfTimeAdScreen>() is { } shown)
            shown.Close();
        else
            new HalfTimeAdScreen("", ads).Open(menu);
    }
}
