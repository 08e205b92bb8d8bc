using Zarn.Engine.Motion;

namespace Zarn.UI.Overlays;

/// <summary>
/// Where toasts stand under each other, and above them one of those that wait for an answer. Behind several of them the screen goes dark, so
/// that they can be read.
/// </summary>
public sealed class ToastStack : Element
{
    private const float ToastWidth = 1000, Distance = 24, BottomBarHeight = 168, FadeHeight = 96;
    private const int MostShown = 6;

    private readonly Element _dark = new()
    {
        Place = Place.Top(BalanceHeader.BarHeight, 0),
        Opacity = 0,
        Children = [new Box(Palette.Curtain) { Place = Place.Fill(0, 0, 0, FadeHeight) }, new Fade(Palette.Curtain) { Place = Place.Bottom(height: FadeHeight) }],
    };
    private readonly WaitingToasts _waiting = new();
    private readonly Column _places;
    private Tween? _darkening;

    /// <summary>Below the header, or above the bar at the foot.</summary>
    public ToastStack(bool atFoot = false)
    {
        Place = Place.Fill();
        _places = new Column { Gap = 16, Children = [_waiting] };
        _places.Place = atFoot
            ? Place.BottomCentre(BottomBarHeight + Distance, ToastWidth)
            : Place.TopCentre(BalanceHeader.BarHeight + Distance, ToastWidth);
        Children = atFoot ? [_places] : [_dark, _places];
    }

    /// <summary>Keeps those that wait for an answer out of sight, or shows them again.</summary>
    public void HoldWaiting(bool areHeld)
    {
        _waiting.AreHeld = areHeld;
        Darken();
    }

    /// <summary>Shows it now, or as soon as one of those before it has gone. One that says the same and is still there says it again instead.</summary>
    public void Add(Toast toast)
    {
        if (toast.IsMessage)
            StandOn(ScreenColumn.InFront);
        if (_places.FindAll<Toast>(withHidden: true).Any(shown => shown.Renew(toast)))
            return;
        toast.Leaving += CloseUp;
        if (_places.FindAll<Toast>(withHidden: true).Any(toast.TakePlaceOf))
            return;
        if (toast.Stays)
            _waiting.Add(toast);
        else
            _places.Children.Add(new Element { Place = Place.Top(), Active = _places.Children.Count <= MostShown, Children = [toast] });
        Darken();
    }

    /// <summary>In a wide window the screen is one of two.</summary>
    private void StandOn(ScreenColumn? screen) =>
        Position = screen is null ? default : new(screen.CanvasArea.Centre.X - Stage.Current.Canvas.X / 2, 0);

    /// <summary>The toast goes its own way, and the others move into its place.</summary>
    private void CloseUp(Toast toast)
    {
        if (toast.Parent is not { } place)
            return;
        Element[] others = [.. _places.Children.Where(other => other != place)];
        float[] before = [.. others.Select(other => other.CanvasArea.Top)];
        toast.MoveTo(this, keepOnScreen: true);
        toast.Index = _places.Index;
        place.Destroy();
        _waiting.Refresh();
        others.FirstOrDefault(other => other != _waiting && !other.Active)?.Active = true;
        Stage.Current.LayOut();
        for (int i = 0; i < others.Length; i++)
        {
            float gap = before[i] - others[i].CanvasArea.Top + others[i].Position.Y;
            if (others[i].Active && gap != 0)
                others[i].MoveTo(0, 0, Motions.Panel).From(new(0, gap));
        }
        Darken();
    }

    private void Darken()
    {
        bool several = _places.Children.Count(static place => place.Active) > 1;
        float height = Distance + _places.Measure(ToastWidth).Y + FadeHeight;
        _darkening?.Kill();
        if (_dark.Opacity == 0)
            _dark.Height = height;
        _darkening = new TweenSequence().Join(_dark.FadeTo(several ? 1 : 0, Motions.Panel)).Join(_dark.HeightTo(height, Motions.Panel));
    }
}
