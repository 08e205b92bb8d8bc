/*
 * Hosts a small Kestrel server inside the test process. Each request goes through Serve, which
 * counts it, records it, asks the script for an answer and then writes that answer or drops the
 * connection. Requests can arrive on several threads, so the counters are changed under a lock and
 * the recorded requests are kept in a concurrent queue.
 */
using System.Collections.Concurrent;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;

namespace Zarn.Game.Tests.Online;

/// <summary>A server whose answers the test decides, and which records its requests.</summary>
internal sealed class ScriptedServer : IDisposable
{
    private readonly WebApplication _app;
    private readonly Lock _counting = new();
    private int _atOnce;

    /// <param name="script">Answers a request; with null the connection is closed without an answer.</param>
    public ScriptedServer(Func<Request, Task<Answer?>> script)
    {
        WebApplicationBuilder builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        // Port 0 lets the system pick a free port, so servers don't collide. The real one is known
        // only after the start, which is why Address is set last.
        builder.WebHost.UseKestrelCore().UseUrls("http://127.0.0.1:0");
        _app = builder.Build();
        _app.Run(http => Serve(http, script));
        // Started on the thread pool, so that blocking here can't hold up a continuation that
        // needs the caller's context.
        Task.Run(() => _app.StartAsync()).Wait();
        Address = $"{_app.Urls.Single()}/";
    }

    public ScriptedServer(Func<Request, Answer?> script) : this(request => Task.FromResult(script(request)))
    {
    }

    public string Address { get; }

    public ConcurrentQueue<Request> Requests { get; } = [];

    public int MostAtOnce { get; private set; }

    public void Dispose() => Task.Run(async () => await _app.DisposeAsync()).Wait();

    private async Task Serve(HttpContext http, Func<Request, Task<Answer?>> script)
    {
        // A request counts as open from here until its script has answered, including the time a
        // script spends waiting.
        lock (_counting)
            MostAtOnce = Math.Max(MostAtOnce, ++_atOnce);
        using StreamReader body = new(http.Request.Body);
        Request request = new(http.Request.Path, await body.ReadToEndAsync(), http.Request.Headers["Idempotency-Key"], http.Request.Headers["Vel-SessionId"]);
        // Recorded before the script runs, so a test can see a request whose answer is still held
        // back.
        Requests.Enqueue(request);
        Answer? answer = await script(request);
        lock (_counting)
            _atOnce--;
        if (answer is null)
        {
            http.Abort();
            return;
        }
        http.Response.StatusCode = answer.Status;
        http.Response.ContentType = "application/json";
        await http.Response.WriteAsync(answer.Body);
        if (answer.BreaksOff)
        {
            // Pushes out the status and the first part of the body, so that the client sees an
            // answer begin before it breaks off.
            await http.Response.Body.FlushAsync();
            http.Abort();
        }
    }

    public sealed record Request(string Path, string Body, string? Key, string? Session);

    public sealed record Answer(int Status, string Body, bool BreaksOff = false);
}
