using System.Net;
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.Json;
using Zarn.Core.Json;

namespace Zarn.DevTools.Toolbox.BackOffice;

/// <summary>In which form texts are wanted.</summary>
public enum ContentType
{
    /// <summary>With the game's own markup.</summary>
    Text = 0,
    Html = 1,
}

/// <summary>What the back office says of a service.</summary>
public sealed record ServiceMetadata;

/// <summary>The same, in the form of later versions.</summary>
public sealed record ServiceMetadataV2;

/// <summary>What a service says of one thing that went wrong.</summary>
public record ErrorDefinition;

/// <summary>What a service says of one thing that isn't there.</summary>
public sealed record NotFoundErrorDefinition : ErrorDefinition;

/// <summary>One of the back office's services: builds requests, has them signed, and reads what comes back. It never tries again by itself.</summary>
public abstract class ServiceClient
{
    private const int NotFound = 5200, FailedDependency = 5400, UnexpectedJson = 5500;

    private readonly HttpClient _httpClient;
    private readonly IAuthHandler _handler;
    private readonly JsonSerializerOptions _serializerSettings;
    private readonly string _resource;
    private readonly string _title;
    private readonly string _serviceNamespace;

    /// <param name="httpClient">Knows where the back office is. It stays with whoever made it.</param>
    /// <param name="resource">The service's word in addresses.</param>
    /// <param name="title">Whose back office it is.</param>
    /// <param name="handler">Shows who asks.</param>
    /// <param name="serviceNamespace">A part of the back office of its own.</param>
    /// <param name="serializerSettings">How bodies are written and answers read; as everywhere in the game when absent.</param>
    private protected ServiceClient(HttpClient httpClient, string resource, string title, IAuthHandler handler, string? serviceNamespace, JsonSerializerOptions? serializerSettings)
    {
        if (string.IsNullOrEmpty(title))
            throw new ArgumentNullException(nameof(title));
        (_httpClient, _handler, _resource) = (httpClient, handler, resource);
        _title = Escape(title);
        _serviceNamespace = string.IsNullOrWhiteSpace(serviceNamespace) ? "" : $"{Escape(serviceNamespace.EndsWith('/') ? serviceNamespace[..^1] : serviceNamespace)}/";
        _serializerSettings = serializerSettings ?? JsonHelper.Options;
    }

    /// <summary>Whether an answer of another form fails with a <see cref="RestClientJsonException"/> instead of the reader's own error.</summary>
    private protected virtual bool ExplainsUnexpectedJson => false;

    private protected static string Escape(string value) => Uri.EscapeDataString(value);

    /// <summary>The part of an address that names one thing of a campaign.</summary>
    private protected static string One(string id, string campaignId) => $"{Escape(id)}/campaign/{Escape(campaignId)}";

    private protected static Call Get(string path = "", bool explains = true) => new(HttpMethod.Get, path) { Explains = explains };

    private protected static Call Post(string path, object? body = null) => new(HttpMethod.Post, path) { Body = body };

    private protected static Call Delete(string path = "", object? body = null, bool explains = false) => new(HttpMethod.Delete, path) { Body = body, Explains = explains };

    private protected static Call Put(object body) => new(HttpMethod.Put, "") { Body = body, Explains = false };

    private protected Task<T> Ask<T>(Guid spaceId, Call call, CancellationToken cancellationToken, [CallerMemberName] string caller = "") =>
        Send(spaceId, call, caller, Read<T>, cancellationToken);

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

    private async Task<T> Read<T>(HttpResponseMessage response)
    {
        using Stream answer = await response.Content.ReadAsStreamAsync(CancellationToken.None).ConfigureAwait(false);
        return (await JsonSerializer.DeserializeAsync<T>(answer, _serializerSettings, CancellationToken.None).ConfigureAwait(false))!;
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
            HttpStatusCode.FailedDependency when call.Explains => new RestClientException<ErrorDefinition[]>(FailedDependency, request, response, content),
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

    /// <summary>One request, but for who sends it.</summary>
    private protected sealed record Call(HttpMethod Method, string Path)
    {
        public int Version { get; init; } = 1;

        public object? Body { get; init; }

        /// <summary>Whether it names something that may not be there.</summary>
        public bool MayMiss { get; init; }

        /// <summary>Whether the service says what went wrong behind it.</summary>
        public bool Explains { get; init; } = true;

        public bool? WithSegmentCompute { get; private init; }

        public string Query { get; private init; } = "";

        /// <summary>Adds to the address what has a value.</summary>
        public Call With(string key, string? value) => value is null ? this : this with { Query = $"{Query}{(Query.Length == 0 ? '?' : '&')}{key}={Escape(value)}" };

        /// <summary>Says in which language and form texts are wanted, and whether the player's segments are found out anew.</summary>
        public Call In(string? language, ContentType contentType, bool? withSegmentCompute) =>
            With("language", language).With("contentType", contentType == ContentType.Text ? null : $"{contentType}").For(withSegmentCompute);

        public Call For(bool? withSegmentCompute) => this with { WithSegmentCompute = withSegmentCompute };
    }
}
