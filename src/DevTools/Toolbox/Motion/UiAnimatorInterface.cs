using Zarn.Engine.Motion;

namespace Zarn.DevTools.Toolbox.Motion;

/// <summary>
/// Plays named timelines beside the element that it is added to. Screens set triggers, flags and integers; a few rules say
/// which state follows. What is set while the element is hidden waits for its next show.
/// </summary>
public sealed partial class UiAnimatorInterface : Behaviour
{
    private readonly Dictionary<string, bool> _bools = [];
    private readonly Dictionary<string, int> _integers = [];
    private readonly List<Request> _requests = [];
    private readonly List<Action> _restore = [];
    private TweenSequence? _run;
    private Tween? _nextRequest;

    private enum RequestKind { State, Trigger, Parameters }

    /// <summary>The timelines by the names of their states.</summary>
    public Dictionary<string, Timeline> States { get; } = [];

    /// <summary>Which state follows from what is set; the first that fits.</summary>
    public IReadOnlyList<AnimatorRule> Rules { get; init; } = [];

    /// <summary>The state that every show begins with; without one everything stands as it was built.</summary>
    public string? FirstState { get; init; }

    /// <summary>Goes on after hiding where it was, in place of starting again.</summary>
    public bool KeepsPlace { get; init; }

    /// <summary>Name of the state that was entered last.</summary>
    public string? CurrentState { get; private set; }

    /// <summary>Enters a state now; its timeline begins with the next motion phase.</summary>
    public void Play(string state)
    {
        if (Enabled)
            Enter(state);
        else
            Ask(new(RequestKind.State, state));
    }

    /// <summary>Sets a trigger. Set twice before it is taken, it counts once.</summary>
    public void SetTrigger(string name) => Ask(new(RequestKind.Trigger, name));

    /// <summary>Takes a trigger back that was not taken yet.</summary>
    public void ResetTrigger(string name) => _requests.Remove(new(RequestKind.Trigger, name));

    /// <summary>Sets a flag.</summary>
    public void SetBool(string name, bool value)
    {
        _bools[name] = value;
        Ask(new(RequestKind.Parameters, name));
    }

    /// <summary>Sets an integer.</summary>
    public void SetInteger(string name, int value)
    {
        _integers[name] = value;
        Ask(new(RequestKind.Parameters, name));
    }

    /// <summary>A flag as it was set last.</summary>
    public bool GetBool(string name) => _bools.GetValueOrDefault(name);

    /// <summary>An integer as it was set last.</summary>
    public int GetInteger(string name) => _integers.GetValueOrDefault(name);

    /// <summary>Brings everything back to how it was built, forgets what was set, and begins with the first state.</summary>
    public void Rebind()
    {
        Stop();
        if (Enabled && FirstState is not null)
            Enter(FirstState);
    }

    /// <summary>Does now what the next motion phase would do: what was set takes effect, and the timeline shows its first moment.</summary>
    public void ApplyNow()
    {
        if (!Enabled)
            return;
        for (int waiting = _requests.Count; waiting > 0 && _requests.Count > 0; waiting--)
        {
            TakeNext();
            _run?.ShowNow();
        }
    }

    protected override void OnEnabled()
    {
        if (_run is not null)
            _run.Play();
        else if (FirstState is not null && CurrentState is null)
            Enter(FirstState);
        TakeRequestsInMotion();
    }

    protected override void OnDisabled()
    {
        _nextRequest?.Kill();
        _nextRequest = null;
        if (KeepsPlace)
            _run?.Pause();
        else
            Stop();
    }

    private void Ask(Request request)
    {
        // One that is set again keeps its place.
        if (!_requests.Contains(request))
            _requests.Add(request);
        if (Enabled)
            TakeRequestsInMotion();
    }

    /// <summary>One state a motion phase, so that of two triggers at once the first one's events come too.</summary>
    private void TakeRequestsInMotion()
    {
        if (_requests.Count == 0 || _nextRequest is { IsPlaying: true })
            return;
        _nextRequest = new TweenSequence().For(this).Then(() =>
        {
            TweenSequence? before = _run;
            while (_run == before && _requests.Count > 0)
                TakeNext();
            if (_run != before)
                _run?.ShowNow();
            TakeRequestsInMotion();
        });
    }

    private void TakeNext()
    {
        Request request = _requests[0];
        _requests.RemoveAt(0);
        if (StateAfter(request) is { } state)
            Enter(state);
    }

    private string? StateAfter(Request request)
    {
        switch (request.Kind)
        {
            case RequestKind.State:
                return request.Name;
            case RequestKind.Trigger:
                return Rules.Any(rule => rule.Trigger == request.Name) ? RuleFor(request.Name)?.State : request.Name;
            default:
                string? state = RuleFor(null)?.State ?? (GetBool(request.Name) && States.ContainsKey(request.Name) ? request.Name : null);
                // A flag that changes nothing must not start the state again that it has led to.
                return state == CurrentState ? null : state;
        }
    }

    private AnimatorRule? RuleFor(string? trigger) =>
        Rules.FirstOrDefault(rule => rule.Trigger == trigger && rule.When?.Invoke(this) != false);

    private void Enter(string state)
    {
        if (_restore.Count == 0)
            foreach (TransitionStep step in States.Values.SelectMany(static timeline => timeline.Steps))
                step.Remember(_restore, Owner);
        Halt();
        CurrentState = state;
        if (!States.TryGetValue(state, out Timeline? timeline))
        {
            EngineLog.Warning($"{Owner.Name} has no timeline for its state {state}.");
            return;
        }
        Play(timeline);
    }

    /// <summary>Plays a timeline in place of whatever is playing.</summary>
    internal TweenSequence Play(Timeline timeline, Action? ended = null)
    {
        Halt();
        StepRun run = timeline.Run(this);
        if (ended is not null)
            run.Line.Then(ended);
        _run = run.Line;
        run.Begin();
        return run.Line;
    }

    /// <summary>Leaves everything where it is.</summary>
    internal void Halt()
    {
        _run?.Kill();
        _run = null;
    }

    private void Stop()
    {
        _run?.Kill();
        (_run, CurrentState) = (null, null);
        foreach (Action restore in _restore)
            restore();
        _restore.Clear();
        _requests.Clear();
        _bools.Clear();
        _integers.Clear();
    }

    private readonly record struct Request(RequestKind Kind, string Name);
}
