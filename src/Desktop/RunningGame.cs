using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;
using Zarn.Engine;
using Zarn.Engine.Devices;

namespace Zarn.Desktop;

/// <summary>Who starts the game a second time wants the window that is open already.</summary>
internal static class RunningGame
{
    /// <summary>One for each folder of data, since any number of copies may run side by side.</summary>
    private static string PipeName => $"zarn-{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Folders.Data)))[..16]}";

    /// <summary>What a game that was started a moment ago, on a busy machine, takes to answer.</summary>
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(10);

    /// <summary>Held by the game that runs on a folder. The system lets go of it, however the game ends.</summary>
    private static FileStream? _claim;

    /// <summary>Brings it to the front. False when no game runs on this folder, which is this game's from now on.</summary>
    public static bool ComesForward()
    {
        try
        {
            _claim = new FileStream(Path.Combine(Folders.Data, "running"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
            return false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Where nobody can write there may be no game that would answer.
            return Knock(error is IOException && Folders.Room != Room.Forbidden ? _patience : TimeSpan.Zero);
        }
    }

    private static bool Knock(TimeSpan patience)
    {
        try
        {
            using NamedPipeClientStream visitor = new(".", PipeName, PipeDirection.Out, PipeOptions.CurrentUserOnly);
            visitor.Connect(patience);
            Console.WriteLine("ZARN is open already.");
            return true;
        }
        catch (Exception error) when (error is TimeoutException or IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>Comes to the front whenever somebody starts the game again.</summary>
    public static async Task Answer(Action comeForward, CancellationToken quitting)
    {
        while (!quitting.IsCancellationRequested)
        {
            try
            {
                await using NamedPipeServerStream door = new(PipeName, PipeDirection.In, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                await door.WaitForConnectionAsync(quitting);
                MainThread.Post(comeForward);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                EngineLog.Warning($"A second start won't find this window: {error.Message}");
                return;
            }
        }
    }
}
