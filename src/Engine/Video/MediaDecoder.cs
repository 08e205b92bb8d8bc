using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using System.Threading.Channels;

namespace Zarn.Engine.Video;

/// <summary>
/// What the program ffmpeg makes of a file: pictures or samples in blocks of one size. It works ahead by a few blocks and
/// then waits until somebody takes them.
/// </summary>
internal sealed class MediaDecoder : IDisposable
{
    private const int BlocksAhead = 4;

    /// <summary>Files come from the network: one that only lists others could name any file of the player's.</summary>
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

    /// <summary>Why there are no more blocks than these; null when the file simply ends.</summary>
    public string? Failure { get; private set; }

    /// <summary>Whether every block was taken.</summary>
    public bool IsAtEnd => _blocks.Reader.Completion.IsCompleted;

    /// <summary>Pictures of a size, four bytes a pixel; what the film leaves of it is black.</summary>
    public static MediaDecoder Pictures(string file, int width, int height, int perSecond)
    {
        string filter = string.Create(CultureInfo.InvariantCulture,
            $"fps={perSecond},scale={width}:{height}:force_original_aspect_ratio=decrease,pad={width}:{height}:-1:-1");
        return Start(file, 4 * width * height, "-an", "-vf", filter, "-f", "rawvideo", "-pix_fmt", "rgba");
    }

    /// <summary>Samples for the machine's sound device, left and right in turn.</summary>
    public static MediaDecoder Samples(string file, int rate, int channels, int blockSize) => Start(file, blockSize,
        "-vn", "-ar", rate.ToString(CultureInfo.InvariantCulture), "-ac", channels.ToString(CultureInfo.InvariantCulture), "-f", "f32le");

    /// <summary>Waits for the first block; false when there is none to come.</summary>
    public ValueTask<bool> WaitForBlock(CancellationToken stop) => _blocks.Reader.WaitToReadAsync(stop);

    /// <summary>The next block, if it is there. It is valid until it is given back.</summary>
    public bool TryTake(out byte[] block) => _blocks.Reader.TryRead(out block!);

    /// <summary>Lets a block be filled again.</summary>
    public void GiveBack(byte[] block) => _used.Writer.TryWrite(block);

    public void Dispose()
    {
        _ending.Cancel();
        _blocks.Writer.TryComplete();
    }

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
            // It also complains of small faults that nobody sees.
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
