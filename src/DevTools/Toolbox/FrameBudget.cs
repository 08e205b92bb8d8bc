using System.Diagnostics;

namespace Zarn.DevTools.Toolbox;

/// <summary>Spreads long work over frames, so that none of them is late: <c>Run(FrameBudget.Spread(cards, AddRow, OneMillisecond))</c>.</summary>
public static class FrameBudget
{
    /// <summary>Does the work for one element after the other and goes on in the next frame whenever the budget is spent.</summary>
    /// <param name="sequence">What there is to do.</param>
    /// <param name="work">Done once for each element.</param>
    /// <param name="perFrame">The time that one frame may give.</param>
    /// <param name="beforePause">Shows what is done so far.</param>
    public static IEnumerator<Wait> Spread<T>(IEnumerable<T> sequence, Action<T> work, TimeSpan perFrame, Action? beforePause = null)
    {
        long start = Stopwatch.GetTimestamp();
        bool begun = false;
        foreach (T element in sequence)
        {
            if (begun && Stopwatch.GetElapsedTime(start) >= perFrame)
            {
                beforePause?.Invoke();
                yield return Wait.Frame;
                start = Stopwatch.GetTimestamp();
            }
            work(element);
            begun = true;
        }
    }
}
