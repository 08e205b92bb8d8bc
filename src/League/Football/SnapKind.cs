namespace Zarn.League.Football;

/// <summary>The three ways in which a play can start.</summary>
public enum SnapKind
{
    Kickoff,
    Scrimmage,
    Try,
}
