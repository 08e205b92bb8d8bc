using Zarn.Connectivity;
using Zarn.Engine;
using Zarn.SportsData;
using Zarn.SportsData.Live;

namespace Zarn.GameCenter;

/// <summary>Whether what one sees of a game may be old: the league can't be reached, or what was missed meanwhile hasn't come yet.</summary>
internal sealed class LostConnection(NetworkConnection connection, LiveDataManager live) : LiveView<bool>
{
    private bool _isCatchingUp;

    /// <inheritdoc/>
    public override bool Value => connection.IsLost || _isCatchingUp;

    /// <inheritdoc/>
    protected override void Begin()
    {
        connection.OnLost += Tell;
        connection.OnRegained += Tell;
        connection.OnDegraded += Tell;
        live.OnEnableGameCenterReconnectScreen += OnCatchingUp;
    }

    /// <inheritdoc/>
    protected override void End()
    {
        connection.OnLost -= Tell;
        connection.OnRegained -= Tell;
        connection.OnDegraded -= Tell;
        live.OnEnableGameCenterReconnectScreen -= OnCatchingUp;
        _isCatchingUp = false;
    }

    private void OnCatchingUp(bool isCatchingUp)
    {
        _isCatchingUp = isCatchingUp;
        Tell();
    }
}
