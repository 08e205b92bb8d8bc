namespace Zarn.Ftue.Tutorials;

/// <summary>Something that a newcomer is led through step by step. It is made anew for each try, and reads from its first step to its last.</summary>
/// <typeparam name="TResult">What it ends with.</typeparam>
/// <param name="name">What analytics calls it.</param>
public abstract class FtueTutorial<TResult>(string name)
{
    private readonly TrackingContext _tracking = new(name);

    /// <summary>Leads the player through it. It is cancelled when he leaves.</summary>
    public async Task<TResult> StartTutorial()
    {
        StopReason reason = StopReason.Exit;
        try
        {
            TResult result = await Run();
            reason = IsSkipped ? StopReason.Skipped : StopReason.Completed;
            return result;
        }
        finally
        {
            _tracking.Stop(reason);
        }
    }

    /// <summary>Whether the player didn't want to begin.</summary>
    protected bool IsSkipped { private get; set; }

    /// <summary>All its steps, one after the other.</summary>
    protected abstract Task<TResult> Run();

    /// <summary>The player wants another try, which counts for itself.</summary>
    protected Task<TResult> TryAgain(FtueTutorial<TResult> next)
    {
        _tracking.Stop(StopReason.Completed);
        return next.StartTutorial();
    }

    /// <summary>The next step begins.</summary>
    /// <param name="step">What analytics calls it.</param>
    protected void SetStep(string step) => _tracking.SetStep(step);
}
