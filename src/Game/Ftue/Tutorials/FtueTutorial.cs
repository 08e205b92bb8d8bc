namespace Zarn.Ftue.Tutorials;

/// <summary>A tutorial that leads a newcomer step by step. Each try makes a new one, and its steps stand in the code in their order.</summary>
/// <typeparam name="TResult">Its result.</typeparam>
/// <param name="name">Its name in analytics.</param>
public abstract class FtueTutorial<TResult>(string name)
{
    private readonly TrackingContext _tracking = new(name);

    /// <summary>Runs the tutorial, and reports its steps to analytics. Cancelled when the player leaves.</summary>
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

    /// <summary>Whether the player has declined it before the first step.</summary>
    protected bool IsSkipped { private get; set; }

    /// <summary>All steps in their order.</summary>
    protected abstract Task<TResult> Run();

    /// <summary>Runs another try. Analytics counts it as a new tutorial.</summary>
    protected Task<TResult> TryAgain(FtueTutorial<TResult> next)
    {
        _tracking.Stop(StopReason.Completed);
        return next.StartTutorial();
    }

    /// <summary>Reports the next step.</summary>
    /// <param name="step">Its name in analytics.</param>
    protected void SetStep(string step) => _tracking.SetStep(step);
}
