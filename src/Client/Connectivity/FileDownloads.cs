using System.Net.Http.Headers;
using System.Net.Sockets;
using System.Security.Cryptography;
using Zarn.Core;

namespace Zarn.Connectivity;

/// <summary>Downloads files that are the same for all players, so the requests don't identify the player. Thread-safe.</summary>
public sealed class FileDownloads(HttpClient http)
{
    /// <summary>After this time without any data, a download fails.</summary>
    private static readonly TimeSpan _longestSilence = TimeSpan.FromSeconds(20);

    public FileDownloads() : this(new HttpClient(new SocketsHttpHandler { Proxy = SystemProxy.Instance }) { Timeout = Timeout.InfiniteTimeSpan })
    {
    }

    /// <summary>Downloads a small file into memory.</summary>
    /// <exception cref="IOException">The download has failed.</exception>
    public async Task<byte[]> Read(Uri address, CancellationToken stop)
    {
        using MemoryStream content = new();
        await Copy(address, content, null, stop);
        return content.ToArray();
    }

    /// <summary>Downloads a file to a path. It appears there only when it is complete.</summary>
    /// <param name="address">The address of the file.</param>
    /// <param name="path">The path for it.</param>
    /// <param name="received">Called with the number of bytes that have arrived, and the total when the server tells it.</param>
    /// <param name="stop">Cancels the download.</param>
    /// <param name="sum">The SHA-256 that the file must have; null when that isn't known.</param>
    /// <exception cref="IOException">The download has failed.</exception>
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

    /// <summary>Copies the file's content, and returns its hash.</summary>
    private async Task<string> Copy(Uri address, Stream target, Action<int, long?>? received, CancellationToken stop)
    {
        using CancellationTokenSource silence = CancellationTokenSource.CreateLinkedTokenSource(stop);
        silence.CancelAfter(_longestSilence);
        try
        {
            using HttpRequestMessage request = new(HttpMethod.Get, address);
            // Some servers send only the first part of a long file when no range is requested.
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
