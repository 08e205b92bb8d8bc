using Zarn.Engine;
using Zarn.Engine.Drawing;
using Zarn.Engine.Layout;
using Zarn.UI.Colors;

namespace Zarn.UI.Overlays;

/// <summary>Where toasts stand under each other. Behind several of them the screen goes dark, so that they can be read.</summary>
public sealed class ToastStack : Element
{
    private const float ToastWidth = 1000, Distance = 24, BottomBarHeight = 168, FadeHeight = 96;
    private const int MostShown = 6;

    private readonly Box _dark = new(Palette.Curtain);
    private readonly Fade _end = new(Palette.Curtain);
    private readonly Column _toasts = new() { Gap = 16 };

    /// <summary>Below the header, or above the bar at the foot.</summary>
    public ToastStack(bool atFoot = false)
    {
        Place = Place.Fill();
        _toasts.Place = atFoot
            ? new Place(new(0.5f, 1), new(0.5f, 1), new(0.5f, 1), new(0, -BottomBarHeight - Distance), new(ToastWidth, Place.Auto))
            : Place.TopCentre(BalanceHeader.BarHeight + Distance, ToastWidth);
        Children = atFoot ? [_toasts] : [_dark, _end, _toasts];
    }

    /// <summary>Shows it now, or as soon as one of those before it has gone.</summary>
    public void Add(Toast toast)
    {
        toast.Active = _toasts.Children.Count < MostShown;
        toast.Left += ShowNext;
        _toasts.Children.Add(toast);
    }

    protected override void Arrange()
    {
        base.Arrange();
        bool several = _toasts.Children.Count > 1;
        float foot = BalanceHeader.BarHeight + Distance + _toasts.Measure(ToastWidth).Y;
        Put(_dark, 0, BalanceHeader.BarHeight, several ? Width : 0, several ? foot - BalanceHeader.BarHeight : 0);
        Put(_end, 0, foot, several ? Width : 0, several ? FadeHeight : 0);
    }

    private void ShowNext()
    {
        foreach (Element toast in _toasts.Children)
        {
            if (toast.Active) continue;
            toast.Active = true;
            return;
        }
    }
}
