using System.Globalization;
using System.Text.Json;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.Extensions.Primitives;

namespace Zarn.League.Hosting;

/// <summary>One request, with its caller's session and its body.</summary>
internal sealed class Call(HttpContext http, Session? session, UnderWay.Load load, byte[] body)
{
    private const int LargestBody = 1 << 20;
    private const string TicketScheme = "vel_v1 t=";

    public static string? TicketOf(HttpRequest request) =>
        request.Headers.Authorization.ToString() is { } header && header.StartsWith(TicketScheme, StringComparison.Ordinal)
            ? header[TicketScheme.Length..]
            : null;

    /// <summary>Reads a request to its end.</summary>
    /// <param name="load">Counts what the request keeps in memory.</param>
    /// <param name="read">Called with each part's length, also when the whole is too long.</param>
    public static async Task<Call> Receive(HttpContext http, Session? session, UnderWay.Load load, Action<int> read)
    {
        // Until it is there, a body counts as long as it is said to become. No more than the largest is ever kept.
        bool hasBody = http.Features.Get<IHttpRequestBodyDetectionFeature>() is { CanHaveBody: true };
        long promised = hasBody ? Math.Min(http.Request.ContentLength ?? LargestBody, LargestBody) : 0;
        load.Add(promised);
        using var body = new MemoryStream();
        byte[] part = new byte[16 * 1024];
        bool tooLong = false;
        try
        {
            // Read even when it is too long: a client that is still sending doesn't hear the answer.
            while (await http.Request.Body.ReadAsync(part, http.RequestAborted) is > 0 and int length)
            {
                read(length);
                tooLong |= body.Length + length > LargestBody;
                if (!tooLong)
                    body.Write(part, 0, length);
            }
        }
        catch (IOException end) when (end is not BadHttpRequestException)
        {
            // Encryption that breaks off looks like any trouble with a file.
            throw new ConnectionResetException(end.Message, end);
        }
        load.Add(body.Length - promised);
        return tooLong ? throw Refusal.TooLong() : new Call(http, session, load, body.ToArray());
    }

    public HttpContext Http => http;

    public UnderWay.Load Load => load;

    /// <summary>The caller's ticket, valid or not.</summary>
    public string? Ticket => TicketOf(http.Request);

    /// <summary>The caller's session. Only routes without sign-in can be called without one.</summary>
    public Session Session => session ?? throw Refusal.NotSignedIn();

    public Guid ProfileId => Session.ProfileId;

    /// <summary>The key that this write and its repetitions share; empty when the client sent none.</summary>
    public string Key => http.Request.Headers["Idempotency-Key"].ToString();

    /// <summary>Where the caller is, as limits count it.</summary>
    public string From => CallerAddress.Of(http);

    /// <summary>The league's address as this caller reaches it, without a slash at the end. Addresses in answers begin with it.</summary>
    public string Address => $"{http.Request.Scheme}://{http.Request.Host}";

    /// <summary>The same address for websockets.</summary>
    public string SocketAddress => $"{(http.Request.IsHttps ? "wss" : "ws")}://{http.Request.Host}";

    /// <summary>The language of the caller's game, such as "en".</summary>
    public string Language => http.Request.Headers["Vel-LocaleCode"].ToString().Split('-')[0].ToLowerInvariant();

    /// <summary>Ends when the caller is gone or the league stops.</summary>
    public CancellationToken Gone => http.RequestAborted;

    public ReadOnlySpan<byte> RawBody => body;

    public T Body<T>() => Json.Read<T>(body);

    /// <summary>A part of the path. The server decodes everything in it but slashes.</summary>
    public string Path(string name) => ((string)http.Request.RouteValues[name]!).Replace("%2F", "/", StringComparison.OrdinalIgnoreCase);

    /// <summary>An id in the path. Anything else is answered like an unknown id.</summary>
    public Guid PathId(string name) => Guid.TryParse(Path(name), out Guid id) ? id : throw Refusal.Unknown(name);

    /// <summary>A parameter of the query, or null when it is missing or empty.</summary>
    public string? Query(string name) => http.Request.Query[name].ToString() is { Length: > 0 } text ? text : null;

    public int QueryNumber(string name, int usual) => Query(name) switch
    {
        null => usual,
        string text when int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) => number,
        _ => throw Refusal.Unreadable($"{name} is not a number"),
    };

    /// <summary>A parameter of the query as a list, separated by commas, each entry once; null when it is missing.</summary>
    public string[]? QueryList(string name) => http.Request.Query.TryGetValue(name, out StringValues list)
        ? [.. list.ToString().Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Distinct()]
        : null;

    /// <summary>
    /// Whether the query's tags select something: it must carry all of them. A query without a list selects everything.
    /// </summary>
    public bool Selects(Func<string, bool> carries) => QueryList("tags") is not { } tags || (tags.Length > 0 && tags.All(carries));

    /// <summary>The page that the query asks for, counted in entries.</summary>
    public Page Page()
    {
        var page = new Page(QueryNumber("offset", 0), QueryNumber("limit", Hosting.Page.Usual));
        page.Check();
        return page;
    }

    /// <summary>An id from the top level of the body, for checks that all routes share.</summary>
    public Guid? BodyId(string name)
    {
        if (body.Length == 0)
            return null;
        var reader = new Utf8JsonReader(body);
        try
        {
            if (!reader.Read() || reader.TokenType != JsonTokenType.StartObject)
                return null;
            Guid? id = null;
            while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
            {
                bool wanted = string.Equals(reader.GetString(), name, StringComparison.OrdinalIgnoreCase);
                reader.Read();
                // When the name comes several times, the last one counts, as it does in the serializer.
                if (wanted && reader.TokenType != JsonTokenType.Null)
                    id = reader.TokenType == JsonTokenType.String && reader.TryGetGuid(out Guid read)
                        ? read
                        : throw Refusal.Unreadable($"{name} is not an id");
                reader.Skip();
            }
            return id;
        }
        // The reader throws InvalidOperationException for text that isn't valid Unicode.
        catch (Exception unreadable) when (unreadable is JsonException or InvalidOperationException)
        {
            throw Refusal.Unreadable("The body is not JSON");
        }
    }
}

/// <summary>A part of a list.</summary>
internal readonly record struct Page(int Offset, int Limit)
{
    public const int Usual = 50;

    private const int Largest = 100;

    /// <summary>Refuses a negative offset and pages that are too large.</summary>
    public void Check()
    {
        if (Offset < 0 || Limit is < 0 or > Largest)
            throw Refusal.Unreadable($"A page has at most {Largest} entries");
    }

    public IEnumerable<T> Of<T>(IEnumerable<T> entries) => entries.Skip(Offset).Take(Limit);
}
