using Material.Icons;
using Zarn.UI.Overlays;

namespace Zarn.Ads;

/// <summary>Covers the screen until an advertisement opens: <c>using (AdsLoadingScreen.Show()) …</c></summary>
internal sealed class AdsLoadingScreen : LoadingScreen, IDisposable
{
    private const float IconSize = 96;

    public AdsLoadingScreen()
    {
        Children =
        [
            // Reaches above the screen, so that nothing there can be pressed while this moves up.
            new Blocker { Place = Place.Fill() with { AnchorMin = new(0, -1) } },
            new Box(Palette.BackGround) { Place = Place.Fill() },
            new Column
            {
                Place = Place.Centre(Stage.UsualCanvas.X),
                Gap = 56,
                Across = Align.Centre,
                Children = [new Icon(MaterialIconKind.TelevisionPlay, Palette.TextDiamond3, IconSize), new LocalizedText(Texts.Ads_Title, TextStyle.Title), Lamps.InRow()],
            },
        ];
    }

    /// <summary>Covers the screen until the result is disposed.</summary>
    public static AdsLoadingScreen Show()
    {
        AdsLoadingScreen screen = OverlayHost.Current.Loading.Find<AdsLoadingScreen>(withHidden: true) ?? new AdsLoadingScreen();
        Forget(screen.FadeIn());
        return screen;
    }

    public void Dispose() => Forget(FadeOut());
}
