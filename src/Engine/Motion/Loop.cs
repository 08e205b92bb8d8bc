namespace Zarn.Engine.Motion;

/// <summary>How each cycle of a repeated motion begins.</summary>
public enum Loop
{
    /// <summary>From the start.</summary>
    Restart,
    /// <summary>Every second cycle runs backwards.</summary>
    BackAndForth,
    /// <summary>Where the last one ended, so that it goes on by the same distance.</summary>
    Incremental,
}
