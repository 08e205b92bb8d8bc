using System.Net.Http.Headers;
using System.Net.Sockets;
using System.Security.Cryptography;
using Zarn.Core;

namespace Zarn.Connectivity;

/// <summary>Fetches files that are the same for everybody, so no server is told who asks. For any thread.</summary>
public sealed class FileDownloads(HttpClient http)
{
    /// <summary>A server that sends nothing for so long has given up.</summary>
    private static readonly TimeSpan _longestSilence = TimeSpan.FromSeconds(20);

    public FileDownloads() : this(new HttpClient(new SocketsHttpHandler { Proxy = SystemProxy.Instance }) { Timeout = Timeout.InfiniteTimeSpan })
    {
    }

    /// <summary>Reads a small file.</summary>
    /// <exception cref="IOException">It can't be had.</exception>
    public async Task<byte[]> Read(Uri address, CancellationToken stop)
    {
        using MemoryStream content = new();
        await Copy(address, content, null, stop);
        return content.ToArray();
    }

    /// <summary>Downloads a file to a path. It stands there only once it is whole.</summary>
    /// <param name="address">Where it comes from.</param>
    /// <param name="path">Where it goes.</param>
    /// <param name="received">Hears how many bytes have just arrived, and how many there are in all where the server says so.</param>
    /// <param name="stop">Gives it up.</param>
    /// <param name="sum">The SHA-256 that it must have, when that is known.</param>
    /// <exception cref="IOException">It can't be had.</exception>
    public async Task Save(Uri address, string path, Action<int, long?>? received, CancellationToken stop, string? sum = null)
    {
        string draft = $"{path}.{Guid.NewGuid():N}";
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            try
            {
                string arrived;
                await using (FileStream file = File.Create(draft))
                    arrived = await Copy(address, file, received, stop);
                if (sum is not null && !arrived.Equals(sum, StringComparison.OrdinalIgnoreCase))
                    throw new IOException("It arrived damaged.");
                File.Move(draft, path, overwrite: true);
            }
            finally
            {
                File.Delete(draft);
            }
        }
        catch (UnauthorizedAccessException error)
        {
            throw new IOException(error.Message, error);
        }
    }

    /// <summary>Returns the sum of what arrived.</summary>
    private async Task<string> Copy(Uri address, Stream target, Action<int, long?>? received, CancellationToken stop)
    {
        using CancellationTokenSource silence = CancellationTokenSource.CreateLinkedTokenSource(stop);
        silence.CancelAfter(_longestSilence);
        try
        {
            using HttpRequestMessage request = new(HttpMethod.Get, address);
            // Some servers send long files in pieces to whoever doesn't ask for the whole.
            request.Headers.Range = new RangeHeaderValue(0, null);
            using HttpResponseMessage answer = await http.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, silence.Token);
            await using Stream content = await answer.EnsureSuccessStatusCode().Content.ReadAsStreamAsync(silence.Token);
            using IncrementalHash sum = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
            byte[] buffer = new byte[81920];
            while (await content.ReadAsync(buffer, silence.Token) is int length and > 0)
            {
                silence.CancelAfter(_longestSilence);
                sum.AppendData(buffer, 0, length);
                await target.WriteAsync(buffer.AsMemory(0, length), stop);
                received?.Invoke(length, answer.Content.Headers.ContentLength);
            }
            return Convert.ToHexString(sum.GetHashAndReset());
        }
        catch (Exception error) when (error is HttpRequestException or SocketException or OperationCanceledException)
        {
            stop.ThrowIfCancellationRequested();
            throw new IOException(error.Message, error);
        }
    }
}
