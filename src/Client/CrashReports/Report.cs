using System.Security.Cryptography;
using System.Text;

namespace Zarn.CrashReports;

/// <summary>The content of an error report.</summary>
public sealed record Report(ReportType Type, ReportSubType Subtype, string Message, string StackTrace, string Line = "", string Description = "")
{
    private const string FirstStackLine = "\n   at ";

    public Guid Guid { get; init; } = Guid.NewGuid();

    /// <summary>Further information, by name.</summary>
    public IReadOnlyDictionary<string, string> CustomData { get; init; } = new Dictionary<string, string>();

    /// <summary>Files that are sent with it.</summary>
    public IReadOnlyList<(string Name, byte[] Content)> Files { get; init; } = [];

    public DateTime Time { get; } = DateTime.UtcNow;

    /// <summary>Makes a report of an exception's full text, with its message and stack; null when the text is no exception.</summary>
    internal static Report? OfException(string text)
    {
        int stack = text.IndexOf(FirstStackLine, StringComparison.Ordinal);
        return stack < 0 ? null : new Report(ReportType.Exception, ReportSubType.Default, text[..stack], text[stack..]);
    }

    /// <summary>A hash that is the same in every run.</summary>
    internal static uint Hash(string text) => BitConverter.ToUInt32(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
}

/// <summary>The kind of error. The names are part of the report.</summary>
public enum ReportType
{
    None = 0,
    Assert = 1,
    Exception = 2,

    /// <summary>Something wrong that the game got over. For reports that a developer sends by hand: warnings in the log don't cause any.</summary>
    Warning = 3,

    /// <summary>Not an error, but something that a developer wants to look at.</summary>
    Flag = 4,
}

/// <summary>A special case of an error. The names are part of the report.</summary>
public enum ReportSubType
{
    Default = 0,

    /// <summary>Content that makes no sense. For checks of the content that report what they find.</summary>
    DataWarning = 1,

    /// <summary>A failed check that the player didn't notice. For checks that report by themselves.</summary>
    SilentAssert = 2,

    /// <summary>An operation that never ended.</summary>
    Freeze = 3,
}

/// <summary>The player's session at the time of the error.</summary>
public sealed record CrashSession(string Environment, string SessionId, string SpaceId, string AppId, string ProfileId, string UserId, DateTime StartTime);
