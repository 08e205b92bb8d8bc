/*
 * Lets TextCheck look for faulty and unused texts, reports both in a file, and fails for the
 * faults alone.
 */
namespace Zarn.Game.Tests.Localisation;

public sealed class TextFileTests
{
    /// <summary>Also writes <c>artifacts/texts.txt</c> with the texts that no screen uses yet.</summary>
    [Fact]
    public void Every_text_is_there_in_every_language_and_whole()
    {
        TextCheck check = new();
        string[] faults = [.. check.Faults()];
        string[] unused = [.. check.Unused()];

        // Written before the assertion, so that the report is also there when the test fails.
        // WriteAllLines does not create the folder.
        File.WriteAllLines(
            Path.Combine(Repository.Folder, "artifacts", "texts.txt"),
            [$"{check.Count} texts, {faults.Length} faults, {unused.Length} not shown anywhere", "", .. faults, "", "Not shown anywhere:", .. unused]);

        Assert.True(faults.Length == 0, string.Join('\n', faults));
    }
}
