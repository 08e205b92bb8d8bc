/*
 * Turns the plays of simulated games into sentences in every offered language and looks for traces
 * of broken templates, then checks which fouls are logged as unknown. The constructor loads the
 * localization that the sentences need, and Dispose resets the static state after each test.
 * Faults are collected over all games and reported together, so one run shows more than the first
 * of them.
 */
using Xunit.Abstractions;
using Zarn.SportsData.Plays;

namespace Zarn.Game.Tests.SportsData;

public sealed class PlaySentencesTests : IDisposable
{
    private const int Games = 10;

    private readonly ITestOutputHelper _output;

    public PlaySentencesTests(ITestOutputHelper output)
    {
        _output = output;
        LocalizationDB.Init(LanguageID.English);
    }

    public void Dispose() => Statics.Reset();

    /// <summary>Also writes <c>artifacts/plays.txt</c> with an example of each sentence in every language, for native speakers to read.</summary>
    [Fact]
    public void Every_play_of_the_league_reads_well_in_every_language()
    {
        List<string> faults = [];
        Dictionary<string, string> examples = [];
        foreach (EventPlayData play in Enumerable.Range(0, Games).SelectMany(SimulatedGames.PlaysOf))
        {
            PlaySentence words = PlaySentences.Of(play);
            // The first language does double duty: its sentence, stripped by Wording, is the key
            // that picks one example for each wording.
            string[] read = [.. Languages.Offered.Select(language => $"{words.Action.Localize(language)} · {words.Description.Localize(language)}")];
            faults.AddRange(read.Where(IsBroken).Select(sentence => $"{play.Play.Description} → {sentence}"));
            // An empty action needs its own check, because the separator still makes a sentence
            // that IsBroken accepts.
            if (words.Action.IsNullOrEmpty)
                faults.Add($"{play.Play.Description} → nothing");
            examples.TryAdd(Wording(read[0]), $"{play.Play.Description}\n  {string.Join("\n  ", read)}\n");
        }
        // Written before the assertion, so the examples can be read even when the test fails.
        File.WriteAllLines(Path.Combine(Repository.Folder, "artifacts", "plays.txt"), examples.Values);
        _output.WriteLine($"{examples.Count} wordings");
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct().Take(20)));
    }

    [Fact]
    public void An_unknown_foul_is_logged_once_and_one_without_a_name_never()
    {
        RecordingLogger log = RecordingLogger.Start();
        // "XYZ" comes twice but may be logged only once. "DPIdeclined" is recognized without a
        // space after its code, and "QQQ" stays silent because no name follows it.
        foreach ((string code, string status) in new[] { ("XYZ Who knows", "Accepted"), ("XYZ Who knows", "offsetting"), ("ATR Assisting", "Accepted"), ("DPIdeclined", "Accepted"), ("QQQ", "Declined") })
            PenaltyNames.Of(new Penalties { PenaltyDescription = code, Status = status });
        Assert.EndsWith("XYZ", Assert.Single(log.Entries, static entry => entry.Category == LogCategory.GameCenter).Message, StringComparison.Ordinal);
    }

    /// <summary>
    /// Brackets and pipes hint at placeholders left in the text, and a doubled space or one before
    /// a comma at a part that came out empty.
    /// </summary>
    private static bool IsBroken(string sentence) =>
        sentence.AsSpan().ContainsAny("[]|<>") || sentence.Contains("  ", StringComparison.Ordinal) || sentence.Contains(" ,", StringComparison.Ordinal)
        || sentence.Contains("FAILED", StringComparison.Ordinal);

    /// <summary>The sentence without the numbers and names that change from play to play.</summary>
    private static string Wording(string sentence) =>
        string.Join(' ', sentence.Split(' ', ',').Where(word => !word.Any(char.IsDigit) && (word.Length < 2 || word.Any(char.IsLower))));
}
