using Zarn.Connectivity;
using Zarn.SportsData.Live;

namespace Zarn.GameCenter;

/// <summary>Whether what one sees of a game may be old: the league can't be reached, or what was missed meanwhile hasn't come yet.</summary>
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
