using Zarn.Core;
using Zarn.Engine;
using Zarn.Online.Sdk;

namespace Zarn.Online;

// Sends the log to the league. Doesn't use the queue of the game's requests, so that it can't delay them.
public sealed partial class OnlineSDK : IRemoteLogClient
{
    /// <summary>More lines than this are dropped, so that a flood of messages doesn't disturb the game.</summary>
    private const int MostLinesWaiting = 100;

    private readonly Queue<RemoteLogClient.Line> _lines = [];
    private bool _isSendingLines;

    bool IRemoteLogClient.CanSend => _services?.Session is not null;

    void IRemoteLogClient.Send(int level, string category, string sandboxName, string body)
    {
        lock (_lines)
        {
            if (_lines.Count >= MostLinesWaiting)
                return;
            _lines.Enqueue(new RemoteLogClient.Line(level, category, sandboxName, body));
            if (_isSendingLines)
                return;
            _isSendingLines = true;
        }
        Background.Observe(Task.Run(SendLines));
    }

    /// <summary>Sends the lines one after another. A failure isn't logged, because that would make another line.</summary>
    private async Task SendLines()
    {
        while (NextLine() is { } line)
        {
            if (_services is { Session: not null } services)
                await services.Send(new RemoteLogClient(services).SendRemoteLog(line), CancellationToken.None);
        }
    }

    private RemoteLogClient.Line? NextLine()
    {
        lock (_lines)
        {
            _isSendingLines = _lines.TryDequeue(out RemoteLogClient.Line? line);
            return line;
        }
    }
}
