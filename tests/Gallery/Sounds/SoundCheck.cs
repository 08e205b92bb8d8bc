/*
 * Renders the takes of the sound book, measures their loudness and peak, and prints what is wrong
 * with them. Run first renders in parallel, where Faults judges each take by itself and looped
 * music layers are kept in a dictionary. Only when that loop is done can WeighMixes add the layers
 * up as they are heard together. The workers share the dictionary, two counters changed through
 * Interlocked, and an array of lines in which each take has its own slot, so the printed order
 * doesn't depend on which take is done first.
 */
using System.Collections.Concurrent;
using System.Globalization;
using Zarn.Engine.Devices;
using Zarn.Engine.Sound;

namespace Zarn.Gallery.Sounds;

/// <summary>Renders every sound and the music, and says what an ear would complain about.</summary>
internal static class SoundCheck
{
    /// <summary>
    /// HighestPeak and AlmostNothing are decibels of full scale, the others LUFS or differences in
    /// it. StepBack moves the range of the music from -30 to -23 down to -37 to -30.
    /// </summary>
    private const double HighestPeak = -6, AlmostNothing = -60, Tolerance = 3, SoftestMusic = -30, LoudestMusic = -23, StepBack = 7;
    private const int MusicSeconds = 180;

    /// <summary>What each sound weighs in its loudest fifth of a second, in LUFS.</summary>
    private const string Weights = """
        -41 scroll gleam_premium gleam_legendary gleam_unique
        -39 count
        -35 tab
        -34 click back card_flip throw first_down coins diamonds adrenaline dust slots
        -33 toggle_on toggle_off popup card_next cards_laid
        -32 claim
        -31 go slot_filled tile spend coins_1 diamonds_1 adrenaline_1 dust_1 slots_1
        -30 rule_broken lineup_warning recycle card_common points points_lost penalty timeout crowd_small
        -29 toast quarter coins_2 diamonds_2 adrenaline_2 dust_2 slots_2 crowd_groan
        -28 error buy_bronze buy_silver buy_gold buy_bundle coins_3 diamonds_3 adrenaline_3 dust_3 slots_3 modifier_on coach_on club_deleted crowd_cheer
        -27 card_premium medal_bronze objective kickoff
        -26 lineup_saved pack_tear red_zone stamp_bronze medal_silver coins_4 diamonds_4 adrenaline_4 dust_4 slots_4
        -25 level_up lights_on stamp_silver big_play interception fumble halftime
        -24 medal_gold field_goal splash
        -23 card_legendary stamp_gold touchdown game_over crowd_roar
        -22 manager_level team_chosen
        -21 game_opens card_unique big_play_1 big_play_2 winner
        -18 touchdown_1 touchdown_2
        """;

    /// <summary>Returns 0 when all is well.</summary>
    /// <param name="folder">Where every take is left as a WAV file, to be listened to and looked at. Without it only the first ones are checked, and only faults are told.</param>
    public static int Run(string? folder = null)
    {
        bool thorough = folder is not null;
        if (thorough)
            Directory.CreateDirectory(folder!);
        SoundBook book = SoundBook.Read(Path.Combine(Folders.Content, "sounds.json"));
        // The first word of a line is the weight, the others are the names that share it. A name
        // listed twice makes ToDictionary throw.
        Dictionary<string, double> weights = Weights.Split('\n').Select(static line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            .SelectMany(static line => line.Skip(1).Select(name => (Name: name, Weight: double.Parse(line[0], CultureInfo.InvariantCulture))))
            .ToDictionary(static one => one.Name, static one => one.Weight);
        (string Name, SoundRecipe Recipe, int Take)[] all =
        [
            .. book.Music.Layers.Select(layer => (layer.Key, book.Music.Play(layer.Value), 0)),
            .. book.Sounds.SelectMany(sound => Enumerable.Range(0, thorough ? sound.Value.Takes.Count : 1).Select(take => (sound.Key, sound.Value, take))),
        ];
        string[] lines = new string[all.Length];
        ConcurrentDictionary<string, float[]> layers = [];
        long bytes = 0;
        int spoiled = 0;
        Parallel.For(0, all.Length, i =>
        {
            (string name, SoundRecipe recipe, int take) = all[i];
            Recording recording = Synthesizer.Render(book, recipe, take);
            float[] samples = new float[recording.Frames * Synthesizer.Channels];
            recording.Add(samples, 0, 1, 1);
            // WeighMixes looks layers up by name and finds only what is put here, so a mix can use
            // nothing but looped music.
            if (recipe is { Loop: > 0, Music: true })
                layers[name] = samples;
            if (thorough)
                WavFile.Write(Path.Combine(folder!, $"{name}-{take + 1}.wav"), samples);
            double weight = Loudness.Weight(samples), peak = Decibels(samples.Max(Math.Abs));
            // Null means that the take has no weight of its own to keep, as looped music is
            // weighed in its mixes. A name that isn't in the table gives 0, which Faults reports.
            string[] faults = [.. Faults(samples, recipe, weight, peak, recipe.Loop > 0 && recipe.Music ? null : weights.GetValueOrDefault(name))];
            // A take counts once however many faults it has, so that passed and failed add up to
            // the number of takes and mixes.
            if (faults.Length > 0)
                Interlocked.Increment(ref spoiled);
            Interlocked.Add(ref bytes, recording.Bytes);
            lines[i] = thorough || faults.Length > 0
                ? string.Create(CultureInfo.InvariantCulture, $"{name,-16} {recipe.Takes[take],4} {weight,6:0.0} LUFS, peak {peak,5:0.0} dB, {(double)recording.Frames / Synthesizer.Rate,5:0.00} s  {string.Join(", ", faults)}")
                : "";
        });
        (string Line, bool IsWrong)[] mixes = [.. WeighMixes(book, layers)];
        spoiled += mixes.Count(static mix => mix.IsWrong);
        foreach (string line in lines.Where(static line => line.Length > 0).Concat(mixes.Where(mix => thorough || mix.IsWrong).Select(static mix => mix.Line)))
            Console.WriteLine(line);
        if (thorough)
            Console.WriteLine($"{bytes / 1e6:0.00} MB");
        Console.WriteLine($"Sounds - Passed: {all.Length + mixes.Length - spoiled}, Failed: {spoiled}");
        // A book without sounds has no faulty ones either, so it needs a test of its own to fail.
        return spoiled == 0 && book.Sounds.Count > 0 ? 0 : 1;
    }

    /// <summary>What one hears of the music is all layers of a mix together, which come and go.</summary>
    private static IEnumerable<(string Line, bool IsWrong)> WeighMixes(SoundBook book, ConcurrentDictionary<string, float[]> layers)
    {
        // One buffer serves all mixes. It has to be cleared before each, because the layers are
        // added to what is in it.
        float[] heard = new float[MusicSeconds * Synthesizer.Rate * Synthesizer.Channels];
        foreach ((string state, IReadOnlyDictionary<string, MixPart> mix) in book.Music.Mixes.Values.SelectMany(static states => states).Where(static mix => mix.Value.Count > 0))
        {
            Array.Clear(heard);
            foreach ((string layer, MixPart part) in mix)
            {
                float[] samples = layers[layer];
                // Each layer repeats at its own length until the buffer is full, and the last
                // round may be cut short. Rounds is read in a circle, one character for each
                // repeat: with "10", a layer of 8 s is heard from 0 to 8 s, is silent until 16 s
                // and then comes back.
                for (int at = 0, round = 0; at < heard.Length; at += samples.Length, round++)
                {
                    float volume = part.Rounds[round % part.Rounds.Length] == '0' ? 0 : part.Volume;
                    for (int i = 0; i < samples.Length && at + i < heard.Length; i++)
                        heard[at + i] += volume * samples[i];
                }
            }
            // The music steps back under what a player is given.
            double weight = Loudness.Weight(heard), stepBack = state is "Pack" or "Reward" ? StepBack : 0;
            bool isWrong = weight < SoftestMusic - stepBack || weight > LoudestMusic - stepBack;
            string fault = isWrong ? $", should be between {SoftestMusic - stepBack} and {LoudestMusic - stepBack}" : "";
            yield return (string.Create(CultureInfo.InvariantCulture, $"{state,-16}      {weight,6:0.0} LUFS{fault}"), isWrong);
        }
    }

    private static IEnumerable<string> Faults(float[] samples, SoundRecipe recipe, double weight, double peak, double? wanted)
    {
        // A wanted of null passes both tests: it doesn't equal 0, and the difference is null as
        // well, which ?? turns into 0. With a wanted of -30, weights from -33 to -27 are fine.
        if (wanted == 0)
            yield return "is missing in the table of weights";
        else if (Math.Abs(weight - wanted ?? 0) > Tolerance)
            yield return $"should weigh {wanted}";
        // -6 dB is about half of full scale, as 20 * log10(0.5) = -6.02.
        if (peak > HighestPeak)
            yield return "is too loud";
        if (recipe.Loop > 0)
        {
            // A seam is heard when the step across it is larger than any other.
            float largest = 0;
            // The channels alternate, so the previous sample of the same side is Channels places
            // back, not one.
            for (int i = Synthesizer.Channels; i < samples.Length; i++)
                largest = Math.Max(largest, Math.Abs(samples[i] - samples[i - Synthesizer.Channels]));
            // Compares the first frame with the last, which is the step taken when the loop starts
            // over. With two channels, side 0 is held against samples[^2] and side 1 against
            // samples[^1].
            if (Enumerable.Range(0, Synthesizer.Channels).Any(side => Math.Abs(samples[side] - samples[^(Synthesizer.Channels - side)]) > largest))
                yield return "has a seam";
        }
        else if (Decibels(samples.Take(Synthesizer.Channels).Concat(samples.TakeLast(Synthesizer.Channels)).Max(Math.Abs)) > AlmostNothing)
            yield return "clicks";
    }

    /// <summary>
    /// The small addend keeps silence finite, at -180 dB. AlmostNothing, at -60 dB, is an amplitude
    /// of about 0.001.
    /// </summary>
    private static double Decibels(double value) => 20 * Math.Log10(value + 1e-9);
}
