using System.Net;

namespace Zarn.Game.Tests;

/// <summary>A server of files, by their paths.</summary>
internal sealed class ContentServer : HttpMessageHandler
{
    public Dictionary<string, byte[]> Files { get; } = [];

    /// <summary>The paths that were asked for.</summary>
    public List<string> Asked { get; } = [];

    /// <summary>Nothing is answered before this is done.</summary>
    public Task Opening { private get; set; } = Task.CompletedTask;

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        // Files are the same for everybody, and whoever serves them must not learn who asks.
        Assert.Null(request.Headers.Authorization);
        string path = request.RequestUri!.AbsolutePath;
        lock (Asked)
            Asked.Add(path);
        await Opening;
        return Files.TryGetValue(path, out byte[]? content)
            ? new HttpResponseMessage { Content = new ByteArrayContent(content) }
            : new HttpResponseMessage(HttpStatusCode.NotFound);
    }
}
