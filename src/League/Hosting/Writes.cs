using System.Diagnostics;
using Zarn.League.Storage;

namespace Zarn.League.Hosting;

/// <summary>Carries writes out: one at a time for each caller and each address, and once for each idempotency key.</summary>
internal sealed class Writes(Database database, ISessions sessions, Repetitions repetitions, FileGrowth growth, Refusals refusals)
{
    private const int LargestKey = 200;

    /// <summary>So much time counts as one more request.</summary>
    private static readonly TimeSpan _heldUpOthers = TimeSpan.FromMilliseconds(5);

    private readonly Turns _callers = new(), _addresses = new();

    /// <summary>The change and the answer kept for repetitions are saved together or not at all.</summary>
    /// <param name="who">The caller, as limits know him.</param>
    /// <param name="charge">Called with as how many more requests this one counts.</param>
    public async Task<Answer> Do(Call call, RouteGroup group, Func<Call, Db, object> write, string who, Action<double> charge)
    {
        string key = call.Key;
        if (key.Length > LargestKey)
            throw Refusal.Unreadable("The idempotency key is too long");
        (Guid Sender, byte[] Request)? repeatable = key.Length > 0 ? (group.Sender(call), Repetitions.Mark(call)) : null;
        using IDisposable turn = await _callers.Next(who);
        // A crowd at one address waits in its own queue, too.
        using IDisposable turnOfAddress = await _addresses.Next(call.From);
        return await database.Write(db =>
        {
            long begun = Stopwatch.GetTimestamp();
            try
            {
                (Answer answer, double requests) = growth.Count(db, call.From, () => Once(db));
                charge(requests);
                return answer;
            }
            finally
            {
                charge(Stopwatch.GetElapsedTime(begun) / _heldUpOthers);
            }
        });

        Answer Once(Db db)
        {
            // The session may have ended while this write was waiting in the queue.
            if (group.SignedInOnly && sessions.Find(db, call.Ticket!) is null)
                throw sessions.WhyEnded(db, call.Ticket);
            if (repeatable is not (Guid sender, byte[] request))
                return Answer.Of(write(call, db));
            if (repetitions.Find(db, sender, key, request) is { } first)
                return first;
            Answer answer;
            try
            {
                answer = db.Attempt(() => Answer.Of(write(call, db)));
            }
            catch (Refusal refusal) when (refusal.Final)
            {
                answer = refusals.Write(call.Http, group.Plane, refusal);
            }
            repetitions.Keep(db, sender, key, request, answer);
            return answer;
        }
    }
}
