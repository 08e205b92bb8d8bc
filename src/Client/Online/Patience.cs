using Zarn.Connectivity;
using Zarn.Core;
using Zarn.Engine;

namespace Zarn.Online;

/// <summary>Keeps the player from waiting for ever.</summary>
public static class Patience
{
    /// <summary>What a player puts up with in one step while nothing comes, whatever the limits of single requests.</summary>
    private const double Seconds = 25;

    /// <summary>A machine that was asleep took no time over its work.</summary>
    private const double LongestFrame = 1;

    private static bool IsOffline => OnlineSDK.Exists && OnlineSDK.Instance.IsOffline;

    /// <summary>
    /// Waits for work that needs neither the player nor the connection. Time passes only while the player is there and the league
    /// can be reached, as far as anybody knows, and begins anew whenever more of a long answer has come.
    /// </summary>
    /// <exception cref="TimeoutException">It takes too long. The work may still go on.</exception>
    public static async Task<T> InTime<T>(this Task<T> work, CancellationToken stop)
    {
        double left = Seconds;
        int signs = SignsOfLife.Count;
        while (!work.IsCompleted)
        {
            if (signs != SignsOfLife.Count)
                (signs, left) = (SignsOfLife.Count, Seconds);
            if (left <= 0)
            {
                Abandon(work);
                throw new TimeoutException("It takes too long.");
            }
            await Wait.Frame.Or(stop);
            if (Presence.IsRunning && !IsOffline)
                left -= Math.Min(Time.RealDelta, LongestFrame);
        }
        return await work;
    }

    /// <summary>Nobody waits for this, so how it ends is worth no more than a line in the log.</summary>
    public static void Abandon(Task work) =>
        _ = work.ContinueWith(static done => Logger.InfoLocal(LogCategory.Flow, "What nobody waits for has failed: {0}", done.Exception!.GetBaseException().Message),
            CancellationToken.None, TaskContinuationOptions.OnlyOnFaulted | TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
}
