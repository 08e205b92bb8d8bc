using System.Text.Json;

namespace Zarn.DevTools.Toolbox.BackOffice;

/// <summary>A failure that may have a number.</summary>
public class ExceptionWithCode(int? errorCode, string message, Exception? innerException = null) : Exception(message, innerException)
{
    public ExceptionWithCode(string message) : this(null, message) { }

    public int? ErrorCode { get; } = errorCode;
}

/// <summary>An answer that the caller can't do anything with, with all that is needed to find out why.</summary>
public class RestClientException : ExceptionWithCode
{
    private readonly WeakReference<HttpRequestMessage> _request;
    private readonly WeakReference<HttpResponseMessage> _response;

    public RestClientException(int? errorCode, HttpRequestMessage request, HttpResponseMessage response, string? responseContent)
        : base(errorCode, response.CreateErrorMessage(request))
    {
        // Whoever writes this down must not write down who has asked.
        request.Headers.Authorization = null;
        (_request, _response) = (new(request), new(response));
        ResponseContent = responseContent;
        VelTransactionId = response.GetVelTransactionId();
        ResponseStatusCode = response.StatusCode;
    }

    /// <summary>As long as somebody else keeps it.</summary>
    public HttpRequestMessage? Request => _request.TryGetTarget(out HttpRequestMessage? request) ? request : null;

    /// <summary>As long as somebody else keeps it.</summary>
    public HttpResponseMessage? Response => _response.TryGetTarget(out HttpResponseMessage? response) ? response : null;

    /// <summary>What the gateway calls this exchange.</summary>
    public string? VelTransactionId { get; }

    public System.Net.HttpStatusCode ResponseStatusCode { get; }

    public string? ResponseContent { get; }
}

/// <summary>The same for an answer that says what was wrong.</summary>
public sealed class RestClientException<T>(int errorCode, HttpRequestMessage request, HttpResponseMessage response, string responseContent)
    : RestClientException(errorCode, request, response, responseContent)
{
    public T? TypedData { get; } = typeof(T) == typeof(string) ? (T)(object)responseContent : JsonSerializer.Deserialize<T>(responseContent);
}

/// <summary>An answer of another form than expected.</summary>
public sealed class RestClientJsonException(int errorCode, JsonException innerException, HttpRequestMessage request, HttpResponseMessage response, string responseContent)
    : ExceptionWithCode(errorCode, response.CreateErrorMessage(request), innerException)
{
    public string? VelTransactionId { get; } = response.GetVelTransactionId();

    public System.Net.HttpStatusCode ResponseStatusCode { get; } = response.StatusCode;

    public string ResponseContent { get; } = responseContent;
}

/// <summary>What the exceptions tell of an answer.</summary>
public static class HttpResponseMessageExtensions
{
    /// <summary>What the gateway calls this exchange; absent where it hasn't said.</summary>
    public static string? GetVelTransactionId(this HttpResponseMessage response) =>
        response.Headers.TryGetValues("Vel-TransactionId", out IEnumerable<string>? ids) ? ids.FirstOrDefault() : null;

    public static string CreateErrorMessage(this HttpResponseMessage response, HttpRequestMessage request)
    {
        string message = $"Request {request.Method} {request.RequestUri} failed with error {response.StatusCode} ({(int)response.StatusCode})";
        return response.GetVelTransactionId() is { Length: > 0 } id ? $"{message} (transaction id {id})" : message;
    }
}
