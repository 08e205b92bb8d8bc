using Zarn.Connectivity;
using Zarn.SportsData.Live;

namespace Zarn.GameCenter;

/// <summary>Whether the games may be out of date: the connection is lost, or the plays missed meanwhile haven't arrived yet.</summary>
internal sealed class LostConnection(NetworkConnection connection, LiveDataManager live) : LiveView<bool>
{
    public override bool Value => connection.IsLost || live.IsOutOfDate;

    protected override void Begin()
    {
        connection.OnLost += Tell;
        connection.OnRegained += Tell;
        connection.OnDegraded += Tell;
        live.OnEnableGameCenterReconnectScreen += OnCatchingUp;
    }

    protected override void End()
    {
        connection.OnLost -= Tell;
        connection.OnRegained -= Tell;
        connection.OnDegraded -= Tell;
        live.OnEnableGameCenterReconnectScreen -= OnCatchingUp;
    }

    private void OnCatchingUp(bool isCatchingUp) => Tell();
}
