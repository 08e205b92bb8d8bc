using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Layout;

namespace Zarn.Engine.Input;

/// <summary>Keeps the component that gets the keys, and moves it through the uppermost screen when the player uses the keyboard.</summary>
internal sealed class Focus(Stage stage)
{
    // How far the focus ring may reach beyond masks.
    private const float Reach = 24;

    /// <summary>A key that is pressed sooner than this after the focus moved by itself was meant for what had the focus before.</summary>
    private static readonly TimeSpan _readingTime = TimeSpan.FromSeconds(0.3);

    private readonly List<FocusScope> _scopes = [];
    private FocusScope? _top;
    private ISelectable? _selected, _awaited;
    private Element? _pressed;
    // The list whose focused row was taken away, and the place of that row.
    private (Element List, Vector2 At)? _lost;
    // The place of the focus. When its element disappears, the keyboard goes on from here.
    private Vector2? _place;
    private bool _isSeen, _asks;
    private TimeSpan _come = TimeSpan.MinValue, _takenAway = TimeSpan.MinValue;

    /// <summary>Whether the focus has just moved by itself.</summary>
    public bool HasJustCome => Time.Real < _come + _readingTime;

    /// <summary>The uppermost element that keeps the focus inside.</summary>
    public FocusScope? Screen => _top;

    public ISelectable? Selected
    {
        get => _selected;
        set
        {
            if (ReferenceEquals(_selected, value))
                return;
            ISelectable? before = _selected;
            (_selected, _awaited, _lost) = (value, null, null);
            if (before is not null)
                Guard.Call(before, static b => b.Deselected());
            if (value is not null && ReferenceEquals(_selected, value))
                Guard.Call(value, static v => v.Selected());
            stage.Input.SettleText();
            if (_isSeen)
                stage.Redraw();
        }
    }

    public void Enter(FocusScope scope)
    {
        _scopes.Add(scope);
        GoToTop();
    }

    public void Leave(FocusScope scope)
    {
        _scopes.Remove(scope);
        // The focus was outside this scope, on an element beside it. That is remembered for whatever lies below the scope.
        ISelectable? beside = scope == _top ? _selected : scope.Last;
        if (!scope.Holds && beside is { Owner.Exists: true } && !scope.Owner.Holds(beside.Owner))
            Uppermost(_scopes.Where(one => scope.Owner.LiesAbove(one.Owner)))?.Last = beside;
        GoToTop();
    }

    /// <summary>Takes the focus from an element that is hidden or destroyed, and gives it back when the element is shown again.</summary>
    public void Check()
    {
        if (IsShown(_selected))
            _place = _selected.Owner.CanvasArea.Centre;
        else if (_selected is not null)
            (Selected, _takenAway) = (null, Time.Real);
        if (_awaited is not null && IsShown(_awaited))
            GoBackTo(_awaited);
        if (_lost is var (list, at))
            Return(list, at);
        if (_asks)
            LeadToAnswer();
    }

    /// <summary>Replaces elements that have been destroyed and made anew, wherever the focus is or would return to.</summary>
    public void GoOnWithSuccessors()
    {
        Selected = Successor.Or(_selected);
        _awaited = Successor.OrLater(_awaited);
        foreach (FocusScope scope in _scopes)
            scope.Last = Successor.OrLater(scope.Last);
    }

    /// <summary>
    /// Takes the focus from a row whose view is about to show another row. It then goes to the row at the same place in the list.
    /// </summary>
    public void Lose()
    {
        Element? row = _selected?.Owner;
        Selected = null;
        if (_isSeen && row?.FindAbove<IOneStop>() is Element list)
            _lost = (list, row.CanvasArea.Centre);
    }

    /// <summary>
    /// The pointer went down on an element. Only text fields get the focus by a press: on a button, a press of Enter afterwards would
    /// press it again, and might buy twice. Tab still goes on from the pressed element.
    /// </summary>
    public void Follow(Element? pressed)
    {
        (_pressed, _awaited, _lost, _place) = (pressed, null, null, null);
        if (_isSeen)
            stage.Redraw();
        _isSeen = _asks = false;
        if (pressed?.FindAbove<ISelectable>() is { WantsText: true } field)
            Selected = field;
        else if (_selected is not { KeepsFocus: true } && _selected?.Owner.Holds(pressed) != true)
            Selected = null;
    }

    /// <summary>Gives the focus to a text field. If something lies over the field, the field gets it when that is gone.</summary>
    public void GoOnTyping(ISelectable field)
    {
        if (WhatLiesOnTop()(field.Owner))
            Selected = field;
        else
            field.Owner.FindAbove<FocusScope>()?.Last = field;
    }

    /// <summary>Moves the focus or scrolls, depending on the key. Returns whether the key had an effect.</summary>
    public bool Move(Key key, bool back) => key switch
    {
        Key.Tab => GoOn(back ? -1 : 1),
        Key.Left => GoTowards(-Vector2.UnitX),
        Key.Right => GoTowards(Vector2.UnitX),
        Key.Up => GoTowards(-Vector2.UnitY),
        Key.Down => GoTowards(Vector2.UnitY),
        Key.PageUp or Key.PageDown or Key.Home or Key.End => Scroll(key),
        Key.Enter or Key.Space => Begin(),
        _ => false,
    };

    /// <summary>Whether the focus, or the last press of the pointer, is on this element or something on it.</summary>
    public bool WasLastIn(Element element) => Current is { Owner.Exists: true } current && element.Holds(current.Owner);

    /// <summary>Draws the ring around the focused element, above everything, but cut off by the element's masks.</summary>
    public void Draw(SKCanvas canvas, in Matrix3x2 canvasToPixels)
    {
        if (!_isSeen || !IsShown(_selected))
            return;
        Element element = _selected.Owner;
        // The element may be covered and keep the focus, as under a lesson. Keys don't press it then, so it gets no ring.
        if (_selected is Pressable && !stage.Input.Reaches(element))
            return;
        int saved = canvas.Save();
        for (Element? above = element.Parent; above is not null; above = above.Parent)
        {
            if (!above.Mask.Cuts)
                continue;
            canvas.SetMatrix(Drawing.Painter.ToSkia(above.CanvasMatrix * canvasToPixels));
            canvas.ClipRect(new SKRect(-Reach, -Reach, above.Width + Reach, above.Height + Reach));
        }
        canvas.SetMatrix(Drawing.Painter.ToSkia(element.CanvasMatrix * canvasToPixels));
        _selected.DrawFocus(canvas);
        canvas.RestoreToCount(saved);
    }

    private void GoToTop()
    {
        FocusScope? top = Uppermost(_scopes);
        if (top == _top)
            return;
        // When one page replaces another, the screen below them is hidden, so its focus is remembered until it is shown.
        _top?.Last = _selected ?? _awaited;
        _top = top;
        ISelectable? last = top?.Last;
        // What closes may take away the element that gets the focus back, so its place is remembered at once.
        (_pressed, _lost, _place) = (null, null, last?.Owner.CanvasArea.Centre);
        GoBackTo(IsShown(last) ? last : null);
        // A page that was covered is shown only when the one above it begins to move away.
        _awaited = _selected is null ? last : null;
        _asks = _isSeen && last is null && top is { Asks: true };
        stage.Input.Pointing.LetGo();
    }

    /// <summary>
    /// Gives the focus back to what had it before, or stands there now. For a moment a button there can't be pressed, because a player who
    /// presses the answer of a popup twice doesn't mean it. A text field can be used at once.
    /// </summary>
    private void GoBackTo(ISelectable? last)
    {
        Selected = last;
        if (last is { WantsText: false })
            _come = Time.Real;
    }

    private static FocusScope? Uppermost(IEnumerable<FocusScope> scopes) =>
        scopes.Aggregate<FocusScope, FocusScope?>(null, static (top, one) => top is null || one.Owner.LiesAbove(top.Owner) ? one : top);

    private void Return(Element list, Vector2 at)
    {
        if (!list.ActiveInTree)
            _lost = null;
        else if (FocusOrder.Of(list, WhatLiesOnTop()) is [var rows, ..])
            GoBackTo(rows.MinBy(row => Vector2.DistanceSquared(row.Owner.CanvasArea.Centre, at)));
    }

    private void LeadToAnswer()
    {
        _asks = false;
        if (_selected is not null)
            return;
        List<List<ISelectable>> stops = Stops();
        if (NextThing(stops) is { } answer && GoTo(answer))
            _come = Time.Real;
        else
            // Tried again in the next frame while the popup, or what is wanted of it, is still on its way in.
            _asks = stops.Count == 0 || Holding?.Wanted?.Invoke() is not null;
    }

    /// <summary>
    /// Enter was pressed while nothing had the focus. The focus appears at the element that stands out, and the next press counts. Without such
    /// an element it doesn't appear: the first one is mostly the way back, and a player who presses on would leave the screen.
    /// </summary>
    private bool Begin()
    {
        // A second press within a moment was meant for an element that has just disappeared.
        if ((Current is { } current && stage.Input.Reaches(current.Owner)) || Time.Real < _takenAway + _readingTime || !GoOn(1, orBegin: false))
            return false;
        _come = Time.Real;
        return true;
    }

    /// <param name="direction">1 for the next stop, -1 for the one before.</param>
    /// <param name="orBegin">Whether it begins with what is read first when there is nowhere to go on from.</param>
    private bool GoOn(int direction, bool orBegin = true)
    {
        List<List<ISelectable>> stops = Stops();
        if (stops.Count == 0)
            return false;
        int at = Current is { } current ? stops.FindIndex(members => members.Contains(current)) : -1;
        if (at >= 0)
            at = (at + direction + stops.Count) % stops.Count;
        else if ((NextThing(stops) ?? NearestToPlace(stops)) is { } begin)
            return GoTo(begin);
        else if (orBegin)
            at = 0;
        else
            return false;
        List<ISelectable> next = stops[at];
        return GoTo(next.Find(static member => member is Pressable { IsNextThing: true } or Pressable { KeepSelected: true }) ?? FocusOrder.First(next));
    }

    private ISelectable? NextThing(List<List<ISelectable>> stops)
    {
        Element? wanted = Holding?.Wanted?.Invoke();
        IEnumerable<ISelectable> things = stops.SelectMany(static members => members);
        return things.FirstOrDefault(member => wanted?.Holds(member.Owner) ?? member is Pressable { IsNextThing: true });
    }

    private ISelectable? NearestToPlace(List<List<ISelectable>> stops) =>
        _place is { } place ? stops.SelectMany(static members => members).MinBy(member => Vector2.DistanceSquared(member.Owner.CanvasArea.Centre, place)) : null;

    private bool GoTowards(Vector2 side)
    {
        List<List<ISelectable>> stops = Stops();
        if ((Current ?? NearestToPlace(stops)) is not { } from)
            return GoOn(1);
        // Unlike Tab, the arrows stay where the focus was, even if there is a main button. From a text field that was left they lead on.
        ISelectable? next = Current is null && !from.WantsText ? from : FocusPath.Towards(side, from, stops);
        return next is not null && GoTo(next);
    }

    private bool GoTo(ISelectable next)
    {
        _isSeen = true;
        _pressed = null;
        Selected = next;
        stage.Redraw();
        Element element = next.Owner;
        for (Element? above = element.Parent; above is not null; above = above.Parent)
            if (above is ScrollView view)
                view.Reveal(element);
        return true;
    }

    /// <summary>Scrolls the list that holds the focus or was pressed last, or else the uppermost one.</summary>
    private bool Scroll(Key key)
    {
        ScrollView? view = Current?.Owner.FindAbove<ScrollView>() ?? _pressed?.FindAbove<ScrollView>();
        if (view is not { ActiveInTree: true, Range.Y: > 0 })
        {
            Func<Element, bool> liesOnTop = WhatLiesOnTop();
            view = stage.Root.FindAll<ScrollView>().Where(one => one.Range.Y > 0 && liesOnTop(one)).Aggregate<ScrollView, ScrollView?>(null, static (top, one) => top?.LiesAbove(one) == true ? top : one);
        }
        view?.Page(key);
        return view is not null;
    }

    private List<List<ISelectable>> Stops()
    {
        stage.LayOut();
        return FocusOrder.Of(stage.Root, WhatLiesOnTop());
    }

    private Func<Element, bool> WhatLiesOnTop()
    {
        FocusScope? scope = Holding;
        Element? ground = scope?.Owner, wanted = scope?.Wanted?.Invoke();
        return element => ground is null || ground.Holds(element) || element.LiesAbove(ground) || wanted?.Holds(element) == true;
    }

    private FocusScope? Holding => Uppermost(_scopes.Where(static scope => scope.Holds));

    /// <summary>The focused element, or the last one that was pressed. Keys go on from here.</summary>
    private ISelectable? Current => _selected ?? (_pressed is { ActiveInTree: true } pressed ? pressed.FindAbove<ISelectable>() : null);

    private static bool IsShown([NotNullWhen(true)] ISelectable? selectable) => selectable is { Owner.ActiveInTree: true };
}
