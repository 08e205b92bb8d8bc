using Zarn.Connectivity;
using Zarn.Core;
using Zarn.Engine;

namespace Zarn.Online;

/// <summary>Limits how long the player waits.</summary>
public static class Patience
{
    /// <summary>How long a player waits in a single step while nothing arrives, whatever the time limits of the requests in it.</summary>
    private const double Seconds = 25;

    /// <summary>A longer frame means that the machine was asleep, and that time doesn't count.</summary>
    private const double LongestFrame = 1;

    private static bool IsOffline => OnlineSDK.Exists && OnlineSDK.Instance.IsOffline;

    /// <summary>
    /// Waits for work that needs nothing from the player. The time counts only while the game is in the foreground and the league can
    /// be reached, and starts again whenever another part of a long answer has arrived.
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

    /// <summary>Stops waiting for work. If it fails later, that is only logged.</summary>
    public static void Abandon(Task work) =>
        _ = work.ContinueWith(static done => Logger.InfoLocal(LogCategory.Flow, "What nobody waits for has failed: {0}", done.Exception!.GetBaseException().Message),
            CancellationToken.None, TaskContinuationOptions.OnlyOnFaulted | TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
}
