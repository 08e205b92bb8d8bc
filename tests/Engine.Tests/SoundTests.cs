/*
 * Checks SoundBoard by mixing its samples into arrays and measuring their loudness and pitch. The
 * shared board has an output that never asks for samples, so sound time moves on only when a test
 * listens, while TestStage.Run moves the stage's clock; many tests have to advance both. The
 * device tests build boards of their own around a Beginner and wait for its event, for up to a
 * minute, instead of listening.
 */
using Zarn.Engine.Sound;

namespace Zarn.Engine.Tests;

public sealed class SoundTests : IDisposable
{
    private const string Group = "Music_State", Menu = "Menu", Silent = "Silent";

    private static readonly Note _beep = Note.Parse("0 beep A4");

    /// <summary>
    /// Each sound serves one check: "beep" dies away within a second, "hum" repeats, "steps" has a
    /// second take 12 higher, and "goal" has no volume, so that it lowers the music without adding
    /// to what is measured.
    /// </summary>
    private static readonly SoundBook _book = new()
    {
        Instruments = new Dictionary<string, IReadOnlyList<InstrumentLayer>> { ["beep"] = [new InstrumentLayer(Decay: 0.3f, Room: 0)] },
        Sounds = new Dictionary<string, SoundRecipe>
        {
            ["beep"] = new([_beep], Volume: 0.5f),
            ["hum"] = new([_beep], Loop: 0.1f),
            ["steps"] = new([_beep], Takes: [0, 12], Climbs: 1),
            ["goal"] = new([_beep], Volume: 0, Duck: 0.8f),
            ["opening"] = new([_beep], Volume: 0.5f, Music: true),
        },
        Music = new Score
        {
            Tail = 0.1f,
            Layers = new Dictionary<string, MusicLayer> { ["low"] = Layer("A3"), ["high"] = Layer("A5") },
            Mixes = new Dictionary<string, IReadOnlyDictionary<string, IReadOnlyDictionary<string, MixPart>>>
            {
                [Group] = Mix(Menu, "low", "0.5"),
                ["Scene"] = Mix("Live", "high", "0.5 10"),
            },
            Openings = new Dictionary<string, IReadOnlyDictionary<string, string>> { [Group] = new Dictionary<string, string> { ["Outro"] = "opening" } },
        },
    };

    private readonly TestStage _test = new();
    private readonly SoundBoard _board = new(_book, static () => new Patient());

    public SoundTests() => _board.Prepare();

    public void Dispose()
    {
        // The board goes first, while the stage still collects errors, since the stage's Dispose
        // asserts that none were logged.
        _board.Dispose();
        _test.Dispose();
    }

    [Fact]
    public void Single_sounds_play_out_loops_stop_with_their_element_and_unknown_ones_are_silent()
    {
        Element element = _test.Show(new Element());
        // An unknown name must not log an error either, or the stage would fail the test when it
        // is disposed.
        _board.Post("no such sound", element);
        Assert.Equal(0, Loudest());
        _board.Post("beep", element);
        // The element is gone before a single sample is mixed, yet the beep must still be heard.
        element.Destroy();
        Assert.True(Loudest() > 0.1);
        Loudest(seconds: 1);
        Assert.Equal(0, Loudest());

        Element other = _test.Show(new Element());
        _board.Post("hum", other);
        // Two seconds are far longer than one beep lasts, so what is heard after them can only
        // come from the loop.
        Assert.True(Loudest(seconds: 2) > 0.1);
        Assert.True(Loudest() > 0.1);
        other.Destroy();
        // A stopped loop gets a hundredth of a second to fall silent before exact zero is
        // demanded.
        Loudest(seconds: 0.01);
        Assert.Equal(0, Loudest());
    }

    [Fact]
    public void The_same_sound_twice_at_once_plays_once_and_quick_repetitions_rise_in_pitch()
    {
        _board.Post("beep", _test.Stage.Root);
        float once = Loudest();
        Loudest(seconds: 1);
        // Listening has let the first beep die away; this moves the stage's clock on too, so that
        // the first post doesn't count as simultaneous with the next two.
        _test.Run(1);
        _board.Post("beep", _test.Stage.Root);
        _board.Post("beep", _test.Stage.Root);
        // Two beeps mixed on top of each other would come to about twice the level, well outside
        // this range.
        Assert.InRange(Loudest(), 0.8 * once, 1.2 * once);

        // The first step sounds at 440 Hz, one that follows after half a second climbs to the take
        // 12 higher, which is 880 Hz, and a pause of two seconds starts again at 440.
        Assert.Equal([440, 880, 440], ((float[])[0, 0.5f, 2]).Select(pause =>
        {
            Loudest(seconds: 1);
            _test.Run(pause);
            _board.Post("steps", _test.Stage.Root);
            return Pitch();
        }));
    }

    [Fact]
    public void Music_follows_the_last_group_that_knows_its_state_and_rests_when_its_mix_says_so()
    {
        _board.SetState(Group, Menu);
        Assert.Equal(220, Pitch());
        // "Scene" stands after the first group in the book's mixes, so its layer an octave or two
        // up, A5 at 880 Hz, replaces A3 at 220 Hz.
        _board.SetState("Scene", "Live");
        Loudest(seconds: 3);
        Assert.Equal(880, Pitch());
        // Eight seconds in slices of a half: the part "0.5 10" must leave at least one slice
        // wholly silent and another one audible.
        float[] rounds = [.. Enumerable.Range(0, 16).Select(_ => Loudest(seconds: 0.5))];
        Assert.True(rounds.Min() == 0 && rounds.Max() > 0.1, "it rests every other round");
        // No mix of "Scene" knows this state, so the first group, still in its menu state, decides
        // again.
        _board.SetState("Scene", "None");
        Loudest(seconds: 3);
        Assert.Equal(220, Pitch());
        _board.SetState(Group, Silent);
        Loudest(seconds: 2);
        Assert.Equal(0, Loudest());
        // This state has an opening but no mix, so the sound heard right away is the opening's.
        _board.SetState(Group, "Outro");
        Assert.True(Loudest() > 0.1, "it begins with a sound of its own");
    }

    [Fact]
    public void Music_gives_way_to_great_moments_and_volumes_muting_and_rest_hold()
    {
        _board.SetState(Group, Menu);
        float usual = Loudest(seconds: 1);
        _board.Post("goal", _test.Stage.Root);
        Loudest(seconds: 0.3);
        // A duck of 0.8 leaves about 0.2 of the music, and the 0.3 seconds before let it take
        // hold. Three seconds later the usual level must be back.
        Assert.InRange(Loudest(seconds: 0.5), 0.1 * usual, 0.4 * usual);
        Loudest(seconds: 3);
        Assert.InRange(Loudest(seconds: 1), 0.9 * usual, 1.1 * usual);

        // Each pair silences the music in one way and then undoes it, so the next pair starts from
        // playing music.
        foreach ((Action silence, Action sound) in ((Action, Action)[])
        [
            (() => _board.SetParameter("MusicVolume", 0), () => _board.SetParameter("MusicVolume", 100)),
            (() => _board.Post("MuteAll", _test.Stage.Root), () => _board.Post("UnmuteAll", _test.Stage.Root)),
            (() => _board.Rest(true), () => _board.Rest(false)),
        ])
        {
            silence();
            Loudest(seconds: 0.01);
            Assert.Equal(0, Loudest());
            sound();
            Assert.True(Loudest() > 0.1 * usual);
        }
        _board.SetParameter("SfxVolume", 0);
        // The beep is posted while effects are at zero, and the volume is back before anything is
        // mixed. The level must still be no more than that of the music.
        _board.Post("beep", _test.Stage.Root);
        _board.SetParameter("SfxVolume", 100);
        Assert.InRange(Loudest(), 0, 1.1 * usual);
    }

    [Fact]
    public void Nothing_is_louder_than_a_device_can_play()
    {
        // The posts lie 0.05 seconds apart on the stage's clock, so they aren't taken for one
        // sound, but nobody listens in between and they pile up. The mix must stay loud and yet
        // below the full scale of 1.
        for (int i = 0; i < 40; i++)
        {
            _board.Post("beep", _test.Stage.Root);
            _test.Run(0.05f);
        }
        Assert.InRange(Loudest(), 0.6, 0.96);
    }

    [Fact]
    public void A_sound_device_has_samples_before_it_begins_to_play()
    {
        using Beginner device = new();
        using SoundBoard board = new(_book, () => device);
        board.Post("hum", _test.Stage.Root);
        Assert.True(device.Begins.Wait(TimeSpan.FromMinutes(1)));
        Assert.True(device.HadAtFirst > 0);
    }

    [Fact]
    public void Headphones_that_are_plugged_in_later_are_used()
    {
        using Beginner device = new();
        using AutoResetEvent looked = new(false);
        bool isPluggedIn = false;
        using SoundBoard board = new(_book, () =>
        {
            looked.Set();
            return isPluggedIn ? device : null;
        });
        board.Post("hum", _test.Stage.Root);
        // Waits until the board has asked for a device once, so that the headphones don't appear
        // before its first look.
        Assert.True(looked.WaitOne(TimeSpan.FromMinutes(1)));
        isPluggedIn = true;
        board.Post("beep", _test.Stage.Root);
        Assert.True(device.Begins.Wait(TimeSpan.FromMinutes(1)));
    }

    [Fact]
    public void Sounds_go_on_with_another_device_when_theirs_is_lost()
    {
        using Beginner first = new(), second = new();
        // The board gets a device, then none, then another, so it must ask again after a failed
        // try. A fourth request would throw, as the queue is empty by then.
        Queue<Beginner?> devices = new([first, null, second]);
        using SoundBoard board = new(_book, devices.Dequeue);
        board.SetState(Group, Menu);
        Assert.True(first.Begins.Wait(TimeSpan.FromMinutes(1)));
        first.IsLost = true;
        Assert.True(second.Begins.Wait(TimeSpan.FromMinutes(1)));
    }

    /// <summary>
    /// Sixteen beeps at 0, 0.25 and so on up to 3.75 fill the four beats evenly, so there is a tone
    /// to measure wherever a test begins to listen.
    /// </summary>
    private static MusicLayer Layer(string pitch) => new([.. Enumerable.Range(0, 16).Select(i => Note.Parse($"{i / 4f} beep {pitch}"))], Beats: 4);

    private static Dictionary<string, IReadOnlyDictionary<string, MixPart>> Mix(string state, string layer, string part) =>
        new() { [state] = new Dictionary<string, MixPart> { [layer] = MixPart.Parse(part) } };

    /// <summary>Mixes some seconds of sound without a device.</summary>
    private float[] Listen(double seconds)
    {
        // One chunk is a two-hundredth of a second in all channels. The array holds whole chunks
        // only, so the last span ends exactly at its end.
        const int chunk = Synthesizer.Rate / 200 * Synthesizer.Channels;
        float[] heard = new float[(int)(seconds * 200) * chunk];
        for (int at = 0; at < heard.Length; at += chunk)
            _board.Mix(heard.AsSpan(at, chunk));
        return heard;
    }

    /// <summary>
    /// Takes the highest absolute sample of all channels. Listening uses the sound up, so a call
    /// whose result is dropped serves to skip time.
    /// </summary>
    private float Loudest(double seconds = 0.2) => Listen(seconds).Max(Math.Abs);

    /// <summary>The sound's frequency in hertz, to the nearest 20.</summary>
    private int Pitch()
    {
        float[] left = [.. Listen(0.1).Where((_, i) => i % Synthesizer.Channels == 0)];
        // Counts the upward zero crossings of the left channel in a tenth of a second; 44 of them
        // make 440 Hz. A count of 43 gives 21.5 steps of 20, which rounds to the even 22 and so to
        // 440 as well.
        return (int)Math.Round(left.Zip(left.Skip(1)).Count(static pair => pair.First < 0 && pair.Second >= 0) * 10 / 20.0) * 20;
    }

    /// <summary>An output that notes how many samples it had when it was started.</summary>
    private sealed class Beginner : IAudioOutput
    {
        public ManualResetEventSlim Begins { get; } = new();
        public int HadAtFirst { get; private set; }
        public int Waiting { get; private set; }
        public int Gulp => 0;
        public bool IsLost { get; set; }

        /// <summary>
        /// Nothing is ever played off, so Waiting is the sum of all samples received.
        /// </summary>
        public void Play(ReadOnlySpan<float> samples) => Waiting += samples.Length;

        public void Rest(bool rest)
        {
            if (rest || Begins.IsSet)
                return;
            // Noted before the event is set, so a test that has waited for the event reads the
            // final number. Later calls change nothing.
            HadAtFirst = Waiting;
            Begins.Set();
        }

        public void Dispose() { }
    }

    /// <summary>An output that never needs samples, so that only the test takes some.</summary>
    private sealed class Patient : IAudioOutput
    {
        public int Waiting => int.MaxValue;
        public int Gulp => 0;
        public void Play(ReadOnlySpan<float> samples) { }
        public void Rest(bool rest) { }
        public void Dispose() { }
    }
}
