using System.Numerics;
using Zarn.Engine.Motion;

namespace Zarn.UI.Overlays;

/// <summary>
/// Stacks the toasts at the bottom of the current screen. Questions are lowest; in a wide window they are on the screen beside, and never on a
/// live game. The screen is darkened behind several toasts, so that they are readable.
/// </summary>
public sealed class ToastStack : Element, ILateFrame
{
    private const float ToastWidth = 1000, MostHeight = 1400, Gap = 16, Distance = 24, UsualBar = 168, FadeHeight = 96;
    private const int MostShown = 6;

    private readonly Element _dark = new()
    {
        Opacity = 0,
        Children = [new Fade(Palette.Curtain) { Upwards = true, Place = Place.Top(height: FadeHeight) }, new Box(Palette.Curtain) { Place = Place.Fill(0, FadeHeight, 0, 0) }],
    };
    private readonly WaitingToasts _questions = new() { Place = Place.BottomCentre(0, ToastWidth) };

    /// <summary>Toasts that stay but have no buttons.</summary>
    private readonly WaitingToasts _notices = new();
    private readonly Column _told;
    private readonly List<Element> _keptFree = [];
    private readonly Live<bool> _holdsQuestions = new(false);
    private bool _isTaught;
    private (bool IsDark, float Height) _darkness;
    private Tween? _darkening;
    private Glide _toldWay, _questionsWay;

    public ToastStack()
    {
        Place = Place.Fill();
        _told = new Column { Place = Place.BottomCentre(0, ToastWidth, MostHeight), Gap = Gap, Along = Align.End, Children = [_notices] };
        Children = [_dark, _questions, _told];
    }

    /// <summary>Whether questions are hidden for now.</summary>
    public ILive<bool> HoldsQuestions => _holdsQuestions;

    /// <summary>
    /// Finds the screens over which toasts are shown. <c>Told</c> is the middle of the one for messages, <c>Asked</c> that of the one for questions,
    /// both as distances from the middle of the window. If <c>AreHeld</c> is true, there is no place for questions now, and they are hidden.
    /// </summary>
    internal Func<(float Told, float Asked, bool AreHeld)> FindScreens { private get; set; } = static () => default;

    private int ToldCount => _told.Children.Count(static place => place.Active);

    /// <summary>Hides questions during a lesson: the player couldn't press them, and they would cover its texts.</summary>
    public void HoldForLesson(bool isTaught)
    {
        _isTaught = isTaught;
        Stand();
    }

    /// <summary>
    /// Shows a toast, or lets it wait until another one has gone. If one with the same texts is visible, that is shown anew instead.
    /// </summary>
    public void Add(Toast toast)
    {
        if (FindAll<Toast>(withHidden: true).Any(shown => shown.Renew(toast)))
            return;
        toast.Leaving += CloseUp;
        if (_told.FindAll<Toast>(withHidden: true).Any(toast.TakePlaceOf))
            return;
        if (toast.Stays)
            (toast.Asks ? _questions : _notices).Add(toast);
        else
            _told.Children.Insert(0, new ToastPlace(toast) { Active = _told.Children.Count <= MostShown });
        Stand();
    }

    /// <summary>Follows the screens, whose layout may change while toasts are visible.</summary>
    public void LateFrame()
    {
        if (Stage.Current.IsMoving && (_told.Children.Count > 1 || _notices.Count + _questions.Count > 0))
            Stand();
    }

    internal void KeepFree(Element foot, bool isSeen)
    {
        if (isSeen)
            _keptFree.Add(foot);
        else
            _keptFree.Remove(foot);
    }

    /// <summary>Lets the others move into the place of a toast that leaves.</summary>
    private void CloseUp(Toast toast)
    {
        if (toast.Parent is not { } place)
            return;
        Element[] others = [.. _told.Children.Where(other => other != place)];
        float[] before = [.. others.Select(other => other.CanvasArea.Top)];
        toast.MoveTo(this, keepOnScreen: true);
        toast.Index = _dark.Index + 1;
        place.Destroy();
        _questions.Refresh();
        _notices.Refresh();
        others.LastOrDefault(other => other != _notices && !other.Active)?.Active = true;
        Stage.Current.LayOut();
        for (int i = 0; i < others.Length; i++)
        {
            float gap = before[i] - others[i].CanvasArea.Top + others[i].Position.Y;
            if (others[i].Active && gap != 0)
                others[i].MoveTo(0, 0, Motions.Panel).From(new(0, gap));
        }
        Stand();
    }

    /// <summary>Moves the toasts to their present places.</summary>
    private void Stand()
    {
        (float told, float asked, bool isHeld) = FindScreens();
        isHeld |= _isTaught || IsUnderSheet(asked);
        bool haveComeBack = _questions.AreHeld && !isHeld;
        _questions.AreHeld = isHeld;
        float bar = HeightAtFoot(told), foot = Math.Max(bar, UsualBar) + Distance;
        bool areTogether = told == asked && _questions.Active;
        _questionsWay.Lead(_questions, new(asked, -Math.Max(HeightAtFoot(asked), UsualBar) - Distance), isSeen: _questions.Active && !haveComeBack);
        if (haveComeBack)
            _questions.FadeTo(1, Motions.Panel).From(0);
        if (areTogether)
            foot += _questions.Measure(ToastWidth).Y + Gap;
        _toldWay.Lead(_told, new(told, -foot), isSeen: ToldCount > 0);
        Darken(told, bar, foot, isDark: ToldCount + (areTogether ? 1 : 0) > 1);
        if (_holdsQuestions.Value != isHeld)
            _holdsQuestions.Value = isHeld;
    }

    /// <summary>Whether there is a sheet. A question would cover its lowest rows until it is answered.</summary>
    private static bool IsUnderSheet(float middle)
    {
        foreach (Element sheet in OverlayHost.Current.Sheets.Children)
        {
            if (sheet is Sheet { IsOpen: true } && IsAt(middle, sheet.CanvasArea))
                return true;
        }
        return false;
    }

    /// <summary>The height at the bottom of the window that toasts must leave free.</summary>
    private float HeightAtFoot(float middle)
    {
        float height = 0;
        foreach (Element foot in _keptFree)
        {
            if (foot.CanvasArea is var area && IsAt(middle, area))
                height = Math.Max(height, Stage.Current.Canvas.Y - area.Top);
        }
        return height;
    }

    private static bool IsAt(float middle, in Area area)
    {
        float left = Stage.Current.Canvas.X / 2 + middle - ToastWidth / 2;
        return area.Right > left && area.Left < left + ToastWidth;
    }

    private void Darken(float middle, float bar, float foot, bool isDark)
    {
        Columns columns = new(Stage.Current.Canvas.X);
        float height = foot - bar + _told.Children.Where(static place => place.Active).Sum(static place => place.Measure(ToastWidth).Y + Gap) + FadeHeight;
        _dark.Place = Place.BottomCentre(bar, columns.AreTwo ? columns.Width : columns.Window, _dark.Opacity == 0 ? height : _dark.Height) with { Position = new(middle, -bar) };
        if ((isDark, height) == _darkness)
            return;
        _darkness = (isDark, height);
        _darkening?.Kill();
        _darkening = new TweenSequence().Join(_dark.FadeTo(isDark ? 1 : 0, Motions.Panel)).Join(_dark.HeightTo(height, Motions.Panel));
    }

    /// <summary>Moves an element to a target that may change on the way.</summary>
    private struct Glide
    {
        private Vector2 _to;
        private Tween? _motion;

        /// <summary>Moves the element there, in an animation if it is visible.</summary>
        public void Lead(Element element, Vector2 to, bool isSeen)
        {
            if (to == _to)
                return;
            _to = to;
            _motion?.Kill();
            if (isSeen)
                _motion = element.MoveTo(to, Motions.Panel);
            else
                element.Position = to;
        }
    }
}
