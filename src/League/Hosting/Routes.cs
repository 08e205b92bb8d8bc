using System.Net.WebSockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Zarn.League.Storage;

namespace Zarn.League.Hosting;

/// <summary>Where areas register their routes. Each property is one part of the league's interface.</summary>
internal sealed class Routes(IEndpointRouteBuilder endpoints, Dispatcher dispatcher)
{
    /// <summary>Remote operations of the services client: <c>client/operation</c>.</summary>
    public RouteGroup Services { get; } = new(endpoints, dispatcher, Plane.Services, "/sdk/v1/");

    public RouteGroup Gateway { get; } = new(endpoints, dispatcher, Plane.Gateway, "/gateway/");

    public RouteGroup BackOffice(int version) => new(endpoints, dispatcher, Plane.BackOffice, $"/v{version}/spaces/{{spaceId}}/title/{{title}}/");

    /// <summary>Files and pages, open to everybody.</summary>
    public RouteGroup Files { get; } = new RouteGroup(endpoints, dispatcher, Plane.Files, "/").Open;

    /// <summary>A backend service, such as "events", in one version of its interface.</summary>
    public RouteGroup Backend(string service, int version = 1) => new(
        endpoints, dispatcher, Plane.Backend,
        $"/backend/v{version}/spaces/{{spaceId}}/title/zarn/stage/{{stage}}/service/{service}/player/");
}

/// <summary>Routes that share an address, a form of error and the rules on who may call them.</summary>
internal sealed record RouteGroup(IEndpointRouteBuilder Endpoints, Dispatcher Dispatcher, Plane Plane, string Prefix)
{
    /// <summary>Whether a valid ticket is needed.</summary>
    public bool SignedInOnly { get; private init; } = true;

    /// <summary>Whether a profile id in the path or the body must be the caller's own.</summary>
    public bool OwnProfileOnly { get; private init; } = true;

    /// <summary>The same group for routes that need no session.</summary>
    public RouteGroup Open => this with { SignedInOnly = false };

    /// <summary>Whose key a write's idempotency key is. The answer is kept under both.</summary>
    public Func<Call, Guid> Sender { get; private init; } = call => call.ProfileId;

    /// <summary>The same group for writes that need no session but can tell their sender.</summary>
    public RouteGroup OpenTo(Func<Call, Guid> sender) => Open with { Sender = sender };

    /// <summary>The same group for routes that may name other players.</summary>
    public RouteGroup AboutAnybody => this with { OwnProfileOnly = false };

    /// <summary>Whether the season is brought up to date before the request is handled.</summary>
    public bool TellsOfSeason { get; private init; }

    /// <summary>The same group for routes whose answer depends on the season.</summary>
    public RouteGroup UpToDate => this with { TellsOfSeason = true };

    /// <summary>Whether a read waits while many others of the same address are worked out.</summary>
    public bool TakesTurns { get; private init; } = true;

    /// <summary>The same group for reads that cost nothing, and by which clients measure their connection.</summary>
    public RouteGroup AtOnce => this with { TakesTurns = false };

    /// <summary>A GET. It sees one moment of the database and changes nothing.</summary>
    public void Get(string path, Func<Call, Db, object> read) => Map("GET", path, new Work.Reading(read));

    /// <summary>A POST that changes nothing.</summary>
    public void Ask(string path, Func<Call, Db, object> read) => Map("POST", path, new Work.Reading(read));

    /// <summary>A POST that changes something: carried out once for each idempotency key, whole or not at all.</summary>
    public void Post(string path, Func<Call, Db, object> write) => Map("POST", path, new Work.Writing(write));

    /// <summary>
    /// The same with a first step outside the transaction, for slow work such as checking a password, which would hold up all other
    /// writes.
    /// </summary>
    public void Post<T>(string path, Func<Call, T> prepare, Func<Call, Db, T, object> write) => Map("POST", path, new Work.Prepared(call =>
    {
        T prepared = prepare(call);
        return (_, db) => write(call, db, prepared);
    }));

    public void Put(string path, Func<Call, Db, object> write) => Map("PUT", path, new Work.Writing(write));

    public void Delete(string path, Func<Call, Db, object> write) => Map("DELETE", path, new Work.Writing(write));

    /// <summary>A POST that waits for something to happen.</summary>
    public void Await(string path, Func<Call, Task<object>> wait) => Map("POST", path, new Work.Waiting(wait));

    /// <summary>A websocket. The connection ends with the work.</summary>
    /// <param name="admit">Refuses callers who may not connect.</param>
    public void Socket(string path, Func<Call, WebSocket, Task> talk, Action<Call, Db>? admit = null) =>
        Map("GET", path, new Work.Talking(talk, admit ?? ((_, _) => { })));

    /// <summary>Refuses a request that names another space or, unless the group allows it, another player's profile.</summary>
    public void Admit(Call call)
    {
        // Files don't belong to a space.
        if (Plane != Plane.Files)
            Check("spaceId", Wire.Space);
        if (SignedInOnly && OwnProfileOnly)
            Check("profileId", call.ProfileId);

        void Check(string name, Guid own)
        {
            bool foreign = call.Http.Request.RouteValues.ContainsKey(name) && call.PathId(name) != own
                || call.Query(name) is { } asked && !(Guid.TryParse(asked, out Guid id) && id == own)
                || Plane == Plane.Services && call.BodyId(name) is { } told && told != own;
            if (foreign)
                throw Refusal.Forbidden($"Not the caller's {name}");
        }
    }

    private void Map(string method, string path, Work work) =>
        Endpoints.MapMethods(Prefix + path, [method], (HttpContext http) => Dispatcher.Run(http, this, work));
}

/// <summary>A route's handler, by how it uses the database.</summary>
internal abstract record Work
{
    public sealed record Reading(Func<Call, Db, object> Do) : Work;
    public sealed record Writing(Func<Call, Db, object> Do) : Work;
    public sealed record Prepared(Func<Call, Func<Call, Db, object>> Prepare) : Work;
    public sealed record Waiting(Func<Call, Task<object>> Do) : Work;
    public sealed record Talking(Func<Call, WebSocket, Task> Do, Action<Call, Db> Admit) : Work;
}
