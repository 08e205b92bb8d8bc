using Zarn.Core;
using Zarn.Engine;

namespace Zarn.Connectivity;

/// <summary>The connection to the league as it was last measured, and the signals when it changes. Signals come on the main thread.</summary>
public sealed class NetworkConnection
{
    private bool _determined;

    /// <summary>The league can't be reached any more.</summary>
    public event Action? OnLost;

    /// <summary>All is well, again or for the first time.</summary>
    public event Action? OnRegained;

    /// <summary>The league answers slowly or not always.</summary>
    public event Action? OnDegraded;

    public ConnectivityStatus Status { get; private set; }

    public bool IsConnected => Status >= ConnectivityStatus.Connected;

    public bool HasInternetConnection => Status >= ConnectivityStatus.ConnectedAndDegraded;

    /// <summary>Whether a measurement has found that the league can't be reached.</summary>
    public bool IsLost => _determined && !HasInternetConnection;

    public bool IsDegraded => Status == ConnectivityStatus.ConnectedAndDegraded;

    /// <summary>Takes over a measured status. The first one is always told, later ones when they make a difference to the player.</summary>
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

    /// <summary>Makes the next status count as the first.</summary>
    internal void Forget() => _determined = false;

    internal void DropSubscribers() => (OnLost, OnRegained, OnDegraded) = (null, null, null);
}
