using Zarn.Online;

namespace Zarn.App.Flow;

/// <summary>
/// A flow of steps that take their time, one after the other: each does its work and tells the next one. What a step still does
/// after the flow has left it changes nothing.
/// </summary>
/// <param name="name">For the log.</param>
/// <param name="failed">Told when a step throws or takes too long; it leads the flow on.</param>
/// <param name="changed">Told at every change, before the new step begins.</param>
internal sealed class StepFlow<T>(string name, Action<T, Exception> failed, Action<T, T>? changed = null) where T : struct, Enum
{
    private readonly StateMachine<T> _machine = new(name, LogLevel.Info, changed);
    private CancellationTokenSource _left = new();

    /// <summary>The step that runs; the enumeration's zero before the first.</summary>
    public T Current => _machine.CurrentState;

    /// <summary>Adds a step. Its token fires soon after the flow has left it; what must end at once does so in <paramref name="leave"/>.</summary>
    public void Add(T id, Func<CancellationToken, Task<T>> step, Action? leave = null) => _machine.Add(id, () => Background.Observe(Run(id, step)), leave: () =>
    {
        Leave();
        leave?.Invoke();
    });

    /// <summary>Adds a step that waits for neither the player nor the connection, and therefore not for ever.</summary>
    public void AddLimited(T id, Func<CancellationToken, Task<T>> step) => Add(id, left => step(left).InTime(left));

    /// <summary>Leaves the step that runs and begins another.</summary>
    public void SwitchTo(T id) => _machine.SwitchTo(id);

    /// <summary>Leaves the step that runs. None follows.</summary>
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
            // What is still under way of this step is to stop.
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
        // Whoever waits for the token goes on later, not inside the change that is under way.
        Background.Observe(_left.CancelAsync());
        _left = new CancellationTokenSource();
    }
}
