using System.Diagnostics.CodeAnalysis;
using System.Net.Http.Headers;
using System.Text.Json;
using System.Text.Json.Serialization;
using Zarn.Core;
using Zarn.Core.Json;

namespace Zarn.Online.Http;

/// <summary>An answer of the league.</summary>
public sealed record ZarnHttpResponse
{
    private const int FirstSuccess = 200;
    private const int FirstBeyondSuccess = 300;

    // Not validated, because only these can be read on several threads: reads that run at the same time share an answer.
    private readonly HttpHeadersNonValidated[] _headers = [];

    public ZarnHttpResponse()
    {
    }

    internal ZarnHttpResponse(HttpResponseMessage answer)
    {
        StatusCode = (int)answer.StatusCode;
        _headers = [answer.Headers.NonValidated, answer.Content.Headers.NonValidated];
        ContentType = ContentTypes.Parse(_headers[1].TryGetValues("Content-Type", out HeaderStringValues type) ? $"{type}" : null);
    }

    public int StatusCode { get; init; }

    public ContentType ContentType { get; init; }

    /// <summary>All headers, each with its values joined by ",". None are kept with answers that are saved on the device.</summary>
    [JsonIgnore]
    public IReadOnlyDictionary<string, string> ResponseHeaders =>
        field ??= _headers.SelectMany(static headers => headers).ToDictionary(static header => header.Key, static header => string.Join(',', header.Value), StringComparer.OrdinalIgnoreCase);

    /// <summary>The body.</summary>
    public string Json { get; init; } = "";

    [JsonIgnore]
    public bool IsSuccess => StatusCode is >= FirstSuccess and < FirstBeyondSuccess;

    /// <summary>
    /// Parses the body. Returns null and logs a message when it is empty or can't be read. Long answers should be read by
    /// <see cref="OnlineSDK"/>, which does it outside the frames.
    /// </summary>
    public T? GetResponseAs<T>()
    {
        if (TryRead(out T? value, out string? problem))
            return value;
        Logger.ErrorLocal(LogCategory.Online, "{0}", problem);
        return default;
    }

    /// <summary>The error in the body of a refusal; an empty one when there is none.</summary>
    public ErrorBody GetError() => string.IsNullOrWhiteSpace(Json) ? new ErrorBody() : GetResponseAs<ErrorBody>() ?? new ErrorBody();

    /// <summary>Parses the body, or says what is wrong with it. The message doesn't contain the body, which may hold a ticket.</summary>
    internal bool TryRead<T>([NotNullWhen(true)] out T? value, [NotNullWhen(false)] out string? problem)
    {
        value = default;
        problem = $"An empty answer instead of {typeof(T).Name}";
        if (string.IsNullOrWhiteSpace(Json))
            return false;
        try
        {
            value = JsonHelper.ParseJson<T>(Json);
            // A number may be 0 and still have been read, so success is decided by whether parsing has thrown.
            if (value is not null)
                problem = null;
        }
        catch (JsonException failure)
        {
            problem = $"An answer of {Json.Length} characters can't be read as {typeof(T).Name}: {failure.Message}";
        }
        return problem is null;
    }

    public override string ToString() => $"{StatusCode} with {Json.Length} characters";
}
