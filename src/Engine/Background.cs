namespace Zarn.Engine;

/// <summary>Work that runs beside the frames.</summary>
public static class Background
{
    /// <summary>Watches over a task that nobody awaits: its failure is logged, its cancellation is none.</summary>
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
