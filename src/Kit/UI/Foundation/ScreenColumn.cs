using SkiaSharp;
using Zarn.Engine.Input;

namespace Zarn.UI.Foundation;

/// <summary>
/// What a screen of the menu or a page stands on: a ground of its own, with the light over it. In a wide window two of them stand side by
/// side, and each knows what was pressed on it last: what that opens comes beside it.
/// </summary>
internal class ScreenColumn : Element, IStandsBeside, ILightsThings
{
    private static readonly Color _shadow = Color.Rgb(0).Fade(0.6f);

    private SKMaskFilter? _blur;
    private bool _isInFront = true, _hasNeighbour;
    private ButtonBase? _pressed, _lit;
    private object? _subject;

    /// <summary>As large as its place, with all of a screen on it.</summary>
    public ScreenColumn(params ReadOnlySpan<Element> screen)
    {
        Place = Place.Fill();
        Overhang = Columns.Shadow;
        // What only has something to say, and can't be pressed, is found by the pointer through what it stands on.
        CatchesInput = true;
        Children = [new Element { Place = Place.Fill(), Mask = Mask.Rectangle, Children = [new Box(Palette.BackGround) { Place = Place.Fill() }, new TopGlow(), .. screen] }];
    }

    /// <summary>Raised when it stands somewhere else.</summary>
    public event Action? Moved;

    /// <summary>When the player has pressed something on it, or on what lies over it.</summary>
    public TimeSpan LastPressed { get; private set; }

    /// <summary>What that was.</summary>
    public Element? LastThing { get; private set; }

    /// <summary>Whether it's the screen that the player is on. In a narrow window no other is seen.</summary>
    public bool IsInFront { get => _isInFront; set => Change(ref _isInFront, value); }

    /// <summary>Whether it stands before the stadium, beside another or where another may come.</summary>
    public bool HasNeighbour { get => _hasNeighbour; set => Change(ref _hasNeighbour, value); }

    /// <summary>How far its shadow reaches to the left, where it must not fall on the column beside it.</summary>
    public float ShadowAtLeft { get; set => Redraw(ref field, value); } = Columns.Shadow;

    /// <summary>Whether it stands beside the screen that the player is on.</summary>
    public bool IsAside => HasNeighbour && !IsInFront;

    /// <summary>All that belongs to the screen.</summary>
    protected virtual Element Screen => this;

    /// <summary>The one that something belongs to, also through what lies over it.</summary>
    public static ScreenColumn? Of(Element element) => element.FindAbove<ScreenColumn>() ?? element.FindAbove<IOverScreen>()?.Column;

    /// <summary>How wide the screen is that something belongs to. The window may hold two.</summary>
    public static float WidthAround(Element element) => element.FindAbove<ScreenColumn>()?.Width ?? Stage.Current.Canvas.X;

    /// <summary>The one that the player is on; none in scenes that have no columns.</summary>
    public static ScreenColumn? InFront => Stage.Current.Root.FindAll<ScreenColumn>().LastOrDefault(static column => column.IsInFront);

    /// <summary>The one on which something was pressed last.</summary>
    public static ScreenColumn? Pressed => Stage.Current.Root.FindAll<ScreenColumn>().MaxBy(static column => column.LastPressed);

    /// <summary>Lights what the player has pressed on it, because a page came from there. When that is left, it goes out by itself.</summary>
    public void LightPressed()
    {
        _lit?.IsLit = false;
        (_lit, _subject) = (_pressed, _pressed?.Subject);
        ShowLit();
    }

    /// <summary>Lights nothing any more, because the page that stands beside it now came from elsewhere.</summary>
    public void PutOut()
    {
        _lit?.IsLit = false;
        (_lit, _subject) = (null, null);
        Redraw();
    }

    /// <summary>The page that came from there shows another thing now: what stands for that here is lit instead.</summary>
    public void Light(object subject)
    {
        if (!IsAside)
            return;
        _lit?.IsLit = false;
        (_lit, _subject) = (Screen.FindAll<ButtonBase>().FirstOrDefault(thing => Equals(thing.Subject, subject)), subject);
        ShowLit();
    }

    /// <summary>Something stands for another thing now, which may be the one that is lit.</summary>
    public void Recognise(ButtonBase thing)
    {
        if (_subject is null)
            return;
        if (Equals(thing.Subject, _subject))
            _lit = thing;
        else if (thing == _lit)
            _lit = null;
        thing.IsLit = thing == _lit && IsAside;
    }

    /// <summary>What happens next belongs to it, as if the player had pressed something on it.</summary>
    public void CountAsPressed() => LastPressed = Time.Real;

    /// <summary>Tells what lies over it that it has moved.</summary>
    public void TellMoved() => Guard.Raise(Moved);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Stage.Current.Input.Pressing += NotePress;
    }

    protected override void OnDisabled()
    {
        Stage.Current.Input.Pressing -= NotePress;
        base.OnDisabled();
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (!HasNeighbour)
            return;
        SKPaint paint = Brush.Fill(_shadow);
        paint.MaskFilter = _blur ??= SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Columns.Shadow / 2);
        int saved = canvas.Save();
        canvas.ClipRect(new SKRect(-ShadowAtLeft, 0, Width + Columns.Shadow, Height));
        // It goes on beyond the window, where it would fade.
        canvas.DrawRect(0, -Columns.Shadow, Width, Height + 2 * Columns.Shadow, paint);
        paint.MaskFilter = null;
        canvas.RestoreToCount(saved);
    }

    protected override void DrawOver(SKCanvas canvas)
    {
        if (_lit is not { IsLit: true, ActiveInTree: true } lit)
            return;
        const float around = 12;
        Area place = lit.AreaIn(this);
        int saved = canvas.Save();
        // Masks cut the line off where they cut the thing itself, but not because that begins where they do.
        for (Element above = lit.Parent!; above != this; above = above.Parent!)
        {
            if (!above.Mask.Cuts)
                continue;
            Area seen = above.AreaIn(this);
            canvas.ClipRect(new SKRect(seen.Left, place.Top < seen.Top ? seen.Top : seen.Top - around, seen.Right, place.Bottom > seen.Bottom ? seen.Bottom : seen.Bottom + around));
        }
        canvas.Translate(place.Left, place.Top);
        SKRect clip = canvas.LocalClipBounds;
        lit.DrawLight(canvas, clip.Left, clip.Right);
        canvas.RestoreToCount(saved);
    }

    private void NotePress(Element pressed)
    {
        if (Of(pressed) != this)
            return;
        (LastPressed, LastThing) = (Time.Real, pressed);
        // What is pressed on a sheet belongs to what has opened that.
        if (pressed.FindAbove<ScreenColumn>() != this)
            return;
        Element? thing = pressed;
        while (thing is not null and not ButtonBase { IsThing: true })
            thing = thing.Parent;
        _pressed = (ButtonBase?)thing;
    }

    private void ShowLit()
    {
        _lit?.IsLit = IsAside;
        // A window that is narrow for a while hides it, but the page is still there.
        if (IsInFront)
            (_lit, _subject) = (null, null);
    }

    private void Change(ref bool field, bool value)
    {
        if (field == value)
            return;
        bool wasAside = IsAside;
        field = value;
        Redraw();
        ShowLit();
        if (IsAside == wasAside)
            return;
        foreach (ButtonBase button in FindAll<ButtonBase>(withHidden: true).ToArray())
            button.OnAsideChanged();
        if (!wasAside || !IsInFront)
            return;
        foreach (Element element in Screen.FindAll<Element>().ToArray())
            foreach (IReturnedTo screen in element.Behaviours.Prepend<Component>(element).OfType<IReturnedTo>().ToArray())
                Guard.Call(screen, static one => one.ReturnedTo());
    }
}
