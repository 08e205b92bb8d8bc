namespace Zarn.Connectivity;

/// <summary>How well the league can be reached.</summary>
public enum ConnectivityStatus
{
    /// <summary>There is no network.</summary>
    NotConnected = 0,

    /// <summary>There is a network, but the league can't be reached.</summary>
    Connected = 1,

    /// <summary>The league answers, but slowly or not always.</summary>
    ConnectedAndDegraded = 2,

    ConnectedAndOnline = 3,
}
