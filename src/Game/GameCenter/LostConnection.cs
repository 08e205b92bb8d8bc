using Zarn.Connectivity;
using Zarn.Engine;

namespace Zarn.GameCenter;

/// <summary>Whether the league can't be reached.</summary>
internal sealed class LostConnection(NetworkConnection connection) : LiveView<bool>
{
    /// <inheritdoc/>
    public override bool Value => connection.IsLost;

    /// <inheritdoc/>
    protected override void Begin()
    {
        connection.OnLost += Tell;
        connection.OnRegained += Tell;
        connection.OnDegraded += Tell;
    }

    /// <inheritdoc/>
    protected override void End()
    {
        connection.OnLost -= Tell;
        connection.OnRegained -= Tell;
        connection.OnDegraded -= Tell;
    }
}
