using Zarn.Engine.Sound;

namespace Zarn.Engine.Tests;

public sealed class SoundTests
{
    private static readonly SoundBook _book = new()
    {
        Sounds = new Dictionary<string, SoundRecipe>
        {
            ["beep"] = new([new Tone(440, 0.1f, 0.5f)]),
            ["hum"] = new([new Tone(220, 1, 0.2f)]) { LoopSeconds = 1 },
        },
        States = new Dictionary<string, IReadOnlyDictionary<string, string>>
        {
            ["Music_State"] = new Dictionary<string, string> { ["Menu"] = "hum" },
        },
    };

    [Fact]
    public void Single_sounds_play_out_loops_stop_with_their_element_and_unknown_ones_are_silent()
    {
        using TestStage test = new();
        using SoundBoard board = new(_book, static () => new Patient());
        Element element = test.Show(new Element());
        Assert.True(Loudest(board, b => b.Post("beep", element), element.Destroy) > 0.1);
        Assert.Equal(0, Loudest(board, b => b.Post("no such sound", test.Stage.Root)));
        Element other = test.Show(new Element());
        Assert.Equal(0, Loudest(board, b => b.Post("hum", other), other.Destroy));
    }

    [Fact]
    public void Music_follows_its_state_and_volumes_and_muting_hold()
    {
        using TestStage test = new();
        using SoundBoard board = new(_book, static () => new Patient());
        Assert.True(Loudest(board, b => b.SetState("Music_State", "Menu")) > 0.05);
        Assert.True(Loudest(board, b => b.SetState("Music_State", "Menu")) < 0.5, "the same state again doesn't double it");
        Assert.Equal(0, Loudest(board, b => b.SetParameter("MusicVolume", 0)));
        board.SetParameter("MusicVolume", 100);
        Assert.Equal(0, Loudest(board, b => b.Post("MuteAll", test.Stage.Root)));
        Assert.True(Loudest(board, b => b.Post("UnmuteAll", test.Stage.Root)) > 0);
        for (int i = 0; i < 100; i++) Loudest(board, b => b.SetState("Music_State", "Silent"));
        Assert.Equal(0, Loudest(board, _ => { }));
    }

    /// <summary>Never asks for more, so that the test alone takes samples.</summary>
    private sealed class Patient : IAudioOutput
    {
        public int Waiting => int.MaxValue;
        public void Play(ReadOnlySpan<float> samples) { }
        public void Rest(bool rest) { }
        public void Dispose() { }
    }

    /// <summary>Listens for a fifth of a second.</summary>
    private static float Loudest(SoundBoard board, Action<SoundBoard> play, Action? then = null)
    {
        float[] chunk = new float[Synthesizer.Rate / 5 * Synthesizer.Channels];
        play(board);
        then?.Invoke();
        board.Mix(chunk);
        return chunk.Max(Math.Abs);
    }
}
