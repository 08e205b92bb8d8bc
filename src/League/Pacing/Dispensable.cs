using Zarn.League.Storage;

namespace Zarn.League.Pacing;

/// <summary>Runs work whose failure needn't stop the season.</summary>
internal static class Dispensable
{
    /// <summary>Logs a failure and goes on, unless there is no memory or nothing can be saved at the moment: then the season has to wait.</summary>
    /// <returns>Whether the work has succeeded.</returns>
    public static async Task<bool> Try(string what, Func<Task> work, Action<string> log)
    {
        try
        {
            await work();
            return true;
        }
        catch (Exception trouble) when (
            trouble is not (OutOfMemoryException or AggregateException { InnerException: OutOfMemoryException } or OperationCanceledException)
            && !Database.IsStuck(trouble))
        {
            log($"{what} failed, and the season goes on without: {trouble}");
            return false;
        }
    }
}
