using System.Security.Cryptography;
using System.Text;

namespace Zarn.Startup.CrashReports;

/// <summary>A mishap to be written down.</summary>
public sealed record Report(ReportType Type, ReportSubType Subtype, string Message, string StackTrace, string Line = "", string Description = "")
{
    public Guid Guid { get; } = Guid.NewGuid();

    public DateTime Time { get; } = DateTime.UtcNow;

    /// <summary>The same for the same text in every run.</summary>
    internal static uint Hash(string text) => BitConverter.ToUInt32(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
}
