using SkiaSharp;
using Zarn.Core;
using Zarn.Desktop;
using Zarn.Engine;
using Zarn.Engine.Devices;
using Zarn.Engine.Sound;
using Zarn.Engine.Text;
using Zarn.Engine.Windows;
using Zarn.League;
using Zarn.Localisation;
using Zarn.UI.Colors;
using Zarn.UI.Login;

if (args is ["--help"])
{
    Console.WriteLine(Options.Help);
    return 0;
}

try
{
    Options options = Options.Read(args);
    if (options.Data is { } data) Folders.Data = data;
    Task<LeagueServer>? box = options.League is null
        ? Task.Run(() => LeagueServer.Start(options.Box with { Data = Path.Combine(Folders.Data, "league"), Log = Console.WriteLine }))
        : null;
    Background.Observe(Task.Run(TextLayout.Prepare));
    using SdlWindow window = new("Zarn");
    using Stage stage = new(window) { Background = Palette.BackGround };
    using SoundBoard sounds = new(SoundBook.Read(Path.Combine(Folders.Content, "sounds.json")), SdlAudioOutput.TryOpen);
    stage.Sounds = sounds;
    Logger.Create();
    LocalizationDB.Init(LanguageID.English);
    ColorPalettes.Restore();
    LoginScreen login = new();
    void NotYet() => login.ShowStatus(TextData.Literal("Not connected yet."));
    login.ConnectPressed += NotYet;
    login.GuestPressed += NotYet;
    login.FaqPressed += NotYet;
    stage.Root.Children.Add(login);
    if (options.Picture is { } picture) login.After(TimeSpan.FromSeconds(0.5), () => SavePicture(stage, picture));
    window.Run(stage);
    Preferences.Flush();
    if (box is not null) await (await box).DisposeAsync();
    return 0;
}
catch (Exception error) when (error is FormatException or InvalidOperationException or IOException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}

static void SavePicture(Stage stage, string path)
{
    using SKSurface surface = SKSurface.Create(new SKImageInfo(stage.Window.Size.Width, stage.Window.Size.Height));
    stage.DrawOn(surface.Canvas);
    using SKImage image = surface.Snapshot();
    using SKData png = image.Encode(SKEncodedImageFormat.Png, 100);
    Folders.Replace(path, png.AsSpan());
}
