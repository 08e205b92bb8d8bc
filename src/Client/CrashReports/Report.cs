using System.Security.Cryptography;
using System.Text;

namespace Zarn.CrashReports;

/// <summary>A mishap to be written down.</summary>
public sealed record Report(ReportType Type, ReportSubType Subtype, string Message, string StackTrace, string Line = "", string Description = "")
{
    private const string FirstStackLine = "\n   at ";

    public Guid Guid { get; } = Guid.NewGuid();

    /// <summary>What else there is to know, by its name.</summary>
    public IReadOnlyDictionary<string, string> CustomData { get; init; } = new Dictionary<string, string>();

    /// <summary>Files that go with it.</summary>
    public IReadOnlyList<(string Name, byte[] Content)> Files { get; init; } = [];

    public DateTime Time { get; } = DateTime.UtcNow;

    /// <summary>The report of an exception in its full text, message first and stack below; null for a text that is none.</summary>
    internal static Report? OfException(string text)
    {
        int stack = text.IndexOf(FirstStackLine, StringComparison.Ordinal);
        return stack < 0 ? null : new Report(ReportType.Exception, ReportSubType.Default, text[..stack], text[stack..]);
    }

    /// <summary>The same for the same text in every run.</summary>
    internal static uint Hash(string text) => BitConverter.ToUInt32(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
}

/// <summary>What kind of mishap a report tells of. The names are part of the report.</summary>
public enum ReportType
{
    Assert = 1,
    Exception = 2,

    /// <summary>Nothing broke; somebody wants it looked at.</summary>
    Flag = 4,
}

/// <summary>What is special about a mishap. The names are part of the report.</summary>
public enum ReportSubType
{
    Default = 0,

    /// <summary>An operation never came to its end.</summary>
    Freeze = 3,
}

/// <summary>Who played where when it happened.</summary>
public sealed record CrashSession(string Environment, string SessionId, string SpaceId, string AppId, string ProfileId, string UserId, DateTime StartTime);
