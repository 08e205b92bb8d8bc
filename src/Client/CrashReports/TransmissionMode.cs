namespace Zarn.CrashReports;

/// <summary>What becomes of a crash report.</summary>
public enum TransmissionMode
{
    SaveToFile = 1,
    SaveToEncryptedFile = 2,
}
