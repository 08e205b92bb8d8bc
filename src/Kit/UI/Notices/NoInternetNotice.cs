using Material.Icons;
using Zarn.Engine.Motion;
using Zarn.UI.Overlays;

namespace Zarn.UI.Notices;

/// <summary>Covers everything while the league can't be reached. It disappears by itself.</summary>
public sealed class NoInternetNotice : LoadingScreen
{
    private readonly Screen _screen = new();
    private Routine? _leaving;

    public NoInternetNotice()
    {
        Layer = OverlayLayers.Notices;
        Children = [_screen];
    }

    /// <summary>Called when the league can't be reached.</summary>
    public void OnConnectionLost()
    {
        _leaving?.Stop();
        _screen.ShowLost();
        Forget(FadeIn());
    }

    /// <summary>Called when the league can be reached again. Tells the player so, and disappears after a moment.</summary>
    public void OnConnectionRegained()
    {
        if (!IsActive || _leaving is { IsRunning: true })
            return;
        _screen.ShowFound();
        _leaving = After(TimeSpan.FromSeconds(Motions.Reveal.Seconds), () => Forget(FadeOut()));
    }

    internal sealed class Screen : NoticeScreen
    {
        private const float FootHeight = 128, Gap = 40;

        public Screen() : base(MaterialIconKind.Wifi, Texts.NoInternet_Title, Texts.NoInternet_Description)
        {
            Foot.Children =
            [
                new Row
                {
                    Height = FootHeight,
                    Gap = Gap,
                    Children = [Lamps.InRow(), new LocalizedText(Texts.NoInternet_Looking, TextStyle.Lead, Palette.TextDiamond2)],
                },
            ];
            ShowLost();
        }

        public void ShowLost()
        {
            Wall.Show(MaterialIconKind.Wifi, isStruck: true);
            Foot.Active = true;
        }

        public void ShowFound()
        {
            Wall.Show(MaterialIconKind.Wifi);
            Foot.Active = false;
        }
    }
}
