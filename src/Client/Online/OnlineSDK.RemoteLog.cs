using Zarn.Core;
using Zarn.Engine;
using Zarn.Online.Sdk;

namespace Zarn.Online;

// The log's way to the league, past the queue of the game's own requests.
public sealed partial class OnlineSDK : IRemoteLogClient
{
    /// <summary>What waits beyond this is dropped, so that a talkative moment costs the player nothing.</summary>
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

    /// <summary>One by one and in order. A line that doesn't arrive is no reason for another.</summary>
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
