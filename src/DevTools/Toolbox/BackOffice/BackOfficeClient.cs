using System.Net;
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.Json;
using Zarn.Core.Json;

namespace Zarn.DevTools.Toolbox.BackOffice;

/// <summary>The format of requested texts.</summary>
public enum ContentType
{
    /// <summary>Text with the game's own tags.</summary>
    Text = 0,
    Html = 1,
}

/// <summary>Information about a service.</summary>
public sealed record ServiceMetadata;

/// <summary>Information about a service, in the newer format.</summary>
public sealed record ServiceMetadataV2;

/// <summary>A service's description of an error.</summary>
public record ErrorDefinition;

/// <summary>The same with details, whose type depends on the service.</summary>
public sealed record ErrorDefinition<T> : ErrorDefinition;

/// <summary>A service's description of something that doesn't exist.</summary>
public sealed record NotFoundErrorDefinition : ErrorDefinition;

/// <summary>
/// The base of clients for the back office's services: builds requests, authenticates them and parses the answers. Requests are never
/// repeated.
/// </summary>
public abstract class BackOfficeClient
{
    private const int NotFound = 5200, FailedDependency = 5400, UnexpectedJson = 5500;

    private readonly HttpClient _httpClient;
    private readonly IAuthHandler _handler;
    private readonly JsonSerializerOptions _serializerSettings;
    private readonly string _resource;
    private readonly string _title;
    private readonly string _serviceNamespace;

    /// <param name="httpClient">Has the back office's address. The caller must dispose of it.</param>
    /// <param name="resource">The service's name in addresses.</param>
    /// <param name="title">The title that the back office belongs to.</param>
    /// <param name="handler">Authenticates the requests.</param>
    /// <param name="serviceNamespace">A separate part of the back office; null for the main one.</param>
    /// <param name="serializerSettings">The JSON options; null for those of the game.</param>
    private protected BackOfficeClient(HttpClient httpClient, string resource, string title, IAuthHandler handler, string? serviceNamespace, JsonSerializerOptions? serializerSettings)
    {
        if (string.IsNullOrEmpty(title))
            throw new ArgumentNullException(nameof(title));
        (_httpClient, _handler, _resource) = (httpClient, handler, resource);
        _title = Escape(title);
        _serviceNamespace = string.IsNullOrWhiteSpace(serviceNamespace) ? "" : $"{Escape(serviceNamespace.EndsWith('/') ? serviceNamespace[..^1] : serviceNamespace)}/";
        _serializerSettings = serializerSettings ?? JsonHelper.Options;
    }

    /// <summary>
    /// Whether an answer that can't be parsed throws a <see cref="RestClientJsonException"/> instead of the parser's exception.
    /// </summary>
    private protected virtual bool ExplainsUnexpectedJson => false;

    private protected static string Escape(string value) => Uri.EscapeDataString(value);

    /// <summary>The part of an address that identifies an entry in a campaign.</summary>
    private protected static string One(string id, string campaignId) => $"{Escape(id)}/campaign/{Escape(campaignId)}";

    private protected static Call Get(string path = "", bool explains = true) => new(HttpMethod.Get, path) { Explains = explains };

    private protected static Call Post(string path, object? body = null) => new(HttpMethod.Post, path) { Body = body };

    private protected static Call Delete(string path = "", object? body = null, bool explains = false) => new(HttpMethod.Delete, path) { Body = body, Explains = explains };

    private protected static Call Put(object body) => new(HttpMethod.Put, "") { Body = body, Explains = false };

    private protected Task<T> Ask<T>(Guid spaceId, Call call, CancellationToken cancellationToken, [CallerMemberName] string caller = "") =>
        Send(spaceId, call, caller, response => response.DeserializeContentAsync<T>(_serializerSettings), cancellationToken);

    private protected Task Do(Guid spaceId, Call call, CancellationToken cancellationToken, [CallerMemberName] string caller = "") =>
        Send(spaceId, call, caller, static _ => Task.FromResult(true), cancellationToken);

    private async Task<T> Send<T>(Guid spaceId, Call call, string caller, Func<HttpResponseMessage, Task<T>> read, CancellationToken cancellationToken)
    {
        using HttpRequestMessage request = await Sign(spaceId, call, caller, cancellationToken).ConfigureAwait(false);
        using HttpResponseMessage response = await _httpClient.SendAsync(request, cancellationToken).ConfigureAwait(false);
        try
        {
            await Check(call, request, response).ConfigureAwait(false);
            return await read(response).ConfigureAwait(false);
        }
        catch (JsonException error) when (ExplainsUnexpectedJson)
        {
            string content = await response.Content.ReadAsStringAsync(CancellationToken.None).ConfigureAwait(false);
            if (!IsJson(content))
                throw;
            throw new RestClientJsonException(UnexpectedJson, error, request, response, content);
        }
    }

    private async Task<HttpRequestMessage> Sign(Guid spaceId, Call call, string caller, CancellationToken cancellationToken)
    {
        HttpRequestMessage request = new(call.Method, $"/v{call.Version}/spaces/{spaceId}/title/{_title}/{_serviceNamespace}{_resource}{call.Path}{call.Query}");
        request.Options.Set(new HttpRequestOptionsKey<string>("CallerMemberName"), caller.Replace("Async", "", StringComparison.Ordinal));
        await _handler.HandleAuth(request, cancellationToken).ConfigureAwait(false);
        if (call.Body is { } body)
            request.Content = new StringContent(JsonSerializer.Serialize(body, _serializerSettings), Encoding.UTF8, "application/json");
        if (call.WithSegmentCompute is { } computes)
            request.Headers.Add("X-WithSegmentCompute", computes ? "true" : "false");
        return request;
    }

    private static async Task Check(Call call, HttpRequestMessage request, HttpResponseMessage response)
    {
        if (response.StatusCode == HttpStatusCode.OK)
            return;
        string content = await response.Content.ReadAsStringAsync(CancellationToken.None).ConfigureAwait(false);
        throw response.StatusCode switch
        {
            HttpStatusCode.NotFound when call.MayMiss => new RestClientException<NotFoundErrorDefinition[]>(NotFound, request, response, content),
            HttpStatusCode.FailedDependency when call.Explains => new RestClientException<ErrorDefinition<JsonElement>[]>(FailedDependency, request, response, content),
            _ => new RestClientException(null, request, response, content),
        };
    }

    private static bool IsJson(string content)
    {
        try
        {
            using (JsonDocument.Parse(content))
                return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    /// <summary>A request without authentication.</summary>
    private protected sealed record Call(HttpMethod Method, string Path)
    {
        public int Version { get; init; } = 1;

        public object? Body { get; init; }

        /// <summary>Whether it asks for something that may not exist.</summary>
        public bool MayMiss { get; init; }

        /// <summary>Whether the service describes errors of other services behind it.</summary>
        public bool Explains { get; init; } = true;

        public bool? WithSegmentCompute { get; private init; }

        public string Query { get; private init; } = "";

        /// <summary>Adds a parameter to the address, if it has a value.</summary>
        public Call With(string key, string? value) => value is null ? this : this with { Query = $"{Query}{(Query.Length == 0 ? '?' : '&')}{key}={Escape(value)}" };

        /// <summary>Adds the language and format of texts, and whether the player's segments are worked out again.</summary>
        public Call In(string? language, ContentType contentType, bool? withSegmentCompute) =>
            With("language", language).With("contentType", contentType == ContentType.Text ? null : $"{contentType}").For(withSegmentCompute);

        public Call For(bool? withSegmentCompute) => this with { WithSegmentCompute = withSegmentCompute };
    }
}
