using Zarn.Online.Retries;

namespace Zarn.UI.Behaviours;

/// <summary>
/// Asks again after a failure, each time a little later, for as long as its element is seen. Who comes back to that needn't wait.
/// </summary>
/// <param name="ask">Asks again.</param>
public sealed class AnotherTry(Action ask) : Behaviour
{
    private static readonly GrowingPause _pauses = new(TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(30));

    private Routine? _pause;
    private int _failures;

    /// <summary>Whether it is too early to ask again.</summary>
    public bool IsWaiting => _pause is not null;

    /// <summary>It has failed.</summary>
    public void Later()
    {
        if (Owner.ActiveInTree)
            _pause ??= After(_pauses.After(++_failures), Now);
    }

    /// <summary>Asks again without waiting any longer.</summary>
    public void Now()
    {
        StopWaiting();
        ask();
    }

    /// <summary>It has gone well, so that the next failure is the first one again.</summary>
    public void Succeeded() => _failures = 0;

    protected override void OnDisabled() => StopWaiting();

    private void StopWaiting()
    {
        _pause?.Stop();
        _pause = null;
    }
}
