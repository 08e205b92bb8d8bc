namespace Zarn.Localisation;

/// <summary>The formats of a date.</summary>
public enum DateFormat
{
    /// <summary>"Oct 19".</summary>
    Short = 0,

    /// <summary>"Oct 19, 2026".</summary>
    Medium = 1,

    /// <summary>"Sunday, October 19".</summary>
    Long = 2,
}
