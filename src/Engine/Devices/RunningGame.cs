using System.Diagnostics;
using System.Globalization;
using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;

namespace Zarn.Engine.Devices;

/// <summary>
/// Keeps two games from running on one folder of data; any number may run side by side on folders of their own. Who starts the game a
/// second time wants the window that is open already.
/// </summary>
public sealed class RunningGame(string folder) : IDisposable
{
    /// <summary>What each system says of a file that another program holds.</summary>
    private static readonly int _isHeld = OperatingSystem.IsWindows() ? unchecked((int)0x80070020) : OperatingSystem.IsLinux() ? 11 : 35;

    private static readonly TimeSpan _longestEnd = TimeSpan.FromSeconds(5), _untilNextKnock = TimeSpan.FromMilliseconds(20);

    private readonly string _claimFile = Path.Combine(folder, "running"), _numberFile = Path.Combine(folder, "running.id");

    /// <summary>Found only once somebody is called or answered: the first hash of a program loads all ciphers, and the window would wait for them.</summary>
    private readonly Lazy<string> _door = new(() => $"zarn-{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(folder)))[..16]}");

    /// <summary>The system lets go of it when the program ends, however that happens.</summary>
    private FileStream? _claim;

    public void Dispose() => _claim?.Dispose();

    /// <summary>Takes the folder for this game. False while another one has it.</summary>
    public bool Claim()
    {
        if (_claim is not null)
            return true;
        try
        {
            _claim = new FileStream(_claimFile, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
            // Rather none than that of the game before, if the disk is full.
            File.Delete(_numberFile);
            File.WriteAllText(_numberFile, Environment.ProcessId.ToString(CultureInfo.InvariantCulture));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Where nobody can write, nobody else does.
            return error.HResult != _isHeld;
        }
        return true;
    }

    /// <summary>Asks the game that has the folder to come to the front. False when it says nothing for so long, or was closing and has left the folder to this one.</summary>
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

    /// <summary>Comes to the front whenever somebody starts the game again. The answer goes through the frames, so that one that hangs gives none.</summary>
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

    /// <summary>Ends the game that has the folder, for a player who was told that it doesn't answer.</summary>
    public void EndOther()
    {
        try
        {
            using Process other = Process.GetProcessById(int.Parse(File.ReadAllText(_numberFile), CultureInfo.InvariantCulture));
            // Whoever still holds the folder is who has left the number.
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

    /// <summary>False when there is no door, or it has just closed behind somebody else.</summary>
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
        // He hasn't waited.
        catch (IOException) { }
    }
}
