/*
 * Plays a fixed script of screens, music and effects through a sound board and collects the mixed
 * samples in memory. The constructor runs the whole script, so an instance is complete once it
 * exists. Each scene opens a screen with its music, then starts sounds and lets time pass; only
 * that passing of time adds samples. Recording does this twice, with effects at 0 and at 100, and
 * draws the picture from both runs. A screen must be open before a sound is played, since sounds
 * start on the current one.
 */
using Zarn.Engine.Devices;
using Zarn.Engine.Motion;
using Zarn.Engine.Sound;
using Zarn.Engine.Windows;
using Zarn.UI.Cards;
using Zarn.UI.Goods;
using Zarn.UI.Sounds;

namespace Zarn.Gallery.Sounds;

/// <summary>
/// Records an evening at the game as a WAV file, without a sound device, and a picture of its loudness. Made to hear how a changed sound
/// or mix stands among the others.
/// </summary>
internal sealed class Evening : IDisposable
{
    /// <summary>
    /// Samples in a fiftieth of a second over all channels, and a quarter of that for each mix.
    /// With a rate of 48000 and two channels, say, that would be 1920 and 480. The 50 here must
    /// agree with the 50 and the 0.02 s step in Hear.
    /// </summary>
    private const int Frame = Synthesizer.Rate / 50 * Synthesizer.Channels, Chunk = Frame / 4;

    private readonly Stage _stage = new(new MemoryWindow(1, 1), new ManualTime());
    private readonly SoundBoard _board = new(SoundBook.Read(Path.Combine(Folders.Content, "sounds.json")), static () => new NoDevice());
    private readonly List<float> _heard = [];
    private readonly List<(double At, string What)> _moments = [];
    /// <summary>
    /// Replaced by each Open, and null only until the first.
    /// </summary>
    private Element? _screen;

    private Evening(float effects)
    {
        _stage.Sounds = _board;
        _board.SetParameter("SfxVolume", effects);
        _board.Prepare();
        SignIn();
        OpenPack();
        FillLineup();
        WatchGame();
        SeeResult();
        Open(MusicState.Menu());
        Hear("menu", 12, Sfx.Back);
    }

    public static int Record(string folder)
    {
        Directory.CreateDirectory(folder);
        float[] music;
        // The quiet run is disposed before the next one is made, so Statics.Reset falls between
        // them. Both follow the same script, which lets the samples of one be set against those of
        // the other.
        using (Evening quiet = new(effects: 0))
            music = [.. quiet._heard];
        using Evening evening = new(effects: 100);
        float[] heard = [.. evening._heard];
        WavFile.Write(Path.Combine(folder, "evening.wav"), heard);
        LoudnessPicture.Draw(Path.Combine(folder, "evening.png"), heard, music, evening._moments);
        return 0;
    }

    public void Dispose()
    {
        _board.Dispose();
        _stage.Dispose();
        Statics.Reset();
    }

    private void SignIn()
    {
        Open(MusicState.Intro());
        Hear("lights on", 5, Sfx.LightsOn);
        Hear("sign in", 2, Sfx.Go);
        Open(MusicState.Menu());
        Hear("menu", 12);
        Hear("tabs", 1.5, Sfx.Tab);
        Hear("", 3, Sfx.Tab);
        for (int i = 0; i < 12; i++)
            Hear(i == 0 ? "scrolls" : "", 0.12, Sfx.Scroll);
        Hear("", 2);
    }

    private void OpenPack()
    {
        Hear("buys a pack", 2, Sfx.BuyGold);
        Open(MusicState.Menu(), SceneMusic.Pack());
        Hear("pack", 4);
        Hear("tears it", 0.7, Sfx.PackTear);
        foreach (CardKind kind in (CardKind[])[CardKind.Common, CardKind.Premium, CardKind.Legendary, CardKind.Unique])
        {
            Hear($"{kind} card", 3.5, Sfx.Card(kind));
            Hear("", 0.25, Sfx.CardNext);
        }
        Hear("overview", 3, Sfx.CardsLaid);
    }

    private void FillLineup()
    {
        Open(MusicState.Menu());
        for (int i = 0; i < 5; i++)
            Hear(i == 0 ? "line-up" : "", 1.2, Sfx.SlotFilled);
        Hear("saved", 4, Sfx.LineupSaved);
    }

    private void WatchGame()
    {
        LiveMusic music = new();
        Open(new OutroMusic(Guid.NewGuid()), music);
        Hear("game opens", 8);
        // The music already hangs on the open screen. Telling it adds no samples, so a change can
        // be heard only from the next Hear on.
        music.Tell(quarter: 1, pointsToMedal: 40, inRedZone: false);
        Hear("kick-off", 5, Sfx.Kickoff);
        Hear("first down", 5, Sfx.FirstDown);
        Hear("big play", 5, Sfx.BigPlay, Sfx.Points);
        music.Tell(quarter: 1, pointsToMedal: 25, inRedZone: true);
        Hear("red zone", 6, Sfx.RedZone);
        Hear("touchdown, 1 card", 6, Sfx.Touchdown1);
        Hear("bronze medal", 4, Sfx.Medal(ScoreTargetRank.Bronze));
        music.Tell(quarter: 2, pointsToMedal: 30, inRedZone: false);
        Hear("quarter", 5, Sfx.Quarter);
        Hear("interception", 5, Sfx.Interception, Sfx.PointsLost);
        Hear("penalty", 5, Sfx.Penalty);
        music.Tell(quarter: 0, pointsToMedal: 30, inRedZone: false);
        Hear("half-time", 8, Sfx.Halftime);
        Hear("modifier", 3, Sfx.ModifierOn);
        music.Tell(quarter: 3, pointsToMedal: 9, inRedZone: false);
        Hear("kick-off", 6, Sfx.Kickoff);
        Hear("big play, 2 cards", 6, Sfx.BigPlay2);
        Hear("field goal", 6, Sfx.FieldGoal);
        music.Tell(quarter: 4, pointsToMedal: 8, inRedZone: false);
        Hear("last quarter", 11, Sfx.Quarter);
        music.Tell(quarter: 4, pointsToMedal: 8, inRedZone: true);
        Hear("red zone", 12, Sfx.RedZone);
        Hear("touchdown, 2 cards", 6, Sfx.Touchdown2);
        Hear("gold medal", 5, Sfx.Medal(ScoreTargetRank.Gold));
        music.Tell(quarter: 0, pointsToMedal: null, inRedZone: false);
        Hear("game over", 6, Sfx.GameOver);
    }

    private void SeeResult()
    {
        Open(MusicState.EventResult());
        Hear("splash", 1, Sfx.Splash);
        Hear("winner", 3, Sfx.Winner);
        Hear("points climb", 3, Sfx.Count);
        // Has to come before the next Open, as the count was started on this very screen.
        _screen!.StopSfx(Sfx.Count);
        Hear("medal lands", 5, Sfx.Stamp(ScoreTargetRank.Gold));
        Open(MusicState.EventResult(), SceneMusic.Reward());
        Hear("", Motions.Screen.Seconds);
        Hear("claim", 1, Sfx.Claim);
        for (int i = 0; i < 4; i++)
            Hear(i == 0 ? "rewards" : "", 0.2, Sfx.Tile);
        Hear("", 1);
        for (int i = 0; i < 10; i++)
            Hear(i == 0 ? "coins" : "", 0.2, Sfx.Piece(Good.Coins));
        Hear("manager level", 5, Sfx.ManagerLevel);
    }

    private void Open(params Behaviour[] music)
    {
        Element? before = _screen;
        // The new screen joins the root before the old one is destroyed; on the first call there
        // is no old one.
        _stage.Root.Children.Add(_screen = new Element { Behaviours = [.. music] });
        before?.Destroy();
    }

    /// <summary>Something happens, and some time passes.</summary>
    private void Hear(string what, double seconds, params string[] sounds)
    {
        // The mark is taken before anything is mixed, so it points to where the sounds begin:
        // 192000 samples of two channels at 48000 would give 2 s. An empty name leaves no mark, so
        // a run of repeated sounds has a single one at its start.
        if (what.Length > 0)
            _moments.Add(((double)_heard.Count / Synthesizer.Channels / Synthesizer.Rate, what));
        // All of them start before the next step, and so fall on the same moment.
        foreach (string sound in sounds)
            _screen!.PlaySfx(sound);
        float[] chunk = new float[Chunk];
        // A part of a frame counts as a whole one: 0.25 s makes 12.5 frames, so 13 run and 0.26 s
        // pass.
        for (int frame = 0; frame < seconds * 50; frame++)
        {
            _stage.Step(TimeSpan.FromSeconds(0.02));
            for (int i = 0; i < Frame; i += Chunk)
            {
                _board.Mix(chunk);
                // AddRange copies the samples, so one buffer serves all mixes of the call.
                _heard.AddRange(chunk);
            }
        }
    }

    /// <summary>Never asks for anything, so that the evening alone takes what is mixed.</summary>
    private sealed class NoDevice : IAudioOutput
    {
        public int Waiting => int.MaxValue;

        public int Gulp => 0;

        public void Play(ReadOnlySpan<float> samples)
        {
        }

        public void Rest(bool rest)
        {
        }

        public void Dispose()
        {
        }
    }
}
