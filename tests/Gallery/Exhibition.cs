/*
 * Runs the gallery as a check that can fail a build. Open finds all pictures and strips in the
 * assembly, filters and sorts them, and deals them out among several processes. Inspect then
 * builds each picture once per language, and Film plays each strip. Both start from Begin, which
 * resets the static state they share, so they must run one after the other. Faults are gathered as
 * text from the inspectors, the error log and exceptions, and printed under the name of the
 * picture.
 */
using System.Net;
using System.Text;
using SkiaSharp;
using Zarn.Engine.Devices;
using Zarn.Engine.Windows;

namespace Zarn.Gallery;

/// <summary>Draws every picture, looks at each in every language, and writes one page with all of them.</summary>
internal static class Exhibition
{
    private const float FrameTime = 0.02f;
    /// <summary>
    /// At 0.02 s a frame this is 1.2 s, in which opening motions can end before a picture is
    /// judged.
    /// </summary>
    private const int FramesToSettle = 60;

    /// <summary>Pixels per unit in a window of 1366 x 768, where letters take more room than elsewhere.</summary>
    private const float SmallWindow = 0.4f;

    private const LanguageID SwitchedTo = LanguageID.German;
    /// <summary>
    /// The server's time stands still, so that pictures with a clock or a countdown look the same
    /// on each run.
    /// </summary>
    private static readonly DateTime _now = new(2025, 10, 16, 22, 0, 24, DateTimeKind.Utc);
    /// <summary>
    /// English must come before SwitchedTo. Its turn fills the set of switched texts, and with an
    /// empty set each German text would be reported as missing.
    /// </summary>
    private static readonly LanguageID[] _languages = [.. Languages.Offered, LongWords.Language];

    /// <summary>Returns 0 when there is nothing to complain about.</summary>
    /// <param name="folder">Where the pictures go.</param>
    /// <param name="filter">What their names hold.</param>
    /// <param name="part">Which part of them is drawn here, from 0.</param>
    /// <param name="parts">How many programs share them.</param>
    public static int Open(string folder, string filter = "", int part = 0, int parts = 1)
    {
        Directory.CreateDirectory(folder);
        // Saved settings go to a folder of this run's own, which is deleted at the end, so the
        // gallery neither reads nor changes a player's.
        Folders.Data = Directory.CreateTempSubdirectory("zarn-gallery-").FullName;
        TimeUtils.ServerTime = static () => _now;
        IPictures[] all = [.. All()];
        Picture[] pictures = [.. all.SelectMany(one => one.All).Where(p => p.Name.Contains(filter, StringComparison.Ordinal)).OrderBy(p => p.Name, StringComparer.Ordinal)];
        Strip[] strips = [.. all.SelectMany(one => one.Strips).Where(strip => strip.Name.Contains(filter, StringComparison.Ordinal)).OrderBy(strip => strip.Name, StringComparer.Ordinal)];
        // Taken before the pictures are divided, so the page lists those of all processes, and one
        // of them can write it alone. The sorting above must be the same in each process, as the
        // division goes by index.
        string[] names = [.. pictures.SelectMany(FilesOf), .. strips.Select(static strip => strip.Name)];
        if (part == 0)
            WritePage(folder, names);
        pictures = [.. pictures.Where(IsOurs)];
        strips = [.. strips.Where(IsOurs)];
        int spoiled = 0;
        foreach (Picture picture in pictures)
        {
            List<string> faults = [];
            // Lives as long as one picture: the English turn fills it, and the turn of SwitchedTo
            // compares with it.
            HashSet<string> switched = [];
            foreach (LanguageID language in _languages)
                Inspect(picture, language, folder, faults, switched);
            if (faults.Count > 0)
                spoiled++;
            foreach (string fault in faults.Distinct())
                Console.WriteLine($"{picture.Name}: {fault}");
        }
        foreach (Strip strip in strips)
            if (!Film(strip, folder))
                spoiled++;
        // What was changed last is written a little later, which would bring the folder back.
        Preferences.Reset();
        Directory.Delete(Folders.Data, recursive: true);
        Console.WriteLine($"Gallery - Passed: {pictures.Length + strips.Length - spoiled}, Failed: {spoiled}");
        // A filter that matches nothing counts as a failure, so a misspelt one does not pass. A
        // part that got no pictures of its own does pass, since the names are those of all parts.
        return spoiled == 0 && names.Length > 0 ? 0 : 1;

        // Neighbours take about as long as each other, so they are dealt out in turn.
        bool IsOurs<T>(T _, int index) => index % parts == part;
    }

    private static string[] FilesOf(Picture picture) => picture.AlsoLight ? [picture.Name, LightOf(picture)] : [picture.Name];

    private static string LightOf(Picture picture) => $"{picture.Name}-light";

    /// <summary>
    /// A class joins the gallery just by implementing IPictures. It needs a public constructor
    /// without parameters and must not be abstract, since only interfaces are left out.
    /// </summary>
    private static IEnumerable<IPictures> All() => typeof(Picture).Assembly.GetTypes()
        .Where(type => type.IsAssignableTo(typeof(IPictures)) && !type.IsInterface)
        .Select(type => (IPictures)Activator.CreateInstance(type)!);

    /// <summary>Shows a motion, and says whether it is without a jump.</summary>
    private static bool Film(Strip strip, string folder)
    {
        List<string> faults = [];
        Begin(strip.Language);
        void Note(EngineLogLevel level, string message, string? stack)
        {
            if (level == EngineLogLevel.Error)
                faults.Add(stack ?? message);
        }
        // The event is static, so the handler comes off in the finally block. Otherwise errors of
        // later pictures would also be added here.
        EngineLog.Logged += Note;
        try
        {
            using FilmCamera camera = new(strip);
            faults.AddRange(camera.Film());
            using SKImage image = camera.Develop();
            Save(image, strip.Name, folder);
        }
        catch (Exception error)
        {
            // An exception becomes a fault of this strip, so the others still get their turn.
            faults.Add(error.ToString());
        }
        finally { EngineLog.Logged -= Note; }
        foreach (string fault in faults)
            Console.WriteLine($"{strip.Name}: {fault}");
        return faults.Count == 0;
    }

    /// <summary>
    /// Gives each picture and strip a fresh start. The time is set after the statics are reset, and
    /// the texts are loaded last.
    /// </summary>
    private static void Begin(LanguageID language)
    {
        Statics.Reset();
        Preferences.DeleteAllBut();
        Logger.Create();
        TimeUtils.ServerTime = static () => _now;
        LocalizationDB.Init(language);
    }

    private static void Save(SKImage image, string name, string folder)
    {
        using SKData png = image.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(Path.Combine(folder, $"{name}.png"), png.ToArray());
    }

    /// <summary>Other languages are only laid out, in a small window; what is drawn is English, in the light look too where that is wanted.</summary>
    /// <param name="switched">What the English picture says once the player switches to <see cref="SwitchedTo"/>.</param>
    private static void Inspect(Picture picture, LanguageID language, string folder, List<string> faults, HashSet<string> switched)
    {
        // The long words are no real language: English is loaded first, and Speak then puts them
        // in its place.
        Begin(language == LongWords.Language ? LanguageID.English : language);
        if (language == LongWords.Language)
            LongWords.Speak();
        void Note(EngineLogLevel level, string message, string? stack)
        {
            if (level == EngineLogLevel.Error)
                faults.Add(stack ?? message);
        }
        EngineLog.Logged += Note;
        try
        {
            // Only the number of pixels changes. The stage keeps the size of the picture, so the
            // same layout meets a coarser grid: 1000 units become 400 pixels.
            float pixels = language is LanguageID.English or LongWords.Language ? 1 : SmallWindow;
            using MemoryWindow window = new((int)(picture.Size.X * pixels), (int)(picture.Size.Y * pixels));
            using Stage stage = new(window, new ManualTime(), picture.Size) { Background = Palette.BackGround, Hand = Palette.Hand };
            window.IsMinimised = language != LanguageID.English;
            Element element = picture.Build();
            stage.Root.Children.Add(element);
            stage.Step(TimeSpan.FromSeconds(FrameTime));
            // Runs after a first frame, so it finds the element laid out. The frames after it let
            // its effects settle too.
            picture.Then?.Invoke(stage, element);
            for (int i = 0; i < FramesToSettle; i++)
                stage.Step(TimeSpan.FromSeconds(FrameTime));
            faults.AddRange(TextInspector.LookForCollisions(stage).Select(fault => $"{fault} in {(language == LongWords.Language ? nameof(LongWords) : language)}"));
            // This turn started in German, the set holds what the English picture said after
            // switching. A text found only here did not follow the switch.
            if (language == SwitchedTo)
                faults.AddRange(TextInspector.Read(stage).Except(switched).Select(text => $"“{text}” is missing after a switch to {language}"));
            if (language != LanguageID.English)
                return;
            // The order matters from here on: pictures are taken before the language changes,
            // since they have to be English, and the controls are tried last.
            Take(stage, picture.Name, folder, faults);
            if (picture.AlsoLight)
            {
                ColorPalettes.ToggleColorPalette();
                stage.Step(TimeSpan.FromSeconds(FrameTime));
                Take(stage, LightOf(picture), folder, faults);
            }
            LocalizationDB.SetTextLanguage(SwitchedTo);
            stage.Step(TimeSpan.FromSeconds(FrameTime));
            switched.UnionWith(TextInspector.Read(stage));
            faults.AddRange(HandInspector.LookForDeafControls(stage));
            if (element is Page page)
                Open(stage, page);
            faults.AddRange(HandInspector.LookForDeadEnds(stage));
        }
        catch (Exception error)
        {
            faults.Add(error.ToString());
        }
        finally { EngineLog.Logged -= Note; }
    }

    /// <summary>Puts a page where players have it, so that it can be left.</summary>
    private static void Open(Stage stage, Page page)
    {
        // An empty element lies beneath the page, so there is something to go back to.
        stage.Root.Children.Insert(0, new Element { Place = Place.Fill() });
        Pages.Open(page);
        stage.Step(TimeSpan.FromSeconds(1));
    }

    private static void Take(Stage stage, string name, string folder, List<string> faults)
    {
        using SKImage image = TextInspector.Draw(stage);
        Save(image, name, folder);
        // Looks at the palette now in use, so it runs once for each look, and the name tells which
        // of them is too pale.
        faults.AddRange(TextInspector.LookForPaleTexts(stage).Select(fault => $"{fault} in {name}"));
    }

    /// <summary>
    /// Links the pictures by name only, so it can be written before they exist or while other
    /// processes still draw them. Sorting puts a light picture near its dark one, and strips among
    /// them.
    /// </summary>
    private static void WritePage(string folder, string[] names)
    {
        StringBuilder page = new("""
            <!doctype html><meta charset="utf-8"><title>Zarn, every screen</title>
            <style>body{background:#0a0f1c;color:#cad3e5;font:14px Inter,sans-serif;display:flex;flex-wrap:wrap;gap:24px}
            figure{margin:0}img{height:480px;display:block}</style>

            """);
        foreach (string name in names.Order(StringComparer.Ordinal))
        {
            string text = WebUtility.HtmlEncode(name);
            page.AppendLine($"<figure><a href=\"{text}.png\"><img loading=\"lazy\" src=\"{text}.png\"></a><figcaption>{text}</figcaption></figure>");
        }
        File.WriteAllText(Path.Combine(folder, "index.html"), page.ToString());
    }
}
