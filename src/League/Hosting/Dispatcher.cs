using System.Globalization;
using System.Net.WebSockets;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.Hosting;

/// <summary>Runs every request: checks limits and session, has the work done, and answers whatever comes of it.</summary>
internal sealed class Dispatcher(
    Database database, ISessions sessions, ISeasonMoment season, Writes writes, Refusals refusals, Disturbances disturbances,
    LeagueClock clock, LeagueOptions options, IHostApplicationLifetime life)
{
    /// <summary>So many bytes count as one more request.</summary>
    private const double BytesSent = 16 * 1024;

    /// <summary>How many bytes one address may have under way.</summary>
    public const long MostUnderWay = 64 << 20;

    private readonly Allowance _requests = new(options.RequestsPerSecond * 10, TimeSpan.FromSeconds(1) / options.RequestsPerSecond);

    /// <summary>
    /// Some answers take long to work out, and passwords to check. However many an address asks for, half of the processors are left to
    /// others. The time isn't charged: on a slow machine, a single player who asks for several rankings would be refused.
    /// </summary>
    private readonly Turns _slowWork = new(Math.Max(1, Environment.ProcessorCount / 2));

    public UnderWay UnderWay { get; } = new(MostUnderWay);

    /// <summary>Answers one request, also when it fails.</summary>
    public async Task Run(HttpContext http, RouteGroup group, Work work)
    {
        Open(http);
        using UnderWay.Load load = UnderWay.Begin(CallerAddress.Of(http));
        Disturbance? disturbance = disturbances.Next(http.Request.Path);
        Answer? answer;
        try
        {
            disturbance?.Before();
            answer = await Work(http, load, group, work);
        }
        catch (Exception end) when (end is ConnectionResetException || (end is OperationCanceledException && http.RequestAborted.IsCancellationRequested))
        {
            // The caller has hung up. Else the server would look for the rest of his request, and complain in the log that it is missing.
            http.Abort();
            return;
        }
        catch (Exception trouble)
        {
            answer = refusals.Write(http, group.Plane, Refusal.Of(trouble));
        }
        // Tests spoil plain words, and after signs of life nothing else can follow.
        if (disturbance is not null || http.Response.HasStarted)
            answer = answer?.Unpacked;
        if (disturbance is not null && answer is not null)
            answer = await disturbance.After(http, answer, clock.Time);
        // A request that has become a websocket has no answer.
        if (answer is null)
            return;
        load.Add(answer.Body.Length);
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
        return refusals.WriteOften(http, plane, refusal).Send(http.Response);
    }

    /// <summary>Sets the headers of every answer. Clients take real time from the date, so it must be the league's own.</summary>
    private void Open(HttpContext http)
    {
        http.Response.Headers[Refusals.TransactionId] = Guid.NewGuid().ToString();
        // Read when the answer starts: one that waits for notices comes up to half a minute after its request.
        http.Response.OnStarting(() =>
        {
            http.Response.Headers.Date = clock.RealNow.ToString("R", CultureInfo.InvariantCulture);
            return Task.CompletedTask;
        });
    }

    private async Task<Answer?> Work(HttpContext http, UnderWay.Load load, RouteGroup group, Work work)
    {
        if (load.IsTooMuch)
            throw Refusal.TooFast();
        string? ticket = Call.TicketOf(http.Request);
        Session? session = ticket is null ? null : database.Read(db => sessions.Find(db, ticket));
        string who = session is null ? CallerAddress.Of(http) : $"{session.ProfileId}";
        // Files have limits of their own for each folder, so that players at the same address can still sign in while many are fetched.
        if (group.Plane == Plane.Files)
            who += $" for {http.Request.Path.Value!.Split('/')[1].ToUpperInvariant()}";
        if (!_requests.Take(who))
            throw Refusal.TooFast();
        Call call = await Call.Receive(http, session, load, length => Charge(length / BytesSent));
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
                return await writes.Do(call, group, writing.Do, who, Charge);
            case Work.Prepared prepared:
                return await writes.Do(call, group, await InTurn(call, group, () => prepared.Prepare(call)), who, Charge);
            case Work.Waiting waiting:
                using (life.ApplicationStopping.Register(http.Abort))
                    return Answer.Of(await waiting.Do(call));
            case Work.Talking talking:
                await Talk(call, talking);
                return null;
            default:
                throw new NotSupportedException(work.GetType().Name);
        }

        void Charge(double requests) => _requests.Charge(who, requests);
    }

    private Task BeUpToDate(RouteGroup group, HttpContext http) =>
        group.TellsOfSeason ? season.UpToDate().WaitAsync(http.RequestAborted) : Task.CompletedTask;

    private async Task<Answer> Read(Call call, RouteGroup group, Work.Reading reading)
    {
        await BeUpToDate(group, call.Http);
        return await InTurn(call, group, () => database.Read(db => Answer.Of(reading.Do(call, db))).PackedFor(call.Http.Request));
    }

    private async Task<T> InTurn<T>(Call call, RouteGroup group, Func<T> work)
    {
        using IDisposable? turn = group.TakesTurns ? await _slowWork.Next(call.From) : null;
        call.Gone.ThrowIfCancellationRequested();
        // Much may have come together since this request was let in.
        if (call.Load.IsTooMuch)
            throw Refusal.TooFast();
        return work();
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
}
