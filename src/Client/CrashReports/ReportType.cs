namespace Zarn.CrashReports;

/// <summary>What kind of mishap a report tells of. The names are part of the report.</summary>
public enum ReportType
{
    Assert = 1,
    Exception = 2,
}
