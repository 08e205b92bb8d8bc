using Microsoft.AspNetCore.Http;

namespace Zarn.League.Hosting;

/// <summary>
/// Lets a test spoil the answers of any route, named by a part of its path ("applyOffer", "/offers/all"). Each kind of trouble lasts
/// for a number of requests or until <see cref="Calm"/>. When several fit a request, the oldest is used.
/// </summary>
public sealed class Disturbances
{
    private readonly Lock _changing = new();
    private readonly List<(string Route, Disturbance What)> _waiting = [];

    /// <summary>Answers with an error without passing the request on to the league.</summary>
    public void Refuse(string route, int times = int.MaxValue, int status = 503) => Add(route, new Disturbance.Refusing(status, times));

    /// <summary>Carries the request out, but answers late. The delay follows the league's time source.</summary>
    public void Delay(string route, TimeSpan by, int times = int.MaxValue) => Add(route, new Disturbance.Delaying(by, times));

    /// <summary>
    /// Carries the request out, but answers at a low speed, which all these answers share. It follows the league's time source.
    /// </summary>
    public void Slow(string route, int bytesPerSecond) => Add(route, new Disturbance.Slowing(bytesPerSecond));

    /// <summary>Carries the request out, but breaks the connection instead of answering.</summary>
    public void CutOff(string route, int times = int.MaxValue) => Add(route, new Disturbance.Cutting(times));

    /// <summary>Carries every request out, but answers each with the first answer.</summary>
    public void Repeat(string route, int times = int.MaxValue) => Add(route, new Disturbance.Repeating(times));

    /// <summary>Carries the request out, but sends only half of the answer.</summary>
    public void Garble(string route, int times = int.MaxValue) => Rewrite(route, answer => answer[..(answer.Length / 2)], times);

    /// <summary>Carries the request out, but sends what the test makes of the answer.</summary>
    public void Rewrite(string route, Func<string, string> rewrite, int times = int.MaxValue) => Add(route, new Disturbance.Rewriting(rewrite, times));

    /// <summary>
    /// Carries the request out, but loses one answer in so many, breaks it off or sends an error instead. Applies to all routes.
    /// </summary>
    public void Spoil(int oneIn) => Add("", new Disturbance.Spoiling(oneIn));

    /// <summary>Ends all trouble.</summary>
    public void Calm()
    {
        lock (_changing)
            _waiting.Clear();
    }

    internal Disturbance? Next(PathString path)
    {
        if (_waiting.Count == 0)
            return null;
        lock (_changing)
        {
            int found = _waiting.FindIndex(one => path.Value!.Contains(one.Route, StringComparison.OrdinalIgnoreCase));
            if (found < 0)
                return null;
            Disturbance what = _waiting[found].What;
            if (--what.Left == 0)
                _waiting.RemoveAt(found);
            return what;
        }
    }

    private void Add(string route, Disturbance what)
    {
        lock (_changing)
            _waiting.Add((route, what));
    }
}
