namespace Zarn.Connectivity;

/// <summary>What a developer makes the game believe about the network.</summary>
public enum SimulatedNetwork
{
    /// <summary>The network as it is.</summary>
    None,

    Lost,

    Weak,

    /// <summary>As it is, but paid by the megabyte.</summary>
    Mobile,
}
