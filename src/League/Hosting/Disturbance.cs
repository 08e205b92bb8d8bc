/*
 * Spoils answers on behalf of tests. Dispatcher.Run gets an instance from Disturbances.Next, calls
 * Before ahead of the league's own work and After once there is an answer, which may also be a
 * refusal. Each kind overrides one of the two hooks. One instance serves many requests, possibly
 * at the same time, so its fields are shared among them.
 */
using System.Text;
using Microsoft.AspNetCore.Http;

namespace Zarn.League.Hosting;

/// <summary>One kind of trouble that a test makes, for a number of requests.</summary>
internal abstract class Disturbance(int times)
{
    /// <summary>
    /// Counted down by Disturbances.Next under its lock; the request that brings it to zero is the
    /// last to get this instance.
    /// </summary>
    public int Left { get; set; } = times;

    /// <summary>Runs before the league looks at the request; may refuse it.</summary>
    public virtual void Before()
    {
    }

    /// <summary>Returns what is sent instead of the answer, or null to send nothing.</summary>
    public virtual Task<Answer?> After(HttpContext http, Answer answer, TimeProvider time) => Task.FromResult<Answer?>(answer);

    public sealed class Refusing(int status, int times) : Disturbance(times)
    {
        /// <summary>
        /// Run catches this and makes an answer of it, so the request's work is never begun.
        /// </summary>
        public override void Before() => throw new Refusal(status, "Refused by a test");
    }

    public sealed class Delaying(TimeSpan by, int times) : Disturbance(times)
    {
        public override async Task<Answer?> After(HttpContext http, Answer answer, TimeProvider time)
        {
            try
            {
                await Task.Delay(by, time, http.RequestAborted);
                return answer;
            }
            catch (OperationCanceledException)
            {
                // The caller hung up during the delay; null keeps Run from sending to him.
                return null;
            }
        }
    }

    public sealed class Slowing(int bytesPerSecond) : Disturbance(int.MaxValue)
    {
        /// <summary>
        /// One for all answers of this instance, which is how they share the speed.
        /// </summary>
        private readonly SemaphoreSlim _line = new(1);

        public override Task<Answer?> After(HttpContext http, Answer answer, TimeProvider time)
        {
            // Must happen before Run sends the answer, since that writes to this body.
            http.Response.Body = new ThinLine(http.Response.Body, _line, bytesPerSecond, time);
            return Task.FromResult<Answer?>(answer);
        }
    }

    public sealed class Cutting(int times) : Disturbance(times)
    {
        public override Task<Answer?> After(HttpContext http, Answer answer, TimeProvider time)
        {
            http.Abort();
            return Task.FromResult<Answer?>(null);
        }
    }

    public sealed class Repeating(int times) : Disturbance(times)
    {
        private Answer? _first;

        /// <summary>
        /// Later requests still do their work; only their answers are dropped.
        /// </summary>
        public override Task<Answer?> After(HttpContext http, Answer answer, TimeProvider time) =>
            Task.FromResult<Answer?>(_first ??= answer);
    }

    public sealed class Spoiling(int oneIn) : Disturbance(int.MaxValue)
    {
        private int _answers;

        public override Task<Answer?> After(HttpContext http, Answer answer, TimeProvider time)
        {
            (int round, int rest) = Math.DivRem(Interlocked.Increment(ref _answers), oneIn);
            if (rest != 0)
                return Task.FromResult<Answer?>(answer);
            // With oneIn 10, the 10th answer is halved (round 1), the 20th becomes a 503 (round
            // 2), the 30th is cut off (round 3), and so on.
            switch (round % 3)
            {
                case 0:
                    http.Abort();
                    return Task.FromResult<Answer?>(null);
                case 1:
                    return Task.FromResult<Answer?>(answer with { Body = answer.Body[..(answer.Body.Length / 2)] });
                default:
                    return Task.FromResult<Answer?>(answer with { Status = StatusCodes.Status503ServiceUnavailable, Body = [] });
            }
        }
    }

    public sealed class Rewriting(Func<string, string> rewrite, int times) : Disturbance(times)
    {
        /// <summary>
        /// Needs plain text, which Run provides by unpacking the answer first. The status stays.
        /// </summary>
        public override Task<Answer?> After(HttpContext http, Answer answer, TimeProvider time) =>
            Task.FromResult<Answer?>(answer with { Body = Encoding.UTF8.GetBytes(rewrite(Encoding.UTF8.GetString(answer.Body))) });
    }
}
