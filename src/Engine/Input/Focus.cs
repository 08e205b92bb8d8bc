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
    private ISelectable? _selected, _lastBelow, _awaited;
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
        if (!scope.Holds && beside is Component { Exists: true } outside && !scope.Owner.Holds(outside.Owner))
            Remember(Uppermost(_scopes.Where(one => scope.Owner.LiesAbove(one.Owner))), beside);
        GoToTop();
    }

    /// <summary>Takes the focus from an element that is hidden or destroyed, and gives it back when the element is shown again.</summary>
    public void Check()
    {
        if (IsShown(_selected))
            _place = CentreOf(_selected!);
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
        (_awaited, _lastBelow) = (Successor.OrLater(_awaited), Successor.OrLater(_lastBelow));
        foreach (FocusScope scope in _scopes)
            scope.Last = Successor.OrLater(scope.Last);
    }

    /// <summary>
    /// Takes the focus from a row whose view is about to show another row. It then goes to the row at the same place in the list.
    /// </summary>
    public void Lose()
    {
        Element? row = (_selected as Component)?.Owner;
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
        else if (_selected is not { KeepsFocus: true } && (_selected as Component)?.Owner.Holds(pressed) != true)
            Selected = null;
    }

    /// <summary>Gives the focus to a text field. If something lies over the field, the field gets it when that is gone.</summary>
    public void GoOnTyping(ISelectable field)
    {
        Element place = ((Component)field).Owner;
        if (WhatLiesOnTop()(place))
            Selected = field;
        else
            Remember(place.FindAbove<FocusScope>(), field);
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
    public bool WasLastIn(Element element) => Current is Component { Exists: true } current && element.Holds(current.Owner);

    /// <summary>Draws the ring around the focused element, above everything, but cut off by the element's masks.</summary>
    public void Draw(SKCanvas canvas, in Matrix3x2 canvasToPixels)
    {
        if (!_isSeen || !IsShown(_selected))
            return;
        Element element = ((Component)_selected!).Owner;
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
        _selected!.DrawFocus(canvas);
        canvas.RestoreToCount(saved);
    }

    private void GoToTop()
    {
        FocusScope? top = Uppermost(_scopes);
        if (top == _top)
            return;
        // When one page replaces another, the screen below them is hidden, so its focus is remembered until it is shown.
        Remember(_top, _selected ?? _awaited);
        _top = top;
        (_pressed, _lost, _place) = (null, null, null);
        ISelectable? last = top is null ? _lastBelow : top.Last;
        GoBackTo(IsShown(last) ? last : null);
        // A page that was covered is shown only when the one above it begins to move away.
        _awaited = _selected is null ? last : null;
        _asks = _isSeen && last is null && top is { Asks: true };
        stage.Input.Pointing.LetGo();
    }

    /// <summary>
    /// Gives the focus back to what had it before. For a moment a button there can't be pressed, because a player who presses the
    /// answer of a popup twice doesn't mean it. A text field can be used at once.
    /// </summary>
    private void GoBackTo(ISelectable? last)
    {
        Selected = last;
        if (last is { WantsText: false })
            _come = Time.Real;
    }

    private static FocusScope? Uppermost(IEnumerable<FocusScope> scopes) =>
        scopes.Aggregate<FocusScope, FocusScope?>(null, static (top, one) => top is null || one.Owner.LiesAbove(top.Owner) ? one : top);

    private void Remember(FocusScope? scope, ISelectable? last)
    {
        if (scope is null)
            _lastBelow = last;
        else
            scope.Last = last;
    }

    private void Return(Element list, Vector2 at)
    {
        if (!list.ActiveInTree)
            _lost = null;
        else if (FocusOrder.Of(list, WhatLiesOnTop()) is [var rows, ..])
            Selected = rows.MinBy(row => Vector2.DistanceSquared(CentreOf(row), at));
    }

    private void LeadToAnswer()
    {
        List<List<ISelectable>> stops = Stops();
        // Tried again in the next frame while the popup is still on its way in.
        _asks = _selected is null && stops.Count == 0;
        if (_selected is null && NextThing(stops) is { } answer && GoTo(answer))
            _come = Time.Real;
    }

    /// <summary>
    /// Enter was pressed while nothing had the focus. The focus appears at the element that stands out, and the next press counts. Without such
    /// an element it doesn't appear: the first one is mostly the way back, and a player who presses on would leave the screen.
    /// </summary>
    private bool Begin()
    {
        // A second press within a moment was meant for an element that has just disappeared.
        if ((Current is Component current && stage.Input.Reaches(current.Owner)) || Time.Real < _takenAway + _readingTime || !GoOn(1, orBegin: false))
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
        return GoTo(next.Find(static member => member is Pressable { IsNextThing: true } or Pressable { KeepSelected: true }) ?? First(next));
    }

    /// <summary>The member that is read first. A list that has been scrolled may hold its rows in another order.</summary>
    private static ISelectable First(List<ISelectable> members) => members.MinBy(WhereRead)!;

    private static (float Top, float X) WhereRead(ISelectable thing) => (((Component)thing).Owner.CanvasArea.Top, CentreOf(thing).X);

    private ISelectable? NextThing(List<List<ISelectable>> stops)
    {
        Element? wanted = Holding?.Wanted?.Invoke();
        IEnumerable<ISelectable> things = stops.SelectMany(static members => members);
        return things.FirstOrDefault(member => wanted?.Holds(((Component)member).Owner) ?? member is Pressable { IsNextThing: true });
    }

    private ISelectable? NearestToPlace(List<List<ISelectable>> stops) =>
        _place is { } place ? stops.SelectMany(static members => members).MinBy(member => Vector2.DistanceSquared(CentreOf(member), place)) : null;

    private bool GoTowards(Vector2 side)
    {
        if (Current is not { } current)
            return GoOn(1);
        IStandsBeside? column = ColumnOf(current);
        List<List<ISelectable>> stops = [.. Stops().Where(members => column is null || (ColumnOf(members[0]) ?? column) == column)];
        List<ISelectable>? around = stops.Find(members => members.Contains(current));
        // From an element that is a stop of its own, the arrows go to all others.
        if (around is not { Count: > 1 })
            around = [.. stops.SelectMany(static members => members)];
        ISelectable? nearest = SeenInstead(current, around, side) ?? Nearest(around, current, side);
        // At the end of a row of tabs or a list, the arrows go on to what is above or below. If the list has more rows that aren't made
        // yet, the focus stays until they are.
        if (nearest is null && side.Y != 0)
            nearest = EndsThere(((Component)current).Owner.FindAbove<RowList>(), side) ? Nearest(stops.SelectMany(static members => members), current, side) : current;
        return nearest is not null && GoTo(nearest);
    }

    /// <summary>
    /// If the focused row has been scrolled out of sight, as by Page Down, the first or last visible one instead; null when it is in
    /// sight.
    /// </summary>
    private static ISelectable? SeenInstead(ISelectable current, List<ISelectable> around, Vector2 side)
    {
        if (((Component)current).Owner.FindAbove<ScrollView>() is not { } view || IsSeen(current))
            return null;
        IEnumerable<ISelectable> seen = around.Where(IsSeen);
        return side.X + side.Y > 0 ? seen.MinBy(WhereRead) : seen.MaxBy(WhereRead);

        bool IsSeen(ISelectable thing) => view.CanvasArea.Contains(CentreOf(thing)) && view.Holds(((Component)thing).Owner);
    }

    private static IStandsBeside? ColumnOf(ISelectable thing) => ((Component)thing).Owner.FindAbove<IStandsBeside>();

    /// <summary>Whether the list ends in this direction. Only its visible rows exist, so there may be more.</summary>
    private static bool EndsThere(RowList? list, Vector2 side) => list is null || (side.Y < 0 ? list.Offset.Y <= 0 : list.Offset.Y >= list.Range.Y);

    private static ISelectable? Nearest(IEnumerable<ISelectable> things, ISelectable current, Vector2 side)
    {
        Area from = ((Component)current).Owner.CanvasArea;
        return things.Where(thing => thing != current && To(thing) is not null).MinBy(To);

        float? To(ISelectable thing) => Distance(from, ((Component)thing).Owner.CanvasArea, side);
    }

    /// <summary>
    /// A measure of the distance to an element in a direction. Elements off to the side count as farther away. Null when it isn't in
    /// that direction.
    /// </summary>
    private static float? Distance(in Area from, in Area to, Vector2 side)
    {
        const float aside = 3, tieBreak = 0.01f;
        Vector2 way = to.Centre - from.Centre;
        float along = Vector2.Dot(way, side);
        if (along < 1)
            return null;
        float gapX = Math.Max(0, Math.Max(to.Left - from.Right, from.Left - to.Right)), gapY = Math.Max(0, Math.Max(to.Top - from.Bottom, from.Top - to.Bottom));
        // Left and right don't lead to another part of the screen.
        if (side.X != 0 && gapY > gapX)
            return null;
        (float ahead, float beside) = side.X != 0 ? (gapX, gapY) : (gapY, gapX);
        return ahead + aside * beside + tieBreak * way.Length();
    }

    private bool GoTo(ISelectable next)
    {
        _isSeen = true;
        _pressed = null;
        Selected = next;
        stage.Redraw();
        Element element = ((Component)next).Owner;
        for (Element? above = element.Parent; above is not null; above = above.Parent)
            if (above is ScrollView view)
                view.Reveal(element);
        return true;
    }

    /// <summary>Scrolls the list that holds the focus or was pressed last, or else the uppermost one.</summary>
    private bool Scroll(Key key)
    {
        ScrollView? view = (Current as Component)?.Owner.FindAbove<ScrollView>() ?? _pressed?.FindAbove<ScrollView>();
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

    private static Vector2 CentreOf(ISelectable selectable) => ((Component)selectable).Owner.CanvasArea.Centre;

    private static bool IsShown(ISelectable? selectable) => selectable is Component { Exists: true, Owner.ActiveInTree: true };
}
