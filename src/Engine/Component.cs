namespace Zarn.Engine;

/// <summary>
/// Something that lives on an element and is told when it appears, moves on, hides and goes.
/// An element is its own first component; small behaviours that fit anything are <see cref="Behaviour"/>s added to it.
/// </summary>
/// <remarks>
/// In a new subtree everything is created first, then everything enabled, parents before children; started comes before
/// the first frame that shows it. What should run every frame implements <see cref="IEachFrame"/>, <see cref="ILateFrame"/>
/// or <see cref="IFixedStep"/>, so that everything else costs nothing.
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

    /// <summary>Whether its first frame has begun.</summary>
    protected internal bool Started { get; private set; }

    /// <summary>Cancelled when this component is destroyed: for everything that is awaited on its behalf.</summary>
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

    /// <summary>Once, the first time the element is active in the tree, before anything of its subtree is enabled.</summary>
    protected virtual void OnCreated() { }

    /// <summary>At every show, inside the caller's call.</summary>
    protected virtual void OnEnabled() { }

    /// <summary>Once, after the first enabling and the caller's own set-up, before the first frame.</summary>
    protected virtual void OnStarted() { }

    /// <summary>At every hide and before the end, inside the caller's call.</summary>
    protected virtual void OnDisabled() { }

    /// <summary>Once, at the end.</summary>
    protected virtual void OnDestroyed() { }

    /// <summary>Window minimised or restored, machine suspended. Always in pairs; losing the focus is no pause.</summary>
    protected virtual void OnPaused(bool paused) { }

    /// <summary>The window was closed.</summary>
    protected virtual void OnQuitting() { }

    /// <summary>
    /// Shows something that changes: as it is whenever this component comes into sight, and again after each change. It rests while
    /// the component is hidden and ends with it, so it is said once, in the constructor.
    /// </summary>
    public void Follow<T>(ILive<T> source, Action<T> show)
    {
        Following<T> following = new(source, show);
        (_followings ??= []).Add(following);
        if (Enabled)
            following.Begin();
    }

    /// <summary>Runs a stepped function on this component; its first step runs now. It ends when the element hides.</summary>
    public Routine Run(IEnumerator<Wait> steps)
    {
        Routine routine = new(this, steps);
        if (!Exists || !Owner.ActiveInTree)
        {
            // What was underway when the program ended still comes to an end, on a stage that is gone.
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

    /// <summary>Watches over work that nobody awaits: its failure is logged, its cancellation is none.</summary>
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
        // One of them may hide the component, and with it end them all.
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
        // An element that ends its parent when it hears of its own end is ended by that too.
        if (_ended)
            return;
        _ended = true;
        if (Created)
            Guard.Call(this, static c => c.OnDestroyed());
        if (_gone is null)
            return;
        // Whoever waits for the token goes on from the queue, never inside the call that destroyed the element.
        using (MainThread.Detached()) Guard.Call(_gone, static gone => gone.Cancel());
    }

    internal void Pause(bool paused)
    {
        // Who came in the middle of a pause doesn't hear of its end.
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

/// <summary>Called once per frame while the component is shown.</summary>
public interface IEachFrame
{
    /// <summary>Game time passes in <see cref="Time.Delta"/>.</summary>
    void EachFrame();
}

/// <summary>Called once per frame after all per-frame calls, routines and motion.</summary>
public interface ILateFrame
{
    /// <summary>The last word before layout and drawing.</summary>
    void LateFrame();
}

/// <summary>Called every 0.02 s of game time, up to five times a frame.</summary>
public interface IFixedStep
{
    /// <summary>One step of <see cref="Time.FixedStep"/>.</summary>
    void FixedStep();
}
