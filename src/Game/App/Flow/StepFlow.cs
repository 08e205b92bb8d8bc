using Zarn.Online;

namespace Zarn.App.Flow;

/// <summary>
/// A flow of asynchronous steps: each does its work and returns the step that follows. The result of a step that the flow has left meanwhile
/// is ignored.
/// </summary>
/// <param name="name">For the log.</param>
/// <param name="failed">Called when a step throws or takes too long; it chooses the next step.</param>
/// <param name="changed">Called at every change, before the new step begins.</param>
internal sealed class StepFlow<T>(string name, Action<T, Exception> failed, Action<T, T>? changed = null) where T : struct, Enum
{
    private readonly StateMachine<T> _machine = new(name, LogLevel.Info, changed);
    private CancellationTokenSource _left = new();

    /// <summary>The step that runs; the enumeration's zero before the first.</summary>
    public T Current => _machine.CurrentState;

    /// <summary>Adds a step. Its token fires soon after the flow has left it; <paramref name="leave"/> runs at once.</summary>
    public void Add(T id, Func<CancellationToken, Task<T>> step, Action? leave = null) => _machine.Add(id, () => Background.Observe(Run(id, step)), leave: () =>
    {
        Leave();
        leave?.Invoke();
    });

    /// <summary>Adds a step with a time limit, for steps that wait for neither the player nor the connection.</summary>
    public void AddLimited(T id, Func<CancellationToken, Task<T>> step) => Add(id, left => step(left).InTime(left));

    /// <summary>Leaves the current step and begins another.</summary>
    public void SwitchTo(T id) => _machine.SwitchTo(id);

    /// <summary>Leaves the current step and begins no other.</summary>
    public void Stop() => _machine.Shutdown();

    private async Task Run(T id, Func<CancellationToken, Task<T>> step)
    {
        CancellationToken left = _left.Token;
        T next;
        try
        {
            next = await step(left);
        }
        catch (Exception error) when (!left.IsCancellationRequested)
        {
            // Cancels the step's work that is still running.
            Leave();
            failed(id, error);
            return;
        }
        catch (Exception late)
        {
            if (late is not OperationCanceledException)
                Logger.InfoLocal(LogCategory.Flow, "{0} failed after it was left: {1}", id, late.Message);
            return;
        }
        if (!left.IsCancellationRequested)
            SwitchTo(next);
    }

    private void Leave()
    {
        // Cancelled asynchronously, so that the code that waits for the token doesn't run in the middle of this change.
        Background.Observe(_left.CancelAsync());
        _left = new CancellationTokenSource();
    }
}
