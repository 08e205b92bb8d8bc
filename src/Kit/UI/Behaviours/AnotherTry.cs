using Zarn.Online.Retries;

namespace Zarn.UI.Behaviours;

/// <summary>Repeats a failed request, with growing pauses, as long as its element is visible.</summary>
/// <param name="ask">Sends the request again.</param>
public sealed class AnotherTry(Action ask) : Behaviour
{
    private static readonly GrowingPause _pauses = new(TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(30));

    private Routine? _pause;
    private int _failures;

    /// <summary>Whether a pause is running.</summary>
    public bool IsWaiting => _pause is not null;

    /// <summary>Called when the request has failed: repeats it after a pause.</summary>
    public void Later()
    {
        if (Owner.ActiveInTree)
            _pause ??= After(_pauses.After(++_failures), Now);
    }

    /// <summary>Repeats the request at once.</summary>
    public void Now()
    {
        StopWaiting();
        ask();
    }

    /// <summary>Called when the request has succeeded, so that the next pause is short again.</summary>
    public void Succeeded() => _failures = 0;

    protected override void OnDisabled() => StopWaiting();

    private void StopWaiting()
    {
        _pause?.Stop();
        _pause = null;
    }
}
