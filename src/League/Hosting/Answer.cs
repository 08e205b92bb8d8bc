using System.IO.Compression;
using System.Security.Cryptography;
using Microsoft.AspNetCore.Http;
using Microsoft.Net.Http.Headers;

namespace Zarn.League.Hosting;

/// <summary>A finished answer. Handlers return plain objects; this is for those that need a file, a tag or discretion.</summary>
internal sealed record Answer(int Status, byte[] Body, string ContentType = Answer.Json)
{
    private const string Json = "application/json; charset=utf-8", Gzip = "gzip";

    /// <summary>In bytes. Less is there as fast unpacked, and answers with a ticket are short: none can be guessed from its packed length.</summary>
    private const int WorthPacking = 16 * 1024;

    /// <summary>Lets a client ask whether the file has changed.</summary>
    public string? Tag { get; init; }

    /// <summary>
    /// Set when the answer holds a ticket: it is repeated from memory alone, and only while the function says that the
    /// ticket is good.
    /// </summary>
    public Func<Storage.Db, bool>? StillGood { get; init; }

    public static Answer Of(object value) => value as Answer ?? new Answer(200, Hosting.Json.Write(value));

    /// <summary>Content that clients keep and ask again for: they are told when nothing has changed.</summary>
    public static Answer File(object value) => Tagged(Of(value));

    /// <inheritdoc cref="File(object)"/>
    public static Answer File(byte[] content, string contentType) => Tagged(new Answer(200, content, contentType));

    public async Task Send(HttpResponse response)
    {
        if (Tag is { } tag)
        {
            response.Headers.ETag = $"\"{tag}\"";
            response.Headers.CacheControl = "no-cache";
            if (response.HttpContext.Request.Headers.IfNoneMatch.Contains($"\"{tag}\""))
            {
                response.StatusCode = StatusCodes.Status304NotModified;
                return;
            }
        }
        response.StatusCode = Status;
        response.ContentType = ContentType;
        // Who has hung up doesn't make this fail.
        if (Body.Length >= WorthPacking && ContentType == Json && TakesGzip(response.HttpContext.Request))
        {
            response.Headers.ContentEncoding = Gzip;
            response.Headers.Vary = HeaderNames.AcceptEncoding;
            await using var packing = new GZipStream(response.Body, CompressionLevel.Fastest, leaveOpen: true);
            await packing.WriteAsync(Body, CancellationToken.None);
            return;
        }
        response.ContentLength = Body.Length;
        await response.Body.WriteAsync(Body, CancellationToken.None);
    }

    /// <summary>"Done", where there is nothing else to say.</summary>
    public static Answer Done { get; } = new(200, "{}"u8.ToArray());

    private static bool TakesGzip(HttpRequest request) =>
        request.GetTypedHeaders().AcceptEncoding.Any(static way => way.Value.Equals(Gzip, StringComparison.OrdinalIgnoreCase) && way.Quality != 0);

    private static Answer Tagged(Answer answer) =>
        answer with { Tag = Convert.ToHexStringLower(SHA256.HashData(answer.Body).AsSpan(0, 8)) };
}
