namespace Zarn.Engine.Motion;

/// <summary>How the steps of a group follow each other.</summary>
public enum TransitionGroupType
{
    /// <summary>All start together.</summary>
    Parallel,
    /// <summary>Each starts when the one before has ended.</summary>
    Sequence,
}
