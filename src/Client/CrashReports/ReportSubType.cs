namespace Zarn.CrashReports;

/// <summary>What is special about a mishap. The names are part of the report.</summary>
public enum ReportSubType
{
    Default = 0,

    /// <summary>An operation never came to its end.</summary>
    Freeze = 3,
}
