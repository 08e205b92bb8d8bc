/*
 * Plays real files through a VideoPlayer on a TestStage. The constructor notes the player's end
 * and failure in one list and gives it a Speaker that only counts samples, so a test can tell how
 * much sound was played. Decoding takes real time, so Wait and Run keep stepping the stage until
 * something has happened rather than blocking.
 */
using System.ComponentModel;
using System.Diagnostics;
using SkiaSharp;
using Zarn.Engine.Sound;
using Zarn.Engine.Video;

namespace Zarn.Engine.Tests;

/// <summary>On machines without ffmpeg no film plays, and only the failure is tested.</summary>
public sealed class VideoTests : IDisposable
{
    private readonly TestStage _test = new();
    private readonly string _folder = Directory.CreateTempSubdirectory("zarn-video-").FullName;
    private readonly List<string> _heard = [];
    private readonly Speaker _speaker = new();
    private readonly VideoPlayer _player;

    public VideoTests()
    {
        _player = _test.Show(new VideoPlayer { Place = Place.At(0, 0, 320, 240), OpenSpeaker = () => _speaker });
        _player.Ended += () => _heard.Add("end");
        _player.Failed += _ => _heard.Add("failure");
    }

    public void Dispose()
    {
        // The stage with its player goes first, so the folder is not deleted under a film still on
        // show.
        _test.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void A_film_plays_to_its_end_and_can_stand_still()
    {
        if (MakeFilm() is not { } film)
            return;
        _player.Source = film;
        Assert.True(Wait(_player.Prepare()));
        _player.Play();
        Run(() => _test.ColorAt(160, 120) is { Red: > 200, Blue: < 60 });
        // The film is 160 high in a place of 240, which leaves bars of 40 above and below. Row 10
        // lies in the upper one.
        Assert.Equal(SKColors.Black, _test.ColorAt(160, 10));
        Assert.InRange(_test.Stage.Rest.TotalSeconds, 0, 0.034);

        _player.Pause();
        _test.Run(3);
        Assert.True(_player.IsPrepared);
        Assert.Empty(_heard);
        _player.Play();
        _test.Window.IsMinimised = true;
        // For 100 ms of real time, frames go on in a minimised window, and the speaker must get
        // nothing.
        double played = _speaker.Played;
        long minimised = Environment.TickCount64;
        Run(() => Environment.TickCount64 - minimised > 100);
        Assert.Equal(played, _speaker.Played);
        _test.Window.IsMinimised = false;
        Run(() => _heard.Count > 0);
        Assert.Equal(["end"], _heard);
        // The film lasts one second. Much more or less sound would mean that the pause or the
        // minimising had repeated or lost some.
        Assert.InRange(_speaker.Played, 0.9, 1.3);
    }

    [Theory]
    [InlineData("no film at all")]
    [InlineData("#EXTM3U\n#EXTINF:1,\nfile:///etc/passwd\n")]
    [InlineData(null)]
    public void Waiting_for_a_broken_film_ends_with_its_failure(string? content)
    {
        // For null no file is written, so the path leads nowhere. The playlist names another file,
        // and must fail like any broken film instead of being followed.
        string file = Path.Combine(_folder, "broken.mp4");
        if (content is not null)
            File.WriteAllText(file, content);
        _player.Source = file;
        Assert.False(Wait(_player.Prepare()));
        Assert.Equal(["failure"], _heard);
        _player.Play();
        Assert.False(_player.IsPlaying);
    }

    private string? MakeFilm()
    {
        string film = Path.Combine(_folder, "film.mp4");
        string[] arguments = ["-loglevel", "error", "-f", "lavfi", "-i", "color=red:size=320x160:duration=1", "-f", "lavfi", "-i", "sine=duration=1", film];
        try { Process.Start("ffmpeg", arguments).WaitForExit(); }
        catch (Win32Exception) { return null; }
        return film;
    }

    private T Wait<T>(Task<T> task)
    {
        Run(() => task.IsCompleted);
        return task.Result;
    }

    /// <summary>Runs frames in real time, as the decoder does, until something has arrived.</summary>
    private void Run(Func<bool> arrived)
    {
        // The condition is looked at before each frame, so nothing runs if it already holds. After
        // a minute the test fails instead of hanging.
        for (long start = Environment.TickCount64; !arrived(); Thread.Sleep(2))
        {
            Assert.True(Environment.TickCount64 - start < 60_000, "It never came.");
            _test.Step(0.005f);
        }
    }

    private sealed class Speaker : IAudioOutput
    {
        private int _samples;

        /// <summary>
        /// 96,000 samples make one second.
        /// </summary>
        public double Played => _samples / 96_000.0;

        public int Waiting => 0;

        public int Gulp => 0;

        public void Play(ReadOnlySpan<float> samples) => _samples += samples.Length;

        public void Rest(bool rest) { }

        public void Dispose() { }
    }
}
