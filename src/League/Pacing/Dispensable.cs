using Zarn.League.Storage;

namespace Zarn.League.Pacing;

/// <summary>Work that the season can go on without.</summary>
internal static class Dispensable
{
    /// <summary>Does it if it can be done. When the disk is full, nothing can, and the season waits.</summary>
    /// <returns>Whether it went well.</returns>
    public static async Task<bool> Try(string what, Func<Task> work, Action<string> log)
    {
        try
        {
            await work();
            return true;
        }
        catch (Exception trouble) when (trouble is not (OutOfMemoryException or OperationCanceledException) && !Database.IsStuck(trouble))
        {
            log($"{what} failed, and the season goes on without: {trouble}");
            return false;
        }
    }
}
