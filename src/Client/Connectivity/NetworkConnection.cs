using Zarn.Core;
using Zarn.Engine;

namespace Zarn.Connectivity;

/// <summary>The connection to the league as it was last measured, with events for its changes. They are raised on the main thread.</summary>
public sealed class NetworkConnection
{
    private bool _determined;

    /// <summary>Raised when the league can't be reached any more.</summary>
    public event Action? OnLost;

    /// <summary>Raised when the connection is good, again or for the first time.</summary>
    public event Action? OnRegained;

    /// <summary>Raised when the league answers slowly or not always.</summary>
    public event Action? OnDegraded;

    public ConnectivityStatus Status { get; private set; }

    public bool IsConnected => Status >= ConnectivityStatus.Connected;

    public bool HasInternetConnection => Status >= ConnectivityStatus.ConnectedAndDegraded;

    /// <summary>Whether a measurement has found that the league can't be reached.</summary>
    public bool IsLost => _determined && !HasInternetConnection;

    public bool IsDegraded => Status == ConnectivityStatus.ConnectedAndDegraded;

    /// <summary>Sets the measured status. Events are raised for the first one, and then for each change that the player would notice.</summary>
    internal void Determine(ConnectivityStatus status)
    {
        bool hadInternet = HasInternetConnection;
        bool differs = status != Status;
        Status = status;
        bool tell = !_determined || (HasInternetConnection ? differs : hadInternet);
        _determined = true;
        if (!tell)
            return;

        (Action? signal, string change) = status switch
        {
            ConnectivityStatus.ConnectedAndOnline => (OnRegained, "restored"),
            ConnectivityStatus.ConnectedAndDegraded => (OnDegraded, "degraded"),
            _ => (OnLost, "lost"),
        };
        Logger.InfoAll(LogCategory.Online, "Internet connection has been {0}", change);
        Guard.Raise(signal);
    }

    /// <summary>Makes the next status count as the first one.</summary>
    internal void Forget() => _determined = false;

    internal void DropSubscribers() => (OnLost, OnRegained, OnDegraded) = (null, null, null);
}
