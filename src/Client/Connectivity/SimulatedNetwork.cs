namespace Zarn.Connectivity;

/// <summary>Network problems that a developer can simulate.</summary>
public enum SimulatedNetwork
{
    /// <summary>The real network.</summary>
    None,

    Lost,

    Weak,

    /// <summary>The real network, treated as a mobile one, where data costs money.</summary>
    Mobile,
}
