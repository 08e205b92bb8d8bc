using System.Text.Json;
using Zarn.Core.Json;

namespace Zarn.DevTools.Toolbox.BackOffice;

/// <summary>An exception with an optional error number.</summary>
public class ExceptionWithCode(int? errorCode, string message, Exception? innerException = null) : Exception(message, innerException)
{
    public ExceptionWithCode(string message) : this(null, message) { }

    public int? ErrorCode { get; } = errorCode;
}

/// <summary>Thrown for an unexpected answer, with the data for finding the cause.</summary>
public class RestClientException : ExceptionWithCode
{
    private readonly WeakReference<HttpRequestMessage> _request;
    private readonly WeakReference<HttpResponseMessage> _response;

    public RestClientException(int? errorCode, HttpRequestMessage request, HttpResponseMessage response, string? responseContent)
        : base(errorCode, response.CreateErrorMessage(request))
    {
        // Removed, because exceptions are logged and the header would give access to the player's data.
        request.Headers.Authorization = null;
        (_request, _response) = (new(request), new(response));
        ResponseContent = responseContent;
        VelTransactionId = response.GetVelTransactionId();
        ResponseStatusCode = response.StatusCode;
    }

    /// <summary>The request, if it is still in memory.</summary>
    public HttpRequestMessage? Request => _request.TryGetTarget(out HttpRequestMessage? request) ? request : null;

    /// <summary>The answer, if it is still in memory.</summary>
    public HttpResponseMessage? Response => _response.TryGetTarget(out HttpResponseMessage? response) ? response : null;

    /// <summary>The gateway's id for the request.</summary>
    public string? VelTransactionId { get; }

    public System.Net.HttpStatusCode ResponseStatusCode { get; }

    public string? ResponseContent { get; }
}

/// <summary>The same for an answer that describes the error.</summary>
public sealed class RestClientException<T>(int errorCode, HttpRequestMessage request, HttpResponseMessage response, string responseContent)
    : RestClientException(errorCode, request, response, responseContent)
{
    public T? TypedData { get; } = typeof(T) == typeof(string) ? (T)(object)responseContent : JsonSerializer.Deserialize<T>(responseContent);
}

/// <summary>Thrown when an answer can't be parsed.</summary>
public sealed class RestClientJsonException(int errorCode, JsonException innerException, HttpRequestMessage request, HttpResponseMessage response, string responseContent)
    : ExceptionWithCode(errorCode, response.CreateErrorMessage(request), innerException)
{
    public string? VelTransactionId { get; } = response.GetVelTransactionId();

    public System.Net.HttpStatusCode ResponseStatusCode { get; } = response.StatusCode;

    public string ResponseContent { get; } = responseContent;
}

/// <summary>Reads answers, and from them what exceptions need.</summary>
public static class HttpResponseMessageExtensions
{
    /// <summary>Parses the answer while it is read.</summary>
    /// <param name="response">The answer.</param>
    /// <param name="serializerSettings">The JSON options; null for those of the game.</param>
    public static async Task<T> DeserializeContentAsync<T>(this HttpResponseMessage response, JsonSerializerOptions? serializerSettings)
    {
        using Stream answer = await response.Content.ReadAsStreamAsync(CancellationToken.None).ConfigureAwait(false);
        return (await JsonSerializer.DeserializeAsync<T>(answer, serializerSettings ?? JsonHelper.Options, CancellationToken.None).ConfigureAwait(false))!;
    }

    /// <summary>The gateway's id for the request; null when the answer has none.</summary>
    public static string? GetVelTransactionId(this HttpResponseMessage response) =>
        response.Headers.TryGetValues("Vel-TransactionId", out IEnumerable<string>? ids) ? ids.FirstOrDefault() : null;

    public static string CreateErrorMessage(this HttpResponseMessage response, HttpRequestMessage request)
    {
        string message = $"Request {request.Method} {request.RequestUri} failed with error {response.StatusCode} ({(int)response.StatusCode})";
        return response.GetVelTransactionId() is { Length: > 0 } id ? $"{message} (transaction id {id})" : message;
    }
}
