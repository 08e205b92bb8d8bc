using System.Diagnostics.CodeAnalysis;
using Zarn.Engine.Input;

namespace Zarn.Engine;

/// <summary>
/// A thing on the screen: a rectangle with children, where later ones are drawn over earlier ones. A screen is a class derived from it
/// that builds its children in the constructor, and gets its data through the constructor or one method <c>Show</c>.
/// </summary>
public partial class Element : Component
{
    private List<Behaviour>? _behaviours;
    private ElementList? _children;
    private bool _active = true;
    private string? _name;

    /// <summary>An empty element, to be filled by an initialiser or a derived class.</summary>
    public Element() => CatchesInput = this is IPointerHandler;

    /// <summary>A name for the log and for tests; the type's name unless it is set.</summary>
    public string Name
    {
        get => _name ?? GetType().Name;
        set => _name = value;
    }

    public sealed override Element Owner => this;

    /// <summary>The element that holds this one.</summary>
    public Element? Parent { get; private set; }

    /// <summary>
    /// The same as <see cref="Parent"/>, but kept after the element is destroyed, so that its former place can still be found.
    /// </summary>
    internal Element? Holder { get; private set; }

    /// <summary>The elements on this one, the lowest first. Setting it destroys the former ones.</summary>
    [AllowNull]
    public ElementList Children
    {
        get => _children ??= new ElementList(this);
        set
        {
            Children.Clear();
            if (value is null)
                return;
            foreach (Element child in value.Items)
                Children.Add(child);
        }
    }

    /// <summary>The element's own flag. It is shown when those of all its ancestors are set too: <see cref="ActiveInTree"/>.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (_active == value)
                return;
            MainThread.Assert();
            _active = value;
            InvalidateLayout();
            if (Parent is not { ActiveInTree: true })
                return;
            if (value)
                Appear();
            else
                Disappear();
        }
    }

    /// <summary>Whether the element is shown: its own flag and those of all its ancestors up to the stage.</summary>
    public bool ActiveInTree { get; private set; }

    /// <summary>Its place among its siblings; 0 is the lowest.</summary>
    public int Index
    {
        get => Parent?.Children.Items.IndexOf(this) ?? 0;
        set
        {
            if (Parent is null)
                return;
            List<Element> siblings = Parent.Children.Items;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Parent.InvalidateLayout();
        }
    }

    /// <summary>Moves the element above all its siblings.</summary>
    public void BringToFront() => Index = int.MaxValue;

    /// <summary>Adds a behaviour, which lives as long as the element.</summary>
    public T Add<T>(T behaviour) where T : Behaviour
    {
        if (!Exists)
        {
            EngineLog.Error($"{Name} is gone; nothing can be added to it.");
            return behaviour;
        }
        behaviour.Attach(this);
        (_behaviours ??= []).Add(behaviour);
        if (behaviour is IPointerHandler)
            CatchesInput = true;
        if (!ActiveInTree)
            return behaviour;
        behaviour.Create();
        behaviour.Enable();
        return behaviour;
    }

    /// <summary>The element's behaviours. They can also be given in an initialiser.</summary>
    public IReadOnlyList<Behaviour> Behaviours
    {
        get => _behaviours is null ? [] : _behaviours;
        init
        {
            foreach (Behaviour behaviour in value)
                Add(behaviour);
        }
    }

    /// <summary>The first component of a type on this element itself.</summary>
    public T? Get<T>() where T : class
    {
        if (this is T self)
            return self;
        if (_behaviours is null)
            return null;
        foreach (Behaviour behaviour in _behaviours)
            if (behaviour is T found)
                return found;
        return null;
    }

    /// <summary>The first component of a type on this element or below it, in tree order.</summary>
    public T? Find<T>(bool withHidden = false) where T : class => FindAll<T>(withHidden).FirstOrDefault();

    /// <summary>All components of a type on this element and below it, in tree order.</summary>
    public IEnumerable<T> FindAll<T>(bool withHidden = false) where T : class
    {
        if (!withHidden && !ActiveInTree)
            yield break;
        if (Get<T>() is { } own)
            yield return own;
        if (_children is null)
            yield break;
        foreach (Element child in _children.Items.ToArray())
            foreach (T found in child.FindAll<T>(withHidden))
                yield return found;
    }

    /// <summary>The first component of a type on this element or above it.</summary>
    public T? FindAbove<T>() where T : class
    {
        for (Element? element = this; element is not null; element = element.Parent)
            if (element.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>The first element with this name, from this one down, including hidden ones.</summary>
    public Element? Find(string name) => FindAll<Element>(withHidden: true).FirstOrDefault(e => e.Name == name);

    /// <summary>
    /// Moves the element to another parent, above the children there. With <paramref name="keepOnScreen"/> it stays at the same place
    /// on the screen.
    /// </summary>
    public void MoveTo(Element parent, bool keepOnScreen = false)
    {
        if (!keepOnScreen)
        {
            parent.Children.Add(this);
            return;
        }
        System.Numerics.Vector2 pivot = Size * Pivot, before = ToCanvas(pivot);
        (float width, float height) = (Width, Height);
        parent.Children.Add(this);
        Place = new Place(default, default, Pivot, parent.FromCanvas(before), new(width, height));
    }

    /// <summary>Destroys the element with its components and all elements on it. Harmless when it is destroyed already.</summary>
    public void Destroy()
    {
        if (!Exists)
            return;
        MainThread.Assert();
        // Marked first, so that code that hears of the end can't show the element again.
        MarkGone();
        if (ActiveInTree)
            Disappear();
        List<Component> all = [];
        Collect(all, shownOnly: false);
        Element? parent = Parent;
        Parent = null;
        parent?.Children.Items.Remove(this);
        foreach (Component component in all)
            component.MarkGone();
        foreach (Component component in all)
            component.End();
        parent?.InvalidateLayout();
    }

    /// <summary>Destroys one behaviour; the element stays.</summary>
    public void Remove(Behaviour behaviour)
    {
        if (_behaviours?.Remove(behaviour) != true)
            return;
        behaviour.Disable();
        behaviour.MarkGone();
        behaviour.End();
    }

    /// <summary>Whether the other one is this element or lies on it, at any depth.</summary>
    public bool Holds(Element? other)
    {
        while (other is not null && other != this)
            other = other.Parent;
        return other is not null;
    }

    internal void MoveInto(Element parent, int index)
    {
        MainThread.Assert();
        if (!parent.Exists || !Exists)
        {
            EngineLog.Error($"{Name} can't go into {parent.Name}: one of them is gone.");
            return;
        }
        if (Parent is { } old)
        {
            if (old == parent && old.Children.Items.IndexOf(this) < index)
                index--;
            old.Children.Items.Remove(this);
            old.InvalidateLayout();
        }
        Holder = Parent = parent;
        parent.Children.Items.Insert(Math.Clamp(index, 0, parent.Children.Items.Count), this);
        _laidByGroup = false;
        InvalidateLayout();
        if (parent.ActiveInTree && _active && !ActiveInTree)
            Appear();
        else if (!parent.ActiveInTree && ActiveInTree)
            Disappear();
        else if (ActiveInTree)
            TellInteractable();
    }

    /// <summary>Makes this element the root of a tree.</summary>
    internal void BecomeRoot() => Appear();

    private void Appear()
    {
        if (!Exists)
            return;
        List<Component> shown = [];
        MarkShown(shown);
        // A component that has been told may hide the others.
        foreach (Component component in shown)
            if (component.Owner.ActiveInTree)
                component.Create();
        foreach (Component component in shown)
            if (component.Owner.ActiveInTree)
                component.Enable();
    }

    private void Disappear()
    {
        List<Component> hidden = [];
        Collect(hidden, shownOnly: true);
        foreach (Component component in hidden)
            component.Owner.ActiveInTree = false;
        // A component that is disabled may move others to a place where they are shown. Those stay enabled.
        foreach (Component component in hidden)
            if (!component.Owner.ActiveInTree)
                component.Disable();
    }

    private void MarkShown(List<Component> shown)
    {
        ActiveInTree = true;
        shown.Add(this);
        if (_behaviours is not null)
            shown.AddRange(_behaviours);
        if (_children is null)
            return;
        foreach (Element child in _children.Items)
            if (child._active)
                child.MarkShown(shown);
    }

    internal void Collect(List<Component> components, bool shownOnly)
    {
        if (shownOnly && !ActiveInTree)
            return;
        components.Add(this);
        if (_behaviours is not null)
            components.AddRange(_behaviours);
        if (_children is null)
            return;
        foreach (Element child in _children.Items)
            child.Collect(components, shownOnly);
    }
}
