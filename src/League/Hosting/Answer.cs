using System.Security.Cryptography;
using Microsoft.AspNetCore.Http;

namespace Zarn.League.Hosting;

/// <summary>A finished answer. Handlers return plain objects; this is for those that need a file, a tag or discretion.</summary>
internal sealed record Answer(int Status, byte[] Body, string ContentType = Answer.Json)
{
    private const string Json = "application/json; charset=utf-8";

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
        response.ContentLength = Body.Length;
        // Who has hung up doesn't make this fail.
        await response.Body.WriteAsync(Body, CancellationToken.None);
    }

    /// <summary>"Done", where there is nothing else to say.</summary>
    public static Answer Done { get; } = new(200, "{}"u8.ToArray());

    private static Answer Tagged(Answer answer) =>
        answer with { Tag = Convert.ToHexStringLower(SHA256.HashData(answer.Body).AsSpan(0, 8)) };
}
