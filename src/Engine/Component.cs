namespace Zarn.Engine;

/// <summary>
/// Something that lives on an element and is told when the element is created, shown, hidden and destroyed. An element is its own first
/// component; others, which can be added to any element, are <see cref="Behaviour"/>s.
/// </summary>
/// <remarks>
/// In a new subtree all components are created before any is enabled, and parents before their children. OnStarted comes before the
/// first frame that shows the component. Only those that implement <see cref="IEachFrame"/>, <see cref="ILateFrame"/> or
/// <see cref="IFixedStep"/> are called in every frame, so all others cost nothing.
/// </remarks>
public abstract class Component
{
    private CancellationTokenSource? _gone;
    private List<Routine>? _routines;
    private List<Following>? _followings;
    private bool _paused, _ended;

    /// <summary>The element this component lives on.</summary>
    public abstract Element Owner { get; }

    /// <summary>True until the component or its element is destroyed.</summary>
    public bool Exists { get; private set; } = true;

    internal bool Created { get; private set; }
    internal bool Enabled { get; private set; }

    /// <summary>Whether the first frame since it was shown has begun.</summary>
    protected internal bool Started { get; private set; }

    /// <summary>Cancelled when this component is destroyed. Pass it to everything that is awaited for the component.</summary>
    public CancellationToken Gone
    {
        get
        {
            if (_gone is null)
            {
                _gone = new CancellationTokenSource();
                if (!Exists)
                    _gone.Cancel();
            }
            return _gone.Token;
        }
    }

    /// <summary>Called once, when the element is first shown, before anything in its subtree is enabled.</summary>
    protected virtual void OnCreated() { }

    /// <summary>Called each time the element is shown, before the call that shows it returns.</summary>
    protected virtual void OnEnabled() { }

    /// <summary>Called once, before the first frame, when the caller has finished setting the element up.</summary>
    protected virtual void OnStarted() { }

    /// <summary>Called each time the element is hidden, and before it is destroyed, before the call that does so returns.</summary>
    protected virtual void OnDisabled() { }

    /// <summary>Called once, when the component is destroyed.</summary>
    protected virtual void OnDestroyed() { }

    /// <summary>Called when the window is minimised or the machine suspended, and again when that ends. Losing the focus is no pause.</summary>
    protected virtual void OnPaused(bool paused) { }

    /// <summary>Called when the window is closed.</summary>
    protected virtual void OnQuitting() { }

    /// <summary>
    /// Shows a value that changes: calls <c>show</c> whenever this component comes into sight, and after each change while it is in
    /// sight. It ends with the component, so one call in the constructor is enough. <c>show</c> must not hide the element itself, which
    /// would hear of no further change, but may hide what is in it.
    /// </summary>
    public void Follow<T>(ILive<T> source, Action<T> show)
    {
        Following<T> following = new(this, source, show);
        (_followings ??= []).Add(following);
        if (Enabled)
            following.Begin();
    }

    /// <summary>Runs a function in steps, the first one at once. It ends when the element is hidden.</summary>
    public Routine Run(IEnumerator<Wait> steps)
    {
        Routine routine = new(this, steps);
        if (!Exists || !Owner.ActiveInTree)
        {
            // When the program is quitting, code that is still running may get here. That is no error.
            if (!Stage.Current.Quitting.IsCancellationRequested)
                EngineLog.Error($"{Owner.Name}: a routine can't start on a hidden element.");
            routine.Stop();
            return routine;
        }
        (_routines ??= []).Add(routine);
        Stage.Current.Routines.Begin(routine);
        return routine;
    }

    /// <summary>Calls <paramref name="action"/> every <paramref name="interval"/> of real time while this component is shown, and once now.</summary>
    public Routine Every(TimeSpan interval, Action action) => Run(Repeat(interval, action));

    /// <summary>Calls <paramref name="action"/> once after <paramref name="delay"/> of real time, unless the element hides before.</summary>
    public Routine After(TimeSpan delay, Action action) => Run(Later(delay, action));

    /// <summary>Stops every routine of this component.</summary>
    public void StopRoutines()
    {
        if (_routines is null)
            return;
        foreach (Routine routine in _routines.ToArray())
            routine.Stop();
    }

    /// <summary>Logs the failure of work that nobody awaits. Cancelled work hasn't failed.</summary>
    protected static void Forget(Task work) => Background.Observe(work);

    private static IEnumerator<Wait> Repeat(TimeSpan interval, Action action)
    {
        while (true)
        {
            Guard.Call(action);
            yield return Wait.RealTime(interval);
        }
    }

    private static IEnumerator<Wait> Later(TimeSpan delay, Action action)
    {
        yield return Wait.RealTime(delay);
        action();
    }

    internal void Forget(Routine routine) => _routines?.Remove(routine);

    internal void Create()
    {
        if (Created || !Exists)
            return;
        Created = true;
        Guard.Call(this, static c => c.OnCreated());
    }

    internal void Enable()
    {
        if (Enabled || !Created || !Exists)
            return;
        Enabled = true;
        Stage.Current.Enlist(this);
        Guard.Call(this, static c => c.OnEnabled());
        // Each of them may hide the component, which ends all of them.
        for (int i = 0; Enabled && i < _followings?.Count; i++)
            _followings[i].Begin();
    }

    internal void Start()
    {
        if (Started || !Enabled)
            return;
        Started = true;
        Guard.Call(this, static c => c.OnStarted());
    }

    internal void Disable()
    {
        if (!Enabled)
            return;
        Enabled = false;
        Stage.Current.Dismiss(this);
        StopRoutines();
        _followings?.ForEach(static following => following.End());
        Guard.Call(this, static c => c.OnDisabled());
    }

    internal void MarkGone() => Exists = false;

    internal void End()
    {
        // OnDestroyed may destroy the parent, which would end this component again.
        if (_ended)
            return;
        _ended = true;
        if (Created)
            Guard.Call(this, static c => c.OnDestroyed());
        if (_gone is null)
            return;
        // Code that awaits the token goes on from the queue, not inside the call that destroys the element.
        using (MainThread.Detached()) Guard.Call(_gone, static gone => gone.Cancel());
    }

    internal void Pause(bool paused)
    {
        // A component that was added during a pause isn't told that it ends.
        if (_paused == paused)
            return;
        _paused = paused;
        if (paused)
            Guard.Call(this, static c => c.OnPaused(true));
        else
            Guard.Call(this, static c => c.OnPaused(false));
    }

    internal void Quit() => Guard.Call(this, static c => c.OnQuitting());
}

/// <summary>A small behaviour that can be added to any element, such as a sound on click.</summary>
public abstract class Behaviour : Component
{
    private Element? _element;

    public override Element Owner => _element ?? throw new InvalidOperationException("This behaviour was not added to an element yet.");

    internal void Attach(Element element)
    {
        if (_element is not null)
            throw new InvalidOperationException("A behaviour lives on one element only.");
        _element = element;
    }
}

/// <summary>A component that is called once per frame while it is shown.</summary>
public interface IEachFrame
{
    /// <summary>Called once per frame. <see cref="Time.Delta"/> says how much game time has passed.</summary>
    void EachFrame();
}

/// <summary>A component that is called once per frame, after all <see cref="IEachFrame"/>s, routines and motions.</summary>
public interface ILateFrame
{
    /// <summary>Called once per frame, just before layout and drawing.</summary>
    void LateFrame();
}

/// <summary>A component that is called every 0.02 s of game time, up to five times a frame.</summary>
public interface IFixedStep
{
    /// <summary>Called for each step of <see cref="Time.FixedStep"/>.</summary>
    void FixedStep();
}
