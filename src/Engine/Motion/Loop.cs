namespace Zarn.Engine.Motion;

/// <summary>How each new cycle of a repeated motion begins.</summary>
public enum Loop
{
    /// <summary>From the start again.</summary>
    Restart,
    /// <summary>Every second cycle runs backwards.</summary>
    BackAndForth,
    /// <summary>Where the last one ended, going as far again.</summary>
    Incremental,
}
