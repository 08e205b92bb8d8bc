using System.Diagnostics;

namespace Zarn.DevTools.Toolbox;

/// <summary>
/// Spreads long work over several frames, so that none takes too long: <c>Run(FrameBudget.Spread(cards, AddRow, OneMillisecond))</c>.
/// </summary>
public static class FrameBudget
{
    /// <summary>Does the work for one element after another. When a frame's time is used up, it continues in the next frame.</summary>
    /// <param name="sequence">The elements.</param>
    /// <param name="work">Called for each element.</param>
    /// <param name="perFrame">The time for each frame.</param>
    /// <param name="beforePause">Called before each pause, for example to show the elements so far.</param>
    public static IEnumerator<Wait> Spread<T>(IEnumerable<T> sequence, Action<T> work, TimeSpan perFrame, Action? beforePause = null)
    {
        long start = Stopwatch.GetTimestamp();
        foreach (T element in sequence)
        {
            if (Stopwatch.GetElapsedTime(start) >= perFrame)
            {
                beforePause?.Invoke();
                yield return Wait.Frame;
                start = Stopwatch.GetTimestamp();
            }
            work(element);
        }
    }
}
