namespace Zarn.Core;

/// <summary>Sends log messages to the league.</summary>
public interface IRemoteLogClient
{
    /// <summary>Whether there is a connection. Messages are kept on this machine while there is none.</summary>
    bool CanSend { get; }

    /// <summary>Sends one record without waiting for it. Called on any thread.</summary>
    /// <param name="level">Debug 2 to Critical 6.</param>
    /// <param name="category">The area the message comes from.</param>
    /// <param name="sandboxName">The version of the game, sent as the record's field of that name.</param>
    /// <param name="body">The message.</param>
    void Send(int level, string category, string sandboxName, string body);
}
