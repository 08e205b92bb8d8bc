namespace Zarn.SportsData.Live;

/// <summary>Why a message comes.</summary>
public enum LiveMessageType
{
    /// <summary>How things stand, for somebody who has just subscribed.</summary>
    Snapshot = 0,
    Update = 1,

    /// <summary>Missed while the connection was down.</summary>
    Recovery = 2,
    Historical = 3,
}
