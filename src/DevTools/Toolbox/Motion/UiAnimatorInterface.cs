using Zarn.Engine.Motion;

namespace Zarn.DevTools.Toolbox.Motion;

/// <summary>
/// Plays named timelines for its element. Screens set triggers, flags and integers, and rules decide which state follows. What is set
/// while the element is hidden takes effect when it is shown.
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

    /// <summary>The timelines, by the name of their state.</summary>
    public Dictionary<string, Timeline> States { get; } = [];

    /// <summary>The rules for changing the state. The first one that fits is used.</summary>
    public IReadOnlyList<AnimatorRule> Rules { get; init; } = [];

    /// <summary>The state that is entered whenever the element is shown; null to leave everything as it was built.</summary>
    public string? FirstState { get; init; }

    /// <summary>Whether the timeline continues where it was after hiding, instead of starting again.</summary>
    public bool KeepsPlace { get; init; }

    /// <summary>The name of the current state.</summary>
    public string? CurrentState { get; private set; }

    /// <summary>Enters a state. Its timeline starts in the next motion phase.</summary>
    public void Play(string state)
    {
        if (Enabled)
            Enter(state);
        else
            Ask(new(RequestKind.State, state));
    }

    /// <summary>Sets a trigger. If it is set again before it is used, it still counts only once.</summary>
    public void SetTrigger(string name) => Ask(new(RequestKind.Trigger, name));

    /// <summary>Cancels a trigger that hasn't been used yet.</summary>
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

    /// <summary>The current value of a flag.</summary>
    public bool GetBool(string name) => _bools.GetValueOrDefault(name);

    /// <summary>The current value of an integer.</summary>
    public int GetInteger(string name) => _integers.GetValueOrDefault(name);

    /// <summary>Restores all elements as they were built, clears all triggers, flags and integers, and starts with the first state.</summary>
    public void Rebind()
    {
        Stop();
        if (Enabled && FirstState is not null)
            Enter(FirstState);
    }

    /// <summary>Applies triggers, flags and integers now instead of in the next motion phase, and shows the timeline's beginning.</summary>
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
        // A request that is repeated keeps its place in the queue.
        if (!_requests.Contains(request))
            _requests.Add(request);
        if (Enabled)
            TakeRequestsInMotion();
    }

    /// <summary>
    /// Enters at most one new state in each motion phase, so that of two triggers at the same time the first one's events are raised
    /// too.
    /// </summary>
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
                // Setting a flag to the same value must not restart the state to which it has led.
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
        string? exitEvent = CurrentState is null ? null : States.GetValueOrDefault(CurrentState)?.ExitEvent;
        CurrentState = state;
        if (States.TryGetValue(state, out Timeline? timeline))
            Play(timeline);
        else
            EngineLog.Warning($"{Owner.Name} has no timeline for its state {state}.");
        // Last, because a listener may enter a state.
        if (exitEvent is not null)
            RaiseEventFromAnimation(exitEvent);
    }

    /// <summary>Plays a timeline, and stops the current one.</summary>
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

    /// <summary>Stops the current timeline. All elements stay as they are.</summary>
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
