namespace Zarn.Localisation;

/// <summary>How much of a date is written.</summary>
public enum DateFormat
{
    /// <summary>"Oct 19".</summary>
    Short = 0,

    /// <summary>"Oct 19, 2026".</summary>
    Medium = 1,

    /// <summary>"Sunday, October 19".</summary>
    Long = 2,
}
