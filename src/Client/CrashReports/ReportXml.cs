/*
 * Builds the XML that ReportMessage puts at the head of its message. Write has Describe build the
 * whole tree for every type of report, lets MakeFlag cut it down for a flag, and saves it as
 * Latin-1. Stack lines become entries with an invented address, which StackEntry derives from a
 * hash of the line's text. Nothing is kept between calls.
 */
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Zarn.CrashReports;

/// <summary>Writes the report's description in the crash server's XML format.</summary>
internal static partial class ReportXml
{
    /// <summary>
    /// ReportMessage also writes this version, ahead of the XML, so a change here shows in both
    /// places.
    /// </summary>
    public const string MessageVersion = "2.3";

    /// <summary>The crash server takes flags in this earlier form.</summary>
    private const string FlagVersion = "2.2";

    // The crash server groups reports by addresses. C# methods have none, so each gets one in a made-up module.
    private const string ModuleName = "DummyEngineModule";
    /// <summary>
    /// The low 28 bits are zero, which leaves room for an offset to be merged in without touching
    /// the base.
    /// </summary>
    private const uint ModuleAddress = 0xE0000000;
    private const uint ModuleSize = 0x0FFFFFFF;

    private static readonly string _platform = OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "MacOS" : "Linux";

    public static byte[] Write(Report report, CrashSession? session)
    {
        using MemoryStream bytes = new();
        // With the check on, a control character in an error message would throw and the report
        // would be lost. Characters that Latin-1 lacks are written as character references.
        using (XmlWriter writer = XmlWriter.Create(bytes, new XmlWriterSettings { Encoding = Encoding.Latin1, Indent = true, CheckCharacters = false }))
        {
            XElement description = Describe(report, session);
            if (report.Type == ReportType.Flag)
                MakeFlag(description);
            description.Save(writer);
        }
        // Read only after the writer is closed, since it may hold back text until then.
        return bytes.ToArray();
    }

    /// <summary>
    /// Puts the tree together from the report, the build and the machine. Session may return null,
    /// which XElement skips, so the header then has no GameSession. An empty stack trace leaves a
    /// Callstack without entries.
    /// </summary>
    private static XElement Describe(Report report, CrashSession? session) =>
        new("Message",
            Attributes(("cragmoorVersion", CragmoorVersionInfo.CragmoorVersion), ("messageVersion", MessageVersion), ("guid", report.Guid)),
            new XElement("Header",
                new XElement("TypeInfo", Attributes(("type", report.Type), ("subType", report.Subtype))),
                new XElement("UserInfo", Attributes(("name", Environment.UserName), ("isGroup", "false"))),
                new XElement("ExecutableInfo",
                    Attributes(("name", "Zarn"), ("exeName", "zarn"), ("target", _platform), ("context", "game")),
                    Version()),
                new XElement("MachineInfo", Attributes(("platform", _platform), ("name", Environment.MachineName), ("machineIp", ""), ("gameIp", ""))),
                new XElement("ReporterInfo", Attributes(
                    ("setMeAsReporter", "false"), ("processToKill", ""), ("quiet", "false"), ("hostName", Environment.MachineName),
                    ("reporterConsoleOutputDir", ""), ("reporterConnected", "false"), ("username", Environment.UserName))),
                Session(session)),
            new XElement("CrashInfo", Attributes(
                ("reason", report.Message), ("line", report.Line), ("reboot", "false"), ("minidump", "false"), ("minidumpflags", 0), ("mixedCallstack", "false"))),
            new XElement("Modules", new XElement("Module", Attributes(
                ("name", ModuleName), ("baseAddress", $"0x{ModuleAddress:x}"), ("originalPdb", $"{ModuleName}.pdb"), ("guid", $"{Guid.Empty:N}"),
                ("size", ModuleSize), ("version", 0), ("age", 0), ("pdbsignature", 0)))),
            new XElement("Callstack",
                Attributes(("callstackWasCollected", "true"), ("skipAddr2Line", "true"), ("groupingSuffix", "")),
                report.StackTrace.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Select(StackEntry)),
            new XElement("IssueInfoRetrieved", "false"),
            new XElement("CreatedByReporter", "false"));

    /// <summary>Turns the description of a crash into that of a flag, which has no stack.</summary>
    private static void MakeFlag(XElement message)
    {
        // This replaces the whole set of attributes, so the guid goes as well.
        message.ReplaceAttributes(Attributes(("cragmoorVersion", FlagVersion), ("messageVersion", FlagVersion)));
        message.AddFirst(new XElement("RoutingPath", new XAttribute("routeFinished", "false")));
        message.Elements().Where(static part => part.Name == "Modules" || part.Name == "Callstack").Remove();
        // Descendants leaves out the message element itself, whose attributes have been set above.
        message.Descendants().Attributes().Where(static one => one.Name.LocalName is "isGroup" or "machineIp" or "gameIp").Remove();
    }

    private static XElement Version() =>
        new("VersionInfo", Attributes(("name", CragmoorVersionInfo.GameVersion), ("branchname", CragmoorVersionInfo.Branch)),
            new XElement("ChangelistInfos", new XElement("ChangelistInfo",
                Attributes(
                    ("changelist", CragmoorVersionInfo.PerforceChangelist), ("type", "Code"),
                    ("perforce_server", CragmoorVersionInfo.PerforceServer), ("branch_root", CragmoorVersionInfo.BranchRoot)),
                new XElement("Type", "Code"))));

    private static XElement? Session(CrashSession? session) =>
        session is null ? null : new XElement("GameSession", Attributes(
            ("environment", session.Environment), ("sessionId", session.SessionId), ("spaceId", session.SpaceId), ("appId", session.AppId),
            ("profileId", session.ProfileId), ("userId", session.UserId), ("cragmoorInitTimestamp", session.StartTime.ToString("o", CultureInfo.InvariantCulture))));

    /// <summary>
    /// The hash is the same in every run, so an unchanged line keeps its address and equal stacks
    /// can be grouped. The line number is part of the hashed text: when code moves within its file,
    /// its address changes.
    /// </summary>
    private static XElement StackEntry(string line)
    {
        // The remainder stays below ModuleSize, so addresses run from 0xE0000000 to 0xEFFFFFFE. An
        // offset of 0x1234 gives 0xE0001234.
        uint offset = Report.Hash(line) % ModuleSize;
        Match place = Place().Match(line);
        XElement entry = new("Entry", Attributes(
            ("address", $"0x{ModuleAddress | offset:X}"), ("function", place.Groups["function"].Value), ("module", ModuleName), ("repeatCount", 1),
            ("functionOffset", $"0x{offset:X}"), ("exceptionDepth", 0)));
        // Frames without debug information name no file, and their entries go without these two
        // attributes.
        if (place.Groups["line"].Success)
            entry.Add(Attributes(("sourceFileName", place.Groups["file"].Value.Replace('/', '\\')), ("sourceFileLine", place.Groups["line"].Value)));
        entry.Add(new XAttribute("callstackEntryResolved", "true"));
        return entry;
    }

    /// <summary>
    /// XAttribute throws on a null value, so callers pass empty text instead. Other values are
    /// turned into text, enums into their names, so renaming a ReportType member changes the XML.
    /// </summary>
    private static XAttribute[] Attributes(params (string Name, object Value)[] attributes) =>
        [.. attributes.Select(attribute => new XAttribute(attribute.Name, attribute.Value))];

    [GeneratedRegex(@"^(at )?(?<function>.*?)( in (?<file>.+):line (?<line>\d+))?$")]
    private static partial Regex Place();
}
