/*
 * Puts CrashReportManager through mishaps and reads the files it leaves behind. Each test goes
 * through Reports, which runs a manager from Init to Shutdown and lists the report folder. Nothing
 * is deleted between two such runs, so within a test the reports add up. Xml cuts the document out
 * of a readable report; an encrypted one has to go through Open first.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using System.Xml.Linq;
using Org.BouncyCastle.Crypto.Engines;
using Org.BouncyCastle.Crypto.Modes;
using Org.BouncyCastle.Crypto.Parameters;
using Zarn.CrashReports;
using Zarn.Online.Errors;

namespace Zarn.Game.Tests.Startup;

public sealed class CrashReportTests : IDisposable
{
    /// <summary>
    /// Has no key, so Xml can read the files just as they lie on the disk.
    /// </summary>
    private static readonly CrashReportSettings _plain = new() { TransmissionMode = TransmissionMode.SaveToFile };

    private readonly ClientStage _client = new();

    public void Dispose() => _client.Dispose();

    [Fact]
    public void An_error_is_reported_once_and_a_failure_of_the_network_is_not()
    {
        // Of all these only the last error counts, and its three repeats make one report. The
        // warning, the error in the Online category, the one with the service mark and the
        // OnlineException must leave nothing.
        string[] reports = Reports(_plain, _ =>
        {
            Logger.WarningLocal(LogCategory.Core, "only a warning");
            Logger.ErrorLocal(LogCategory.Online, "the network's doing");
            Logger.ErrorLocal(LogCategory.SportApi, $"{ServiceError.LogMark} 0x1204");
            Guard.Call(() => throw new OnlineException(Code.Ok, "the league's doing"));
            for (int i = 0; i < 3; i++)
                Logger.ErrorLocal(LogCategory.Core, "broken <{0}>", "Ünicode 🏈");
        });

        XElement report = Xml(File.ReadAllBytes(Assert.Single(reports)));
        Assert.Equal("Assert", (string?)report.Descendants("TypeInfo").Single().Attribute("type"));
        Assert.EndsWith("broken <Ünicode 🏈>", (string?)report.Element("CrashInfo")!.Attribute("reason"), StringComparison.Ordinal);
        // The first stack entry has to be the code that logged the error, not the logger's own
        // methods.
        Assert.Contains(nameof(CrashReportTests), (string?)report.Descendants("Entry").First().Attribute("function"), StringComparison.Ordinal);
    }

    [Fact]
    public void An_exception_that_nobody_caught_brings_its_own_stack_and_the_session()
    {
        string[] reports = Reports(_plain, manager =>
        {
            // Quotes and angle brackets in the user's id would break the XML if they were not
            // escaped.
            manager.UpdateGameSession(new CrashSession("prod", "session", "space", "app", "profile", "\"><user", DateTime.UnixEpoch));
            Guard.Call(() => throw new InvalidOperationException("one bad play"));
        });

        XElement report = Xml(File.ReadAllBytes(Assert.Single(reports)));
        Assert.Equal("Exception", (string?)report.Descendants("TypeInfo").Single().Attribute("type"));
        Assert.Equal("\"><user", (string?)report.Descendants("GameSession").Single().Attribute("userId"));
        Assert.Contains(nameof(An_exception_that_nobody_caught_brings_its_own_stack_and_the_session),
            (string?)report.Descendants("Entry").First().Attribute("function"), StringComparison.Ordinal);
    }

    [Fact]
    public void A_freeze_is_reported_whatever_was_before()
    {
        string[] reports = Reports(_plain, manager =>
        {
            // An earlier error must not use up the report of the freeze, so two files are
            // expected.
            Logger.ErrorLocal(LogCategory.Core, "first");
            manager.TriggerWatchdogReport(new WatchdogMetadata("GameManager.Boot", 12, "", 0));
        });
        Assert.Equal(2, reports.Length);
        Assert.Contains(reports, file => (string?)Xml(File.ReadAllBytes(file)).Descendants("TypeInfo").Single().Attribute("subType") == "Freeze");
    }

    /// <summary>As after a crash in a library, or when the system runs out of memory.</summary>
    [Fact]
    public void A_run_that_broke_off_is_reported_once_at_the_next_start()
    {
        // Disposing the log closes it properly, and the next start finds nothing to report.
        using (LogFile closed = new())
            closed.Write(LogCategory.Core, LogLevel.Info, "all is well");
        Assert.Empty(Reports(_plain, static _ => { }));

        // This log has no end either, but it lacks the opening line "The beginning", so its
        // missing end proves nothing.
        Leave("9998.log", "12:00:00.000 Info    Core: an earlier version didn't say when all was well");
        Assert.Empty(Reports(_plain, static _ => { }));

        // Begun but never ended: this run broke off, and its last line becomes the reason in the
        // report.
        Leave("9999.log", "The beginning\n12:00:00.000 Info    Core: first\n12:00:01.000 Info    Core: last words");
        Assert.EndsWith("last words", (string?)Xml(File.ReadAllBytes(Assert.Single(Reports(_plain, static _ => { })))).Element("CrashInfo")!.Attribute("reason"), StringComparison.Ordinal);
        // The one file is still that of the run before. A second report about the same log would
        // make it two.
        Assert.Single(Reports(_plain, static _ => { }));

        static void Leave(string name, string log) => File.WriteAllText(Path.Combine(LogFile.Folder, name), $"{log}\n");
    }

    [Fact]
    public void Reports_can_be_read_with_the_key_alone()
    {
        CrashReportSettings settings = new() { Key = "00112233445566778899aabbccddeeff" };
        byte[] file = File.ReadAllBytes(Assert.Single(Reports(settings, _ => Logger.ErrorLocal(LogCategory.Core, "secret"))));

        // Latin1 turns each byte into one character, so binary data can be searched for text.
        Assert.DoesNotContain("secret", Encoding.Latin1.GetString(file), StringComparison.Ordinal);
        Assert.EndsWith("secret", (string?)Xml(Open(file, settings.Key)).Element("CrashInfo")!.Attribute("reason"), StringComparison.Ordinal);
    }

    private static string[] Reports(CrashReportSettings settings, Action<CrashReportManager> mishaps)
    {
        CrashReportManager manager = new(settings);
        manager.Init();
        mishaps(manager);
        manager.Shutdown();
        // The folder may not exist when nothing was reported.
        return Directory.Exists(CrashReportClient.Folder) ? Directory.GetFiles(CrashReportClient.Folder) : [];
    }

    private static XElement Xml(byte[] message)
    {
        // With one character for each byte, the index found in the text is also the offset in the
        // message.
        string text = Encoding.Latin1.GetString(message);
        int start = text.IndexOf("<?xml", StringComparison.Ordinal);
        // The four bytes before the XML hold its length, little-endian. A message without XML
        // gives index -1 and fails here.
        int length = BinaryPrimitives.ReadInt32LittleEndian(message.AsSpan(start - 4));
        return XElement.Load(new MemoryStream(message, start, length));
    }

    /// <summary>
    /// Decrypts a report with AES-GCM. The AES key is the MD5 digest of the settings' key, the
    /// nonce is in bytes 8 to 23, and the rest is the ciphertext with its 16-byte tag.
    /// </summary>
    private static byte[] Open(byte[] file, string key)
    {
        GcmBlockCipher cipher = new(new AesEngine());
#pragma warning disable CA5351 // The file's format requires MD5.
        byte[] digest = MD5.HashData(Convert.FromHexString(key));
#pragma warning restore CA5351
        cipher.Init(false, new AeadParameters(new KeyParameter(digest), 128, file[8..24]));
        byte[] packed = new byte[cipher.GetOutputSize(file.Length - 24)];
        // ProcessBytes runs first, as an argument, and returns how many bytes it wrote, which is
        // where DoFinal goes on. DoFinal throws if the tag doesn't match, as with a wrong key.
        cipher.DoFinal(packed, cipher.ProcessBytes(file, 24, file.Length - 24, packed, 0));

        using MemoryStream message = new();
        // After 8 bytes come the chunks, each a four-byte length and then that much gzip data. A
        // chunk of 100 bytes at 8 is followed by the next one at 112.
        for (int at = 8; at < packed.Length;)
        {
            int length = BinaryPrimitives.ReadInt32LittleEndian(packed.AsSpan(at));
            using GZipStream chunk = new(new MemoryStream(packed, at + 4, length), CompressionMode.Decompress);
            chunk.CopyTo(message);
            at += 4 + length;
        }
        return message.ToArray();
    }
}
