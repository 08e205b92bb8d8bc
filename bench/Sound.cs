using System.Diagnostics;
using System.Numerics;
using SDL;
using Zarn.Engine.Devices;
using Zarn.Engine.Sound;
using Zarn.Engine.Windows;
using Zarn.UI.Sounds;

namespace Zarn.Bench;

/// <summary>
/// Measures what sound costs: frame times while all sounds are rendered, memory, the processor's share while music plays, and how late
/// a press is heard.
/// </summary>
internal static class Sound
{
    private const int Frames = 300, Presses = 50;
    private const float Step = 7, Whisper = 0.1f;

    private static readonly TimeSpan _frame = TimeSpan.FromSeconds(1 / 60.0);

    public static int Measure()
    {
        // SDL's dummy device takes samples at the speed of a real one, also on machines without sound.
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        LocalizationDB.Init(LanguageID.English);
        using MemoryWindow window = new(1080, 1920);
        using Stage stage = new(window, new ManualTime());
        ScrollView cards = Scrolling.Collection(Scrolling.Faces());
        stage.Root.Children.Add(cards);
        Scroll(stage, cards);
        Console.WriteLine($"Frames in silence: {Scroll(stage, cards)}");

        long before = GC.GetTotalMemory(forceFullCollection: true);
        Listener? listener = null;
        using SoundBoard board = new(SoundBook.Read(Path.Combine(Folders.Content, "sounds.json")), () => SdlAudioOutput.TryOpen() is { } device ? listener = new Listener(device) : null, Sfx.First);
        stage.Sounds = board;
        stage.Root.Add(MusicState.Menu());
        long start = Stopwatch.GetTimestamp();
        Console.WriteLine($"Frames while it is rendered: {Scroll(stage, cards)}");
        // The memory that rendering needs belongs to the thread, and is freed with it.
        Thread rest = new(board.Prepare);
        rest.Start();
        rest.Join();
        Console.WriteLine($"All of it is there after {Stopwatch.GetElapsedTime(start).TotalSeconds:0.0} s");

        using Process self = Process.GetCurrentProcess();
        TimeSpan used = self.TotalProcessorTime, listening = TimeSpan.FromSeconds(10);
        Thread.Sleep(listening);
        self.Refresh();
        Console.WriteLine($"Music takes {(self.TotalProcessorTime - used) / listening:P1} of one core");

        // Music is quiet enough for the listener to tell a press from it.
        board.SetParameter("MusicVolume", Whisper);
        Console.WriteLine($"A press over music is heard after {Press(stage, listener!)}");
        board.SetParameter("MusicVolume", 0);
        Console.WriteLine($"A press in silence is heard after {Press(stage, listener!)}");
        Console.WriteLine($"All sounds take {(GC.GetTotalMemory(forceFullCollection: true) - before) / 1e6:0.0} MB");
        return 0;
    }

    private static string Scroll(Stage stage, ScrollView cards)
    {
        List<double> times = [];
        cards.Offset = Vector2.Zero;
        for (int i = 0; i < Frames; i++)
        {
            cards.Offset += new Vector2(0, Step);
            long start = Stopwatch.GetTimestamp();
            stage.Step(_frame);
            TimeSpan took = Stopwatch.GetElapsedTime(start);
            times.Add(took.TotalMilliseconds);
            if (took < _frame)
                Thread.Sleep(_frame - took);
        }
        return Describe(times);
    }

    private static string Press(Stage stage, Listener listener)
    {
        List<double> times = [];
        for (int i = 0; i < Presses; i++)
        {
            // Waits until the last press has faded. The odd milliseconds keep the presses out of step with the device.
            Thread.Sleep(400 + i % 7);
            stage.Step(TimeSpan.FromSeconds(1));
            long start = Stopwatch.GetTimestamp();
            Task<long> heard = listener.Next();
            stage.Root.PlaySfx(Sfx.Click);
            times.Add(Stopwatch.GetElapsedTime(start, heard.Result).TotalMilliseconds);
        }
        return Describe(times);
    }

    private static string Describe(List<double> times)
    {
        times.Sort();
        return $"median {times[times.Count / 2]:0.0} ms, slowest in a hundred {times[times.Count * 99 / 100]:0.0} ms, slowest {times[^1]:0.0} ms";
    }

    /// <summary>Passes sound on to the device, and says when the next sound that is louder than a whisper will be heard.</summary>
    private sealed class Listener(SdlAudioOutput device) : IAudioOutput
    {
        private const float Audible = 0.001f;

        private TaskCompletionSource<long>? _next;

        public int Waiting => device.Waiting;

        public int Gulp => device.Gulp;

        public Task<long> Next() => (_next = new TaskCompletionSource<long>()).Task;

        public void Play(ReadOnlySpan<float> samples)
        {
            int first = samples.IndexOfAnyExceptInRange(-Audible, Audible);
            if (first >= 0 && Interlocked.Exchange(ref _next, null) is { } next)
            {
                // Assumes the latest case: the device has only just begun with the samples that it took last.
                double ahead = (double)(device.Gulp + device.Waiting + first) / Synthesizer.Channels / Synthesizer.Rate;
                next.SetResult(Stopwatch.GetTimestamp() + (long)(ahead * Stopwatch.Frequency));
            }
            device.Play(samples);
        }

        public void Rest(bool rest) => device.Rest(rest);

        public void Dispose() => device.Dispose();
    }
}
