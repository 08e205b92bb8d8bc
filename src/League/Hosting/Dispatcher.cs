using System.Diagnostics;
using System.Globalization;
using System.Net.WebSockets;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.Hosting;

/// <summary>Runs every request: checks limits and session, opens the transaction, recognises repetitions and writes errors down.</summary>
internal sealed class Dispatcher(
    Database database, ISessions sessions, ISeasonMoment season, Repetitions repetitions, FileGrowth growth, CallersLog log,
    Disturbances disturbances, LeagueClock clock, LeagueOptions options, IHostApplicationLifetime life)
{
    private const int LargestKey = 200;
    private const string TransactionId = "Vel-TransactionId";

    // So many bytes or so much time count as one more request, so that no route can burden the league more than its limits allow.
    private const double BytesSent = 16 * 1024;
    private static readonly TimeSpan _heldUpOthers = TimeSpan.FromMilliseconds(5);

    private readonly Allowance _requests = new(options.RequestsPerSecond * 10, TimeSpan.FromSeconds(1) / options.RequestsPerSecond);
    private readonly Allowance _complaints = new(atOnce: 1, comesBack: TimeSpan.FromMinutes(1));
    private readonly Turns _writes = new(), _writesFromAddress = new();

    /// <summary>Answers one request, also when it fails.</summary>
    public async Task Run(HttpContext http, RouteGroup group, Work work)
    {
        Open(http);
        Disturbance? disturbance = disturbances.Next(http.Request.Path);
        Answer? answer;
        try
        {
            disturbance?.Before();
            answer = await Work(http, group, work);
        }
        catch (Refusal refusal)
        {
            answer = refusal.Status == StatusCodes.Status429TooManyRequests ? RefusedOften(http, group.Plane, refusal) : Refused(http, group.Plane, refusal);
        }
        catch (BadHttpRequestException wrong)
        {
            answer = Refused(http, group.Plane, wrong.StatusCode == StatusCodes.Status413PayloadTooLarge ? Refusal.TooLong() : Refusal.Unreadable("The request is broken"));
        }
        catch (OperationCanceledException) when (http.RequestAborted.IsCancellationRequested)
        {
            return;
        }
        catch (Exception trouble) when (Database.IsFull(trouble))
        {
            answer = Refused(http, group.Plane, Refusal.NoRoom());
        }
        catch (Exception trouble) when (trouble is not OutOfMemoryException)
        {
            options.Log($"{http.Request.Method} {http.Request.Path.ToUriComponent()} failed: {trouble}");
            answer = Told(http, group.Plane, new Refusal(500, "The league has a problem"));
        }
        if (disturbance is not null && answer is not null)
            answer = await disturbance.After(http, answer, clock.Time);
        if (answer is not null)
            await answer.Send(http.Response);
    }

    /// <summary>Answers a request to an address that no area has. Such requests count like those for files.</summary>
    public Task Unknown(HttpContext http)
    {
        Open(http);
        string path = http.Request.Path.Value ?? "";
        Plane plane = path.StartsWith("/sdk/", StringComparison.Ordinal) ? Plane.Services
            : path.StartsWith("/backend/", StringComparison.Ordinal) ? Plane.Backend
            : path.StartsWith("/v", StringComparison.Ordinal) ? Plane.BackOffice
            : Plane.Gateway;
        // All under one name: else each made-up address would have an allowance of its own.
        Refusal refusal = _requests.Take($"{CallerAddress.Of(http)} for nothing") ? Refusal.Unknown("address") : Refusal.TooFast();
        return RefusedOften(http, plane, refusal).Send(http.Response);
    }

    /// <summary>Sets the headers of every answer. Clients take real time from the date, so it must be the league's own.</summary>
    private void Open(HttpContext http)
    {
        http.Response.Headers[TransactionId] = Guid.NewGuid().ToString();
        // Read when the answer starts: one that waits for notices comes up to half a minute after its request.
        http.Response.OnStarting(() =>
        {
            http.Response.Headers.Date = clock.RealNow.ToString("R", CultureInfo.InvariantCulture);
            return Task.CompletedTask;
        });
    }

    private async Task<Answer?> Work(HttpContext http, RouteGroup group, Work work)
    {
        string? ticket = Call.TicketOf(http.Request);
        Session? session = ticket is null ? null : database.Read(db => sessions.Find(db, ticket));
        string who = session is null ? CallerAddress.Of(http) : $"{session.ProfileId}";
        // Files have limits of their own for each folder, so that players at the same address can still sign in while many are fetched.
        if (group.Plane == Plane.Files)
            who += $" for {http.Request.Path.Value!.Split('/')[1].ToUpperInvariant()}";
        if (!_requests.Take(who))
            return RefusedOften(http, group.Plane, Refusal.TooFast());
        Call call = await Call.Receive(http, session, length => _requests.Charge(who, length / BytesSent));
        if (group.SignedInOnly && session is null)
            throw database.Read(db => sessions.WhyEnded(db, ticket));
        group.Admit(call);
        if (work is Work.Reading reading)
            // Files have headers of their own, which nobody knows before they are read.
            return group is { TellsOfSeason: true, Plane: not Plane.Files }
                ? await SignsOfLife.Until(() => Read(call, group, reading), http.Response, clock.Time)
                : await Read(call, group, reading);
        await BeUpToDate(group, http);
        switch (work)
        {
            case Work.Writing writing:
                return await Write(call, who, ticket, group, writing.Do);
            case Work.Prepared prepared:
                return await Write(call, who, ticket, group, await prepared.Prepare(call));
            case Work.Waiting waiting:
                using (life.ApplicationStopping.Register(http.Abort))
                    return Answer.Of(await waiting.Do(call));
            case Work.Talking talking:
                await Talk(call, talking);
                return null;
            default:
                throw new NotSupportedException(work.GetType().Name);
        }
    }

    private Task BeUpToDate(RouteGroup group, HttpContext http) =>
        group.TellsOfSeason ? season.UpToDate().WaitAsync(http.RequestAborted) : Task.CompletedTask;

    private async Task<Answer> Read(Call call, RouteGroup group, Work.Reading reading)
    {
        await BeUpToDate(group, call.Http);
        return database.Read(db => Answer.Of(reading.Do(call, db)));
    }

    private async Task Talk(Call call, Work.Talking talking)
    {
        HttpContext http = call.Http;
        if (!http.WebSockets.IsWebSocketRequest)
            throw Refusal.Unreadable("This address speaks websocket");
        database.Read(db =>
        {
            talking.Admit(call, db);
            return true;
        });
        using (life.ApplicationStopping.Register(http.Abort))
        using (WebSocket socket = await http.WebSockets.AcceptWebSocketAsync())
            await talking.Do(call, socket);
    }

    /// <summary>
    /// Carries a write out once for each idempotency key. The change and the answer kept for repetitions are saved together or not at
    /// all.
    /// </summary>
    private Task<Answer> Write(Call call, string who, string? ticket, RouteGroup group, Func<Call, Db, object> write)
    {
        string key = call.Key;
        if (key.Length > LargestKey)
            throw Refusal.Unreadable("The idempotency key is too long");
        (Guid Sender, byte[] Request)? repeatable = key.Length > 0 ? (group.Sender(call), Repetitions.Mark(call)) : null;
        // A crowd at one address waits in its own queue, too.
        return _writes.Take(who, () => _writesFromAddress.Take(call.From, () => database.Write(db =>
        {
            long begun = Stopwatch.GetTimestamp();
            try
            {
                (Answer answer, double requests) = growth.Count(db, call.From, () => Once(db));
                _requests.Charge(who, requests);
                return answer;
            }
            finally
            {
                _requests.Charge(who, Stopwatch.GetElapsedTime(begun) / _heldUpOthers);
            }
        })));

        Answer Once(Db db)
        {
            // The session may have ended while this write was waiting in the queue.
            if (group.SignedInOnly && sessions.Find(db, ticket!) is null)
                throw sessions.WhyEnded(db, ticket);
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
                answer = Refused(call.Http, group.Plane, refusal);
            }
            repetitions.Keep(db, sender, key, request, answer);
            return answer;
        }
    }

    /// <summary>Refuses what can come by the thousands. Of each kind, only one a minute is logged for each caller.</summary>
    private Answer RefusedOften(HttpContext http, Plane plane, Refusal refusal) =>
        _complaints.Take($"{CallerAddress.Of(http)} {refusal.Status}") ? Refused(http, plane, refusal) : Told(http, plane, refusal);

    private Answer Refused(HttpContext http, Plane plane, Refusal refusal)
    {
        log.Write(CallerAddress.Of(http), $"{http.Request.Method} {http.Request.Path.ToUriComponent()} refused: {refusal.Status} {refusal.Code} {refusal.Message}");
        return Told(http, plane, refusal);
    }

    private Answer Told(HttpContext http, Plane plane, Refusal refusal) =>
        new(refusal.Status, Json.Write(plane.Describe(refusal, $"{http.Response.Headers[TransactionId]}", clock.RealNow)));
}
