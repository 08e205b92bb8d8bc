using System.Runtime.InteropServices;
using SkiaSharp;
using Zarn.App;
using Zarn.Core;
using Zarn.Desktop;
using Zarn.Engine;
using Zarn.Engine.Devices;
using Zarn.Engine.Sound;
using Zarn.Engine.Text;
using Zarn.Engine.Windows;
using Zarn.SceneLoading;
using Zarn.UI;
using Zarn.UI.Colors;
using Zarn.UI.Sounds;
using Zarn.UI.Stadium;

if (args.Any(static argument => argument is "-h" or "--help"))
{
    Console.Write(Options.Help);
    return 0;
}

DateTime begun = DateTime.UtcNow;
try
{
    LibraryMemory.KeepSmall();
    Options options = DeveloperBuild.Read(args);
    if (options.Data is { } data)
        Folders.Data = data;
    using RunningGame game = new(Folders.Data);
    // A game that was started a moment ago may need this long to answer on a busy machine.
    if (!game.Claim() && game.Call(TimeSpan.FromSeconds(10)).GetAwaiter().GetResult())
    {
        Console.WriteLine("ZARN is open already.");
        return 0;
    }
    // Ctrl+C, closing the terminal and a shutdown of the machine end the game as closing its window does. A second signal doesn't cut that short.
    Stage? running = null;
    using PosixSignalRegistration interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
    using PosixSignalRegistration terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
    using PosixSignalRegistration hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Close);
    using LogFile log = new();
    await using LeagueInTheBox box = new(options.Box with { Data = Path.Combine(Folders.Data, "league"), Log = TellOfLeague, Studio = new Studio() });
    // The league starts while the window opens. If that fails, BootFlowLoader calls FindLeague again.
    Task<FoundLeague> starting = FindLeague();
    Task<SoundBook> book = Task.Run(static () => SoundBook.Read(Path.Combine(Folders.Content, "sounds.json")));
    using SdlWindow window = new("Zarn", HomeStadium.Announce);
    HeadStart.Begin(starting);
    using Stage stage = new(window) { Background = Palette.BackGround, Hand = Palette.Hand };
    running = stage;
    using SoundBoard sounds = new(book.Result, SdlAudioOutput.TryOpen, Sfx.First);
    stage.Sounds = sounds;
    stage.Paused += sounds.Rest;
    stage.Root.Add(new PlaySfxOnScroll());
    stage.Root.Children.Add(new BootFlowLoader(FindLeague));
    Logger.Instance.Add(log);
    DeveloperBuild.Begin(stage);
    Background.Observe(TellFirstScreen(stage, begun, window.AnnouncedAt, options.Picture));
    Background.Observe(FollowFirstPicture(game, window, stage.Quitting));
    window.Run(stage);
    Preferences.Flush();
    return 0;

    async Task<FoundLeague> FindLeague() =>
        !game.Claim() ? throw new GameHangsException(game.EndOther)
        : options.League is { } league ? new FoundLeague(league, Task.CompletedTask)
        : await box.Start();

    void TellOfLeague(string line)
    {
        Console.WriteLine(line);
        log.Write(LogCategory.Core, LogLevel.Info, line);
    }

    void Close(PosixSignalContext signal)
    {
        if (running is null)
            return;
        signal.Cancel = true;
        // The terminal is gone, and whoever wrote to it would fail.
        if (signal.Signal == PosixSignal.SIGHUP)
        {
            Console.SetOut(TextWriter.Null);
            Console.SetError(TextWriter.Null);
        }
        MainThread.Post(running.Quit);
    }
}
catch (Exception error) when (error is FormatException or InvalidOperationException or IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}

// Does what can wait until the first picture is shown: the window's icon, and answering games that are started later.
static async Task FollowFirstPicture(RunningGame game, SdlWindow window, CancellationToken quitting)
{
    await Wait.EndOfFrame;
    using (SKBitmap icon = Wordmark.MakeIcon(side: 128))
        window.Icon = icon;
    await Task.Run(() => game.Answer(window.ComeForward, quitting), quitting);
}

static async Task TellFirstScreen(Stage stage, DateTime begun, DateTime firstPicture, string? path)
{
    TaskCompletionSource<Scenes> seen = new();
    await Wait.Until(static () => SceneViewerManager.Exists, stage.Quitting);
    SceneViewerManager.Instance.OnSceneOpened += scene => seen.TrySetResult(scene);
    Scenes first = await seen.Task;
    // Not counted from the start of the process: the script `play` may have built the game in it first.
    DateTime now = DateTime.UtcNow;
    Logger.InfoLocal(
        LogCategory.Flow, "First picture after {0:0} ms. First screen after {1:0} ms: {2}",
        (firstPicture - begun).TotalMilliseconds, (now - begun).TotalMilliseconds, first);
    if (path is null)
        return;
    // The screen can be used already, but the logo is still fading out over it.
    await Wait.RealTime(TimeSpan.FromSeconds(1), stage.Quitting);
    using SKSurface surface = SKSurface.Create(new SKImageInfo(stage.Window.Size.Width, stage.Window.Size.Height));
    stage.DrawOn(surface.Canvas);
    using SKImage image = surface.Snapshot();
    using SKData png = image.Encode(SKEncodedImageFormat.Png, 100);
    Folders.Replace(path, png.AsSpan());
}
