using System.Numerics;

namespace Zarn.Gallery;

/// <summary>
/// Finds frames that change more than those before and after them. What moves, however fast, changes much in several frames on end;
/// what blinks, leaps or appears at once does so in a single one.
/// </summary>
internal static class JumpFinder
{
    /// <summary>How many times as much as its neighbours a frame may change.</summary>
    private const float MostTimes = 2.5f;

    /// <summary>The part of the picture that may change at once: a press, a lamp, a word.</summary>
    private const float AtOnce = 0.025f;

    /// <summary>The same while anything moves: letters stand on whole pixels and leap from one to the next where it gets slow.</summary>
    private const float AtOnceInMotion = 0.1f;

    /// <summary>How far anything may go at once, in canvas units.</summary>
    private const float Step = 24;

    /// <summary>What is wrong with which frame.</summary>
    public static IEnumerable<string> Find(IReadOnlyList<FilmFrame> frames, bool hasLights)
    {
        float[] changes = [0, .. frames.Zip(frames.Skip(1), (before, after) => after.ChangeSince(before)), 0];
        for (int i = 1; i < frames.Count; i++)
        {
            float atOnce = frames[i].Places.Keys.Any(element => Way(frames, i, element) > 0) ? AtOnceInMotion : AtOnce;
            if (!hasLights && changes[i] > atOnce + MostTimes * Math.Max(changes[i - 1], changes[i + 1]))
                yield return $"{changes[i]:0%} of the picture change at once after {Moment(i)}, within {frames[i].WhereSince(frames[i - 1])}";
            if (FindLeap(frames, i) is { } leap)
                yield return $"{leap} after {Moment(i)}";
        }
    }

    private static string Moment(int frame) => $"{frame * FilmCamera.FrameTime * 1000:0} ms";

    private static string? FindLeap(IReadOnlyList<FilmFrame> frames, int at)
    {
        foreach (Element element in frames[at].Seen)
        {
            if (!frames[at - 1].Seen.Contains(element))
                continue;
            float way = Way(frames, at, element);
            if (way > Step + MostTimes * Math.Max(Way(frames, at - 1, element), Way(frames, at + 1, element)))
                return $"{element.Name} leaps {way:0} units";
        }
        return null;
    }

    private static float Way(IReadOnlyList<FilmFrame> frames, int at, Element element) =>
        at > 0 && at < frames.Count && frames[at - 1].Places.TryGetValue(element, out Vector2 from) && frames[at].Places.TryGetValue(element, out Vector2 to)
            ? Vector2.Distance(from, to) : 0;
}
