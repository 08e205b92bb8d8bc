namespace Zarn.CrashReports;

/// <summary>The errors that are reported, and how.</summary>
public sealed record CrashReportSettings
{
    public bool Enable { get; init; } = true;

    /// <summary>The key for the encryption of reports: 16 bytes in hexadecimal. The crash server needs the same key.</summary>
    public string Key { get; init; } = "00000000000000000000000000000000";

    public TransmissionMode TransmissionMode { get; init; } = TransmissionMode.SaveToEncryptedFile;

    /// <summary>Whether errors in the log are reported.</summary>
    public bool SendErrors { get; init; } = true;

    /// <summary>Whether failed assertions, which are critical in the log, are reported.</summary>
    public bool SendAsserts { get; init; } = true;

    /// <summary>Whether uncaught exceptions are reported.</summary>
    public bool SendExceptions { get; init; } = true;
}

/// <summary>What is done with a crash report.</summary>
public enum TransmissionMode
{
    SaveToFile = 1,
    SaveToEncryptedFile = 2,
}
