namespace Zarn.Engine;

/// <summary>Watches over work that runs beside the frames.</summary>
public static class Background
{
    /// <summary>Logs the failure of a task that nobody awaits. A cancelled one hasn't failed.</summary>
    public static void Observe(Task work)
    {
        if (work.IsCompletedSuccessfully)
            return;
        _ = work.ContinueWith(static done =>
            {
                if (done.Exception is { } error)
                    EngineLog.Exception(error.GetBaseException());
            },
            CancellationToken.None, TaskContinuationOptions.ExecuteSynchronously | TaskContinuationOptions.NotOnRanToCompletion, TaskScheduler.Default);
    }
}
