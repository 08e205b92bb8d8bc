using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using System.Threading.Channels;

namespace Zarn.Engine.Video;

/// <summary>
/// Decodes a film with the program ffmpeg, into pictures or samples in blocks of a fixed size. It works a few blocks ahead and then
/// waits until they are taken.
/// </summary>
internal sealed class MediaDecoder : IDisposable
{
    private const int BlocksAhead = 4;

    /// <summary>
    /// The formats that are allowed. Files come from the network, and other formats could make ffmpeg read any file of the player's.
    /// </summary>
    private const string Formats = "mov,matroska,webm,avi,mpegts";

    private readonly Process _process;
    private readonly Channel<byte[]> _blocks = Channel.CreateBounded<byte[]>(BlocksAhead);
    private readonly Channel<byte[]> _used = Channel.CreateBounded<byte[]>(BlocksAhead);
    private readonly CancellationTokenSource _ending = new();

    private MediaDecoder(Process process, int blockSize)
    {
        _process = process;
        Background.Observe(Read(blockSize));
    }

    /// <summary>Why the decoding stopped early; null when it reached the end of the file.</summary>
    public string? Failure { get; private set; }

    /// <summary>Whether all blocks have been taken.</summary>
    public bool IsAtEnd => _blocks.Reader.Completion.IsCompleted;

    /// <summary>
    /// Decodes the pictures in a size, with four bytes for each pixel. Where the film has other proportions, the rest is black.
    /// </summary>
    public static MediaDecoder Pictures(string file, int width, int height, int perSecond)
    {
        string filter = string.Create(CultureInfo.InvariantCulture,
            $"fps={perSecond},scale={width}:{height}:force_original_aspect_ratio=decrease,pad={width}:{height}:-1:-1");
        return Start(file, 4 * width * height, "-an", "-vf", filter, "-f", "rawvideo", "-pix_fmt", "rgba");
    }

    /// <summary>Decodes the sound for the machine's sound device, left and right alternately.</summary>
    public static MediaDecoder Samples(string file, int rate, int channels, int blockSize) => Start(file, blockSize,
        "-vn", "-ar", rate.ToString(CultureInfo.InvariantCulture), "-ac", channels.ToString(CultureInfo.InvariantCulture), "-f", "f32le");

    /// <summary>Waits for the first block. False when there is none.</summary>
    public ValueTask<bool> WaitForBlock(CancellationToken stop) => _blocks.Reader.WaitToReadAsync(stop);

    /// <summary>Takes the next block, if it is ready. It is valid until <see cref="GiveBack"/>.</summary>
    public bool TryTake(out byte[] block) => _blocks.Reader.TryRead(out block!);

    /// <summary>Returns a block, so that it can be filled again.</summary>
    public void GiveBack(byte[] block) => _used.Writer.TryWrite(block);

    public void Dispose() => _ending.Cancel();

    private static MediaDecoder Start(string file, int blockSize, params string[] output)
    {
        ProcessStartInfo start = new("ffmpeg") { RedirectStandardOutput = true, RedirectStandardError = true, RedirectStandardInput = true };
        foreach (string argument in (string[])["-nostdin", "-loglevel", "error", "-format_whitelist", Formats, "-i", $"file:{file}", .. output, "pipe:1"])
            start.ArgumentList.Add(argument);
        try { return new MediaDecoder(Process.Start(start)!, blockSize); }
        catch (Win32Exception missing) { throw new IOException("There is no ffmpeg on this machine.", missing); }
    }

    private async Task Read(int blockSize)
    {
        try
        {
            Task<string> complaints = _process.StandardError.ReadToEndAsync(_ending.Token);
            Stream output = _process.StandardOutput.BaseStream;
            while (true)
            {
                byte[] block = _used.Reader.TryRead(out byte[]? used) ? used : new byte[blockSize];
                if (await output.ReadAtLeastAsync(block, blockSize, throwOnEndOfStream: false, _ending.Token).ConfigureAwait(false) < blockSize)
                    break;
                await _blocks.Writer.WriteAsync(block, _ending.Token).ConfigureAwait(false);
            }
            await _process.WaitForExitAsync(_ending.Token).ConfigureAwait(false);
            // Messages alone are no failure: ffmpeg also reports small faults that can't be seen.
            if (_process.ExitCode != 0)
                Failure = (await complaints.ConfigureAwait(false)).Trim();
        }
        catch (Exception error) when (error is IOException or OperationCanceledException) { Failure = error.Message; }
        finally
        {
            if (!_process.HasExited)
                _process.Kill();
            _process.Dispose();
            _blocks.Writer.TryComplete();
        }
    }
}
