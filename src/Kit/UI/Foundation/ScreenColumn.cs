using SkiaSharp;
using Zarn.Engine.Input;

namespace Zarn.UI.Foundation;

/// <summary>
/// The ground of the main menu or of a page, with the light at its top. In a wide window two columns stand side by side. Each remembers the
/// element that was pressed last, because the next page opens beside its column.
/// </summary>
internal class ScreenColumn : Element, IStandsBeside, ILightsThings
{
    private static readonly Color _shadow = Color.Rgb(0).Fade(0.6f);

    private SKMaskFilter? _blur;
    private bool _isInFront = true, _hasNeighbour;
    private ButtonBase? _pressed, _lit;
    private object? _subject;

    /// <param name="screen">The parts of the screen, above the ground.</param>
    public ScreenColumn(params ReadOnlySpan<Element> screen)
    {
        Place = Place.Fill();
        Overhang = Columns.Shadow;
        // Makes the pointer find texts and the like, which take no input themselves but may have tips.
        CatchesInput = true;
        Children = [new Element { Place = Place.Fill(), Mask = Mask.Rectangle, Children = [new Box(Palette.BackGround) { Place = Place.Fill() }, new TopGlow(), .. screen] }];
    }

    /// <summary>Raised when its place has changed.</summary>
    public event Action? Moved;

    /// <summary>When the player pressed something on the column, or on a sheet over it.</summary>
    public TimeSpan LastPressed { get; private set; }

    /// <summary>Whether it is the uppermost screen. In a narrow window no other is visible.</summary>
    public bool IsInFront { get => _isInFront; set => Change(ref _isInFront, value); }

    /// <summary>Whether it is a column of a wide window, with another one beside it or room for one.</summary>
    public bool HasNeighbour { get => _hasNeighbour; set => Change(ref _hasNeighbour, value); }

    /// <summary>The width of its shadow on the left. It must not fall on the other column.</summary>
    public float ShadowAtLeft { get; set => Redraw(ref field, value); } = Columns.Shadow;

    /// <summary>Whether it stands beside the uppermost screen.</summary>
    public bool IsAside => HasNeighbour && !IsInFront;

    /// <summary>The element with everything that belongs to the screen.</summary>
    protected virtual Element Screen => this;

    /// <summary>The column that an element belongs to, also through a sheet. Toasts belong to the uppermost screen.</summary>
    public static ScreenColumn? Of(Element element) => element.FindAbove<ScreenColumn>() ?? element.FindAbove<IOverScreen>()?.Column;

    /// <summary>The width of the screen that an element belongs to, which may be only a half of the window.</summary>
    public static float WidthAround(Element element) => element.FindAbove<ScreenColumn>()?.Width ?? Stage.Current.Canvas.X;

    /// <summary>The column of the uppermost screen; null in scenes without columns.</summary>
    public static ScreenColumn? InFront => Stage.Current.Root.FindAll<ScreenColumn>().LastOrDefault(static column => column.IsInFront);

    /// <summary>The column on which something was pressed last.</summary>
    public static ScreenColumn? Pressed => Stage.Current.Root.FindAll<ScreenColumn>().MaxBy(static column => column.LastPressed);

    /// <summary>Marks the pressed button, because it has opened a page. The mark disappears when that page is closed.</summary>
    public void LightPressed()
    {
        _lit?.IsLit = false;
        (_lit, _subject) = (_pressed, _pressed?.Subject);
        ShowLit();
    }

    /// <summary>Removes the mark, because the page beside the column was opened from elsewhere.</summary>
    public void PutOut()
    {
        _lit?.IsLit = false;
        (_lit, _subject) = (null, null);
        Redraw();
    }

    /// <summary>Marks the button with another subject, because the page that was opened from the column shows that now.</summary>
    public void Light(object subject)
    {
        _lit?.IsLit = false;
        // The whole column may be hidden for now, such as in a narrow window. Otherwise what is hidden on it, such as another tab, doesn't count.
        (_lit, _subject) = (Screen.FindAll<ButtonBase>(withHidden: !ActiveInTree).FirstOrDefault(thing => Equals(thing.Subject, subject)), subject);
        ShowLit();
    }

    /// <summary>Called when the subject of a button has changed. The mark moves to the button that has the marked subject now.</summary>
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

    /// <summary>Counts as a press on the column, so that the next page opens beside it.</summary>
    public void CountAsPressed() => LastPressed = Time.Real;

    /// <summary>Tells the sheets over the column that it has moved.</summary>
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
        // The shadow is drawn longer than the window, because it fades at its ends.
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
        // The mark is cut off only at edges where a mask also cuts off the button.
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
        LastPressed = Time.Real;
        // A press on a sheet doesn't change the marked button, which is below the sheet.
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
        // The column can also be hidden for a while, because the window is narrow. The mark is then kept.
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
