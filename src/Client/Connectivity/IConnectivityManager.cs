namespace Zarn.Connectivity;

/// <summary>Knows whether the league can be reached, and how well.</summary>
public interface IConnectivityManager
{
    NetworkConnection Connection { get; }

    ConnectivityConfiguration Config { get; set; }

    /// <summary>Whether the league can be reached by a measurement that still goes on.</summary>
    bool HasInternetConnectionAndCheckIsStarted { get; }

    /// <summary>Whether data is paid by the megabyte.</summary>
    bool IsMobileNetwork { get; }

    void Init();

    void Shutdown();

    /// <summary>Measures from now on until stopped. Starting twice measures once.</summary>
    void StartToCheckConnectivity();

    void StopToCheckConnectivity();
}
