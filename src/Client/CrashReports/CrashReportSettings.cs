namespace Zarn.CrashReports;

/// <summary>Which mishaps are reported, and how.</summary>
public sealed record CrashReportSettings
{
    public bool Enable { get; init; } = true;

    /// <summary>16 bytes in hexadecimal that the reports are encrypted with. Whoever reads them needs the same.</summary>
    public string Key { get; init; } = "00000000000000000000000000000000";

    public TransmissionMode TransmissionMode { get; init; } = TransmissionMode.SaveToEncryptedFile;

    /// <summary>Whether errors in the log make a report.</summary>
    public bool SendErrors { get; init; } = true;

    /// <summary>Whether failed assertions, which the log calls critical, make a report.</summary>
    public bool SendAsserts { get; init; } = true;

    /// <summary>Whether exceptions that nobody caught make a report.</summary>
    public bool SendExceptions { get; init; } = true;
}

/// <summary>What becomes of a crash report.</summary>
public enum TransmissionMode
{
    SaveToFile = 1,
    SaveToEncryptedFile = 2,
}
