using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Layout;

namespace Zarn.Engine.Input;

/// <summary>The one component that gets the keys, and the way of the keyboard through what lies on top.</summary>
internal sealed class Focus(Stage stage)
{
    // The sign of the focus may stand this far outside its element.
    private const float Reach = 24;

    /// <summary>For so long nobody can have read what came up, and a press was meant for what was there before.</summary>
    private static readonly TimeSpan _readingTime = TimeSpan.FromSeconds(0.3);

    private readonly List<FocusScope> _scopes = [];
    private FocusScope? _top;
    private ISelectable? _selected, _lastBelow, _awaited;
    private Element? _pressed;
    // The list whose row was taken away while the keyboard was on it, and where that was.
    private (Element List, Vector2 At)? _lost;
    // Where the keyboard is: it goes on from there when a press has made its element disappear.
    private Vector2? _place;
    private bool _isSeen, _asks;
    private TimeSpan _come = TimeSpan.MinValue, _takenAway = TimeSpan.MinValue;

    /// <summary>Whether the focus has only just come to something by itself.</summary>
    public bool HasJustCome => Time.Real < _come + _readingTime;

    /// <summary>The uppermost of what keeps the keyboard inside.</summary>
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
        // Who went on beside it does so without it, now or when what lies on top has gone.
        ISelectable? beside = scope == _top ? _selected : scope.Last;
        if (!scope.Holds && beside is Component { Exists: true } outside && !scope.Owner.Holds(outside.Owner))
            Remember(Uppermost(_scopes.Where(one => scope.Owner.LiesAbove(one.Owner))), beside);
        GoToTop();
    }

    /// <summary>What was hidden or ended has no focus any more, and what comes into sight again has it back.</summary>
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

    /// <summary>What the keyboard is on, or was before something came to lie over it, may have been made anew.</summary>
    public void GoOnWithSuccessors()
    {
        Selected = Successor.Or(_selected);
        (_awaited, _lastBelow) = (Successor.OrLater(_awaited), Successor.OrLater(_lastBelow));
        foreach (FocusScope scope in _scopes)
            scope.Last = Successor.OrLater(scope.Last);
    }

    /// <summary>A row that has the focus is about to show something else. The keyboard stays at its place in the list.</summary>
    public void Lose()
    {
        Element? row = (_selected as Component)?.Owner;
        Selected = null;
        if (_isSeen && row?.FindAbove<IOneStop>() is Element list)
            _lost = (list, row.CanvasArea.Centre);
    }

    /// <summary>
    /// The pointer went down here. Only what is typed into takes the keys with a press: a button that Enter pressed again
    /// would buy twice. But Tab goes on from there.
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

    /// <summary>Lets the player type into a field. What lies over it keeps the keyboard, and leaves it to the field when it goes.</summary>
    public void GoOnTyping(ISelectable field)
    {
        Element place = ((Component)field).Owner;
        if (WhatLiesOnTop()(place))
            Selected = field;
        else
            Remember(place.FindAbove<FocusScope>(), field);
    }

    /// <summary>Goes where a key leads; returns whether it leads anywhere.</summary>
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

    /// <summary>Whether the last thing that was pressed, by hand or keyboard, lies on an element.</summary>
    public bool WasLastIn(Element element) => Current is Component { Exists: true } current && element.Holds(current.Owner);

    /// <summary>Shows where the keyboard is, over everything, but not where masks cut its element off.</summary>
    public void Draw(SKCanvas canvas, in Matrix3x2 canvasToPixels)
    {
        if (!_isSeen || !IsShown(_selected))
            return;
        Element element = ((Component)_selected!).Owner;
        // What has come over it may leave the keyboard there, as a lesson does. No key would press it.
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
        // Between two pages that go one after the other, the screen below them isn't shown.
        Remember(_top, _selected ?? _awaited);
        _top = top;
        (_pressed, _lost, _place) = (null, null, null);
        ISelectable? last = top is null ? _lastBelow : top.Last;
        GoBackTo(IsShown(last) ? last : null);
        // A page that was covered is shown only when the one above it begins to move.
        _awaited = _selected is null ? last : null;
        _asks = _isSeen && last is null && top is { Asks: true };
        stage.Input.Pointing.LetGo();
    }

    /// <summary>Who presses an answer twice doesn't mean the button that has asked. Who was writing there goes on.</summary>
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
        // It may still be on its way in.
        _asks = _selected is null && stops.Count == 0;
        if (_selected is null && NextThing(stops) is { } answer && GoTo(answer))
            _come = Time.Real;
    }

    /// <summary>
    /// Nothing was chosen that could be pressed. One sees where the keyboard begins, and the next press counts. Where nothing stands out it
    /// doesn't begin: what is read first is mostly the way back, and who presses on would leave the screen.
    /// </summary>
    private bool Begin()
    {
        // Who presses twice means what was there a moment ago.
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

    /// <summary>The one where reading begins. A list that was scrolled has its rows in another order.</summary>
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
        // A thing that stands alone has the others around it.
        if (around is not { Count: > 1 })
            around = [.. stops.SelectMany(static members => members)];
        ISelectable? nearest = SeenInstead(current, around, side) ?? Nearest(around, current, side);
        // Where a row of tabs or a list ends, it goes on with what is above or below. A row half out of sight has no next one yet: that comes once it is seen whole.
        if (nearest is null && side.Y != 0)
            nearest = EndsThere(((Component)current).Owner.FindAbove<RowList>(), side) ? Nearest(stops.SelectMany(static members => members), current, side) : current;
        return nearest is not null && GoTo(nearest);
    }

    /// <summary>Page Down and its like may have left the keyboard behind. Then it goes on with what one sees of the list.</summary>
    private static ISelectable? SeenInstead(ISelectable current, List<ISelectable> around, Vector2 side)
    {
        if (((Component)current).Owner.FindAbove<ScrollView>() is not { } view || IsSeen(current))
            return null;
        IEnumerable<ISelectable> seen = around.Where(IsSeen);
        return side.X + side.Y > 0 ? seen.MinBy(WhereRead) : seen.MaxBy(WhereRead);

        bool IsSeen(ISelectable thing) => view.CanvasArea.Contains(CentreOf(thing)) && view.Holds(((Component)thing).Owner);
    }

    private static IStandsBeside? ColumnOf(ISelectable thing) => ((Component)thing).Owner.FindAbove<IStandsBeside>();

    /// <summary>A long list has only the rows that one sees; there may be more.</summary>
    private static bool EndsThere(RowList? list, Vector2 side) => list is null || (side.Y < 0 ? list.Offset.Y <= 0 : list.Offset.Y >= list.Range.Y);

    private static ISelectable? Nearest(IEnumerable<ISelectable> things, ISelectable current, Vector2 side)
    {
        Area from = ((Component)current).Owner.CanvasArea;
        return things.Where(thing => thing != current && To(thing) is not null).MinBy(To);

        float? To(ISelectable thing) => Distance(from, ((Component)thing).Owner.CanvasArea, side);
    }

    /// <summary>How far it is to something on that side; what stands aside is farther than it looks. Null for what isn't there.</summary>
    private static float? Distance(in Area from, in Area to, Vector2 side)
    {
        const float aside = 3, tieBreak = 0.01f;
        Vector2 way = to.Centre - from.Centre;
        float along = Vector2.Dot(way, side);
        if (along < 1)
            return null;
        float gapX = Math.Max(0, Math.Max(to.Left - from.Right, from.Left - to.Right)), gapY = Math.Max(0, Math.Max(to.Top - from.Bottom, from.Top - to.Bottom));
        // What lies on another part of the screen isn't what one looks for to the side.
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

    /// <summary>Scrolls the list that the keyboard is in, else the one that lies on top.</summary>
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

    /// <summary>Where the keyboard is, or goes on from.</summary>
    private ISelectable? Current => _selected ?? (_pressed is { ActiveInTree: true } pressed ? pressed.FindAbove<ISelectable>() : null);

    private static Vector2 CentreOf(ISelectable selectable) => ((Component)selectable).Owner.CanvasArea.Centre;

    private static bool IsShown(ISelectable? selectable) => selectable is Component { Exists: true, Owner.ActiveInTree: true };
}
