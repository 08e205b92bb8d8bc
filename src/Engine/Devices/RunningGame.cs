using System.Diagnostics;
using System.Globalization;
using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;

namespace Zarn.Engine.Devices;

/// <summary>
/// Keeps two games from using the same data folder. With folders of their own, any number can run at once. When the player starts the
/// game a second time, the window that is already open comes to the front.
/// </summary>
public sealed class RunningGame(string folder) : IDisposable
{
    /// <summary>The error code of each system for a file that another program has locked.</summary>
    private static readonly int _isHeld = OperatingSystem.IsWindows() ? unchecked((int)0x80070020) : OperatingSystem.IsLinux() ? 11 : 35;

    private static readonly TimeSpan _longestEnd = TimeSpan.FromSeconds(5), _untilNextKnock = TimeSpan.FromMilliseconds(20);

    private readonly string _claimFile = Path.Combine(folder, "running"), _numberFile = Path.Combine(folder, "running.id");

    /// <summary>
    /// The name of the pipe between the two games. Worked out only when it is needed, because the first hash in a program takes long,
    /// and the window would have to wait.
    /// </summary>
    private readonly Lazy<string> _door = new(() => $"zarn-{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(folder)))[..16]}");

    /// <summary>The locked file. The system releases it when the program ends, even by a crash.</summary>
    private FileStream? _claim;

    public void Dispose() => _claim?.Dispose();

    /// <summary>Locks the folder for this game. False while another game has it.</summary>
    public bool Claim()
    {
        if (_claim is not null)
            return true;
        try
        {
            _claim = new FileStream(_claimFile, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
            // An old number would name the wrong process, and on a full disk the new one can't be written.
            File.Delete(_numberFile);
            File.WriteAllText(_numberFile, Environment.ProcessId.ToString(CultureInfo.InvariantCulture));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Any other error than a locked file means that nobody can write there, so no other game uses the folder.
            return error.HResult != _isHeld;
        }
        return true;
    }

    /// <summary>
    /// Asks the game that has the folder to come to the front. False when it doesn't answer in time, or when it was closing and this
    /// game has got the folder.
    /// </summary>
    public async Task<bool> Call(TimeSpan patience)
    {
        using CancellationTokenSource late = new(patience);
        try
        {
            while (!await Knock(late.Token).ConfigureAwait(false))
            {
                if (Claim())
                    return false;
                await Task.Delay(_untilNextKnock, late.Token).ConfigureAwait(false);
            }
            return true;
        }
        catch (Exception error) when (error is OperationCanceledException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>
    /// Calls <paramref name="comeForward"/> whenever the game is started again. That happens in a frame, so a game that hangs gives no
    /// answer.
    /// </summary>
    public async Task Answer(Action comeForward, CancellationToken quitting)
    {
        while (!quitting.IsCancellationRequested)
        {
            try
            {
                await using NamedPipeServerStream door = new(_door.Value, PipeDirection.InOut, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                await door.WaitForConnectionAsync(quitting).ConfigureAwait(false);
                TaskCompletionSource come = new(TaskCreationOptions.RunContinuationsAsynchronously);
                MainThread.Post(() =>
                {
                    comeForward();
                    come.SetResult();
                });
                await come.Task.WaitAsync(quitting).ConfigureAwait(false);
                await Greet(door, quitting).ConfigureAwait(false);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                EngineLog.Warning($"A second start won't find this window: {error.Message}");
                return;
            }
        }
    }

    /// <summary>Kills the game that has the folder. For a player who has been told that it doesn't answer.</summary>
    public void EndOther()
    {
        try
        {
            using Process other = Process.GetProcessById(int.Parse(File.ReadAllText(_numberFile), CultureInfo.InvariantCulture));
            // If the folder is free now, the other game has ended, and its number may belong to another process.
            if (Claim())
                return;
            other.Kill();
            other.WaitForExit(_longestEnd);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException or ArgumentException or InvalidOperationException or System.ComponentModel.Win32Exception)
        {
            EngineLog.Warning($"The other game can't be ended: {error.Message}");
        }
    }

    /// <summary>False when no game is listening, or the one that was has just stopped.</summary>
    private async Task<bool> Knock(CancellationToken late)
    {
        try
        {
            await using NamedPipeClientStream door = new(".", _door.Value, PipeDirection.InOut, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
            await door.ConnectAsync(_untilNextKnock, late).ConfigureAwait(false);
            return await door.ReadAsync(new byte[1], late).ConfigureAwait(false) > 0;
        }
        catch (Exception error) when (error is IOException or TimeoutException)
        {
            return false;
        }
    }

    private static async Task Greet(NamedPipeServerStream visitor, CancellationToken quitting)
    {
        try { await visitor.WriteAsync(new byte[1], quitting).ConfigureAwait(false); }
        // The other game hasn't waited for the answer.
        catch (IOException) { }
    }
}
