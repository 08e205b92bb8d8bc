/*
 * Runs the league server from the command line until SIGINT or SIGTERM arrives. Making a world and
 * printing the help are handled first and end the program without a server. Otherwise the options
 * are read, the server starts, and Main waits on a task that the signal handler completes. The
 * exit code is 0 after a normal end, 1 after a file, network or database error, and 2 for wrong
 * arguments.
 */
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Microsoft.Data.Sqlite;
using Zarn.League.World;

namespace Zarn.League;

internal static class Program
{
    private static async Task<int> Main(string[] arguments)
    {
        if (arguments is [MakeWorldCommand.Name, string contentFolder])
        {
            MakeWorldCommand.Run(contentFolder);
            return 0;
        }

        if (arguments is ["--help"])
        {
            Console.WriteLine(CommandLine.Help);
            return 0;
        }

        LeagueOptions options;
        try
        {
            options = CommandLine.Read(arguments) with { Log = line => Console.WriteLine($"{DateTime.UtcNow:u} {line}") };
        }
        catch (FormatException wrong)
        {
            await Console.Error.WriteLineAsync($"{wrong.Message}\n\n{CommandLine.Help}");
            return 2;
        }

        // Continues Main on another thread, so that the shutdown doesn't run inside the signal
        // handler's call to TrySetResult.
        var stop = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        using PosixSignalRegistration interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
        using PosixSignalRegistration terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
        try
        {
            // Disposed when the block is left after the signal, still inside the try, so that
            // errors while stopping also give exit code 1.
            await using LeagueServer league = await LeagueServer.Start(options);
            await stop.Task;
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException or SocketException or SqliteException)
        {
            await Console.Error.WriteLineAsync(trouble.Message);
            return 1;
        }
        return 0;

        void Stop(PosixSignalContext signal)
        {
            // Keeps the runtime from ending the process at once, which would skip the disposal of
            // the server. A second signal changes nothing, because TrySetResult ignores it.
            signal.Cancel = true;
            stop.TrySetResult();
        }
    }
}
