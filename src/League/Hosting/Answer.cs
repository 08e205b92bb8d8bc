using System.IO.Compression;
using System.Security.Cryptography;
using Microsoft.AspNetCore.Http;
using Microsoft.Net.Http.Headers;

namespace Zarn.League.Hosting;

/// <summary>A finished answer. Handlers return plain objects; only files, and answers that hold a ticket, need this.</summary>
internal sealed record Answer(int Status, byte[] Body, string ContentType = Answer.Json)
{
    public const string Json = "application/json; charset=utf-8";

    private const string Gzip = "gzip";

    /// <summary>
    /// In bytes. Short answers aren't compressed: it saves no time, and the length of a compressed answer could help to guess a ticket
    /// in it.
    /// </summary>
    private const int WorthPacking = 16 * 1024;

    /// <summary>Identifies the content, so that a client can ask whether it has changed.</summary>
    public string? Tag { get; init; }

    private bool IsPacked { get; init; }

    /// <summary>The answer as it was before <see cref="PackedFor"/>.</summary>
    public Answer Unpacked
    {
        get
        {
            if (!IsPacked)
                return this;
            using var plain = new MemoryStream();
            using (var packed = new GZipStream(new MemoryStream(Body), CompressionMode.Decompress))
                packed.CopyTo(plain);
            return this with { Body = plain.ToArray(), IsPacked = false };
        }
    }

    /// <summary>
    /// Set when the answer holds a ticket. Such an answer is kept for repetitions in memory only, and given again only while this says
    /// that the ticket is valid.
    /// </summary>
    public Func<Storage.Db, bool>? StillGood { get; init; }

    public static Answer Of(object value) => value as Answer ?? new Answer(200, Hosting.Json.Write(value));

    /// <summary>Content that clients keep: when they ask again, they are told whether it has changed.</summary>
    public static Answer File(object value) => Tagged(Of(value));

    /// <inheritdoc cref="File(object)"/>
    public static Answer File(byte[] content, string contentType) => Tagged(new Answer(200, content, contentType));

    public async Task Send(HttpResponse response)
    {
        if (Status == StatusCodes.Status429TooManyRequests)
            await Task.Delay(Refusal.Pause);
        if (response.HasStarted)
        {
            await Finish(response);
            return;
        }
        if (Tag is { } tag)
        {
            response.Headers.ETag = $"\"{tag}\"";
            response.Headers.CacheControl = "no-cache";
        }
        if (IsKnownTo(response.HttpContext.Request))
        {
            response.StatusCode = StatusCodes.Status304NotModified;
            return;
        }
        Answer sent = PackedFor(response.HttpContext.Request);
        if (sent.IsPacked)
        {
            response.Headers.ContentEncoding = Gzip;
            response.Headers.Vary = HeaderNames.AcceptEncoding;
        }
        response.StatusCode = Status;
        response.ContentType = ContentType;
        response.ContentLength = sent.Body.Length;
        // Writing doesn't fail when the client has hung up.
        await response.Body.WriteAsync(sent.Body, CancellationToken.None);
    }

    /// <summary>
    /// The answer as it is sent: compressed if it is long and the client can unpack it. That may take longer than working it out did.
    /// </summary>
    public Answer PackedFor(HttpRequest request)
    {
        if (IsPacked || Body.Length < WorthPacking || ContentType != Json || IsKnownTo(request) || !TakesGzip(request))
            return this;
        using var packed = new MemoryStream(Body.Length);
        using (var packing = new GZipStream(packed, CompressionLevel.Fastest))
            packing.Write(Body);
        return this with { Body = packed.ToArray(), IsPacked = true };
    }

    /// <summary>Follows <see cref="SignsOfLife"/>, which have promised success. Anything else breaks the connection off.</summary>
    private async Task Finish(HttpResponse response)
    {
        if (Status == StatusCodes.Status200OK)
            await response.Body.WriteAsync(Body, CancellationToken.None);
        else
            response.HttpContext.Abort();
    }

    /// <summary>The answer when there is nothing to say.</summary>
    public static Answer Done { get; } = new(200, "{}"u8.ToArray());

    private bool IsKnownTo(HttpRequest request) => Tag is not null && request.Headers.IfNoneMatch.Contains($"\"{Tag}\"");

    private static bool TakesGzip(HttpRequest request) =>
        request.GetTypedHeaders().AcceptEncoding.Any(static way => way.Value.Equals(Gzip, StringComparison.OrdinalIgnoreCase) && way.Quality != 0);

    private static Answer Tagged(Answer answer) =>
        answer with { Tag = Convert.ToHexStringLower(SHA256.HashData(answer.Body).AsSpan(0, 8)) };
}
