using Zarn.Core;
using Zarn.Engine;

namespace Zarn.Connectivity;

/// <summary>Measures the connection to the league in series of pings, while the game is in the foreground.</summary>
public sealed class ConnectivityManager(IPing ping)
{
    private CancellationTokenSource? _checking;

    public NetworkConnection Connection { get; } = new();

    public ConnectivityConfiguration Config { get; set; } = new();

    /// <summary>A network problem that a developer simulates.</summary>
    public SimulatedNetwork Simulation { get; set; }

    /// <summary>Whether the last measurement has reached the league, and measuring still goes on.</summary>
    public bool HasInternetConnectionAndCheckIsStarted => _checking is not null && Connection.HasInternetConnection;

    /// <summary>Whether the network is a mobile one, where data costs money.</summary>
    public bool IsMobileNetwork => Simulation == SimulatedNetwork.Mobile;

    public void Init()
    {
        Connection.Forget();
        Presence.OnPlatformStateChanged += OnPlatformStateChanged;
    }

    public void Shutdown()
    {
        Presence.OnPlatformStateChanged -= OnPlatformStateChanged;
        StopToCheckConnectivity();
        Connection.DropSubscribers();
    }

    /// <summary>Starts to measure, if that hasn't been done already.</summary>
    public void StartToCheckConnectivity()
    {
        if (_checking is not null)
            return;
        _checking = new CancellationTokenSource();
        Background.Observe(Check(_checking.Token));
    }

    public void StopToCheckConnectivity()
    {
        _checking?.Cancel();
        _checking?.Dispose();
        _checking = null;
    }

    private void OnPlatformStateChanged(PlatformState state)
    {
        if (state == PlatformState.Foreground)
            StartToCheckConnectivity();
        else
            StopToCheckConnectivity();
    }

    private async Task Check(CancellationToken stop)
    {
        while (true)
        {
            // When measuring is stopped during a series, the cancellation ends the loop here, because half a series says nothing.
            Connection.Determine(await Measure(stop));
            double pause = Connection.HasInternetConnection ? Config.ConnectedRefreshRateInSeconds : Config.UnconnectedRefreshRateInSeconds;
            await Pause(TimeSpan.FromSeconds(pause), stop);
        }
    }

    /// <summary>Sends one series of pings.</summary>
    private async Task<ConnectivityStatus> Measure(CancellationToken stop)
    {
        int failures = 0;
        int failuresInRow = 0;
        for (int i = 0; i < Config.PingCount; i++)
        {
            if (Simulation == SimulatedNetwork.Lost)
                return ConnectivityStatus.NotConnected;
            if (await Answers(i, stop))
            {
                failuresInRow = 0;
                // After the first answer the player can begin. Whether the connection is weak is found out later.
                if (!Connection.HasInternetConnection)
                    Connection.Determine(ConnectivityStatus.ConnectedAndOnline);
            }
            else
            {
                failures++;
                if (++failuresInRow >= Config.NoInternetThreshold)
                    return ConnectivityStatus.Connected;
            }
            await Pause(TimeSpan.FromMilliseconds(Random.Shared.Next(Config.JittersMinMs, Config.JittersMaxMs + 1)), stop);
        }
        Logger.DebugLocal(LogCategory.ConnectivityManager, "{0} of {1} pings failed", failures, Config.PingCount);
        if (failures >= Config.PingCount)
            return ConnectivityStatus.Connected;
        return failures < Config.DegradedThreshold ? ConnectivityStatus.ConnectedAndOnline : ConnectivityStatus.ConnectedAndDegraded;
    }

    private async Task<bool> Answers(int number, CancellationToken stop)
    {
        bool lostOnTheWay = Simulation == SimulatedNetwork.Weak && int.IsEvenInteger(number);
        // On a slow line a ping may come too late because it waits behind a long answer. When parts of one arrive, the league can be reached.
        int signs = SignsOfLife.Count;
        return (await ping.Answers(TimeSpan.FromMilliseconds(Config.PingTimeout), stop) || signs != SignsOfLife.Count) && !lostOnTheWay;
    }

    private static Task Pause(TimeSpan time, CancellationToken stop) => Task.Delay(time, Time.Provider, stop);
}
