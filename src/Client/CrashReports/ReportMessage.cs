/*
 * Builds the binary message as nested parts, each enclosed by a start and an end mark that Between
 * writes. Write puts the XML description first, then the data elements: the log, the custom data
 * and the report's own files. All helpers append to the same BinaryWriter, so the order of the
 * calls is the format, and moving one changes what a reader finds.
 */
using System.Text;

namespace Zarn.CrashReports;

/// <summary>Puts a report and its files into the message format of the crash server.</summary>
internal static class ReportMessage
{
    /// <summary>The marks that stand before and after each part.</summary>
    private enum Part : uint
    {
        /// <summary>
        /// The number is added to both marks, so a Message runs from 0xB100BE61 to 0xB100E0F1.
        /// Changing a number changes the format.
        /// </summary>
        Message = 1,
        Xml = 2,
        FileContent = 3,
        DataElements = 4,
        DataElement = 5,
        Attributes = 6,
    }

    private const uint StartMark = 0xB100BE60;
    private const uint EndMark = 0xB100E0F0;

    public static byte[] Write(Report report, CrashSession? session, string log)
    {
        using MemoryStream bytes = new();
        using BinaryWriter output = new(bytes);
        Between(output, Part.Message, () =>
        {
            output.Write(0u);
            output.Write(1u);
            WriteText(output, ReportXml.MessageVersion);
            Between(output, Part.Xml, () => WriteFile(output, ReportXml.Write(report, session)));
            Between(output, Part.DataElements, () =>
            {
                // GetBytes doesn't add the byte order mark, so it is put in front by hand. UTF-16
                // keeps characters of the log that WriteText would lose.
                byte[] text = [.. Encoding.Unicode.GetPreamble(), .. Encoding.Unicode.GetBytes(log)];
                WriteElement(output, "MetaData", ".log", $"Log_{report.Time:yyyyMMddTHHmmssfff}.log", text,
                    ("Summary", report.Message), ("Description", report.Description.Length > 0 ? report.Description : "None"));
                // This element has no content, only attributes. Without a session the names still
                // appear, with empty values.
                WriteElement(output, "CustomMetaData", "", "", [],
                [
                    ("EngineVersion", Environment.Version.ToString()), ("Environment", session?.Environment ?? ""), ("SpaceId", session?.SpaceId ?? ""),
                    ("SessionId", session?.SessionId ?? ""), ("ProfileId", session?.ProfileId ?? ""), ("UserId", session?.UserId ?? ""),
                    .. report.CustomData.Select(static own => (own.Key, own.Value)),
                ]);
                // LastRun.log is written as the name LastRun, the extension .log and the full
                // name.
                foreach ((string name, byte[] content) in report.Files)
                    WriteElement(output, Path.GetFileNameWithoutExtension(name), Path.GetExtension(name), name, content);
            });
        });
        return bytes.ToArray();
    }

    private static void WriteElement(
        BinaryWriter output, string name, string extension, string fileName, byte[] content, params (string Name, string Value)[] attributes) =>
        Between(output, Part.DataElement, () =>
        {
            foreach (string text in (string[])[name, extension, fileName, ""])
                WriteText(output, text);
            output.Write(1u);
            output.Write(1u);
            Between(output, Part.Attributes, () =>
            {
                // No count is written; only the end mark shows that the pairs are over.
                foreach ((string key, string value) in attributes)
                {
                    WriteText(output, key);
                    WriteText(output, value);
                }
            });
            WriteFile(output, content);
        });

    private static void WriteFile(BinaryWriter output, byte[] content) =>
        Between(output, Part.FileContent, () =>
        {
            // Three bytes are written as the length 3, the bytes and a closing 0. Empty content is
            // just the closing 0; without this check it would get two zeros.
            if (content.Length > 0)
            {
                output.Write(content.Length);
                output.Write(content);
            }
            output.Write(0u);
        });

    private static void WriteText(BinaryWriter output, string text)
    {
        // One byte for each Latin-1 character; others are replaced. The length in front counts
        // bytes.
        byte[] bytes = Encoding.Latin1.GetBytes(text);
        output.Write(bytes.Length);
        output.Write(bytes);
    }

    private static void Between(BinaryWriter output, Part part, Action content)
    {
        output.Write(StartMark + (uint)part);
        content();
        output.Write(EndMark + (uint)part);
    }
}
