using System.Net;

namespace Zarn.Game.Tests;

/// <summary>A file server. The files are found by their paths.</summary>
internal sealed class ContentServer : HttpMessageHandler
{
    public Dictionary<string, byte[]> Files { get; } = [];

    /// <summary>The requested paths.</summary>
    public List<string> Asked { get; } = [];

    /// <summary>Requests aren't answered before this task is complete.</summary>
    public Task Opening { private get; set; } = Task.CompletedTask;

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        // Content servers must not learn who the player is, as they belong to others.
        Assert.Null(request.Headers.Authorization);
        string path = request.RequestUri!.AbsolutePath;
        lock (Asked)
            Asked.Add(path);
        await Opening.WaitAsync(cancellationToken);
        return Files.TryGetValue(path, out byte[]? content)
            ? new HttpResponseMessage { Content = new ByteArrayContent(content) }
            : new HttpResponseMessage(HttpStatusCode.NotFound);
    }
}
