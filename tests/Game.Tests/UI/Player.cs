using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Input;

namespace Zarn.Game.Tests.UI;

/// <summary>Uses a stage as a player does: reads, presses, swipes and types. Any logged error fails the test.</summary>
internal sealed class Player : IDisposable
{
    private readonly ClientStage _client = new();

    public Player()
    {
        LocalizationDB.Init(LanguageID.English);
        TimeUtils.ServerTime = () => Time.UtcNow;
    }

    public Stage Stage => _client.Stage;

    /// <summary>A part of the error that the test causes on purpose.</summary>
    public string? Provokes { private get; set; }

    public T Show<T>(T element) where T : Element
    {
        Stage.Root.Children.Add(element);
        Wait(0.02);
        return element;
    }

    public void Wait(double seconds) => _client.Run(seconds);

    /// <summary>Waits for a result of another thread.</summary>
    public void WaitUntil(Func<bool> arrived) => _client.RunUntil(arrived);

    /// <summary>A picture of the screen.</summary>
    public SKBitmap Look()
    {
        SKBitmap picture = new(Stage.Window.Size.Width, Stage.Window.Size.Height);
        using SKCanvas canvas = new(picture);
        Stage.DrawOn(canvas);
        return picture;
    }

    /// <summary>Whether a text is readable.</summary>
    public bool Sees(TextData text) => Find(text) is not null;

    /// <summary>Presses a text, and waits for the end of the animation that follows.</summary>
    public void Press(TextData text) => Press(Find(text) ?? throw new InvalidOperationException($"Nothing says \"{text}\"."));

    public void Press(Element element) => Press(element.CanvasArea.Centre);

    public void Press(Vector2 at, double holding = 0.02, double then = 0.5)
    {
        Point(at, Stage.Input.PointerPressed);
        Wait(holding);
        Point(at, Stage.Input.PointerReleased);
        Wait(then);
    }

    /// <summary>Reports an event of the pointer at a place: <c>Point(at, Stage.Input.PointerPressed)</c>.</summary>
    public void Point(Vector2 at, Action<float, float> report)
    {
        Vector2 pixels = Stage.ToPixels(at);
        report(pixels.X, pixels.Y);
    }

    public void Swipe(Vector2 from, Vector2 to)
    {
        const int steps = 5;
        Point(from, Stage.Input.PointerPressed);
        for (int step = 1; step <= steps; step++)
        {
            Point(Vector2.Lerp(from, to, (float)step / steps), Stage.Input.PointerMoved);
            Wait(0.02);
        }
        Point(to, Stage.Input.PointerReleased);
        Wait(0.5);
    }

    /// <summary>Gives the window another size, in pixels.</summary>
    public void Resize(int width, int height)
    {
        ((Engine.Windows.MemoryWindow)Stage.Window).Resize(width, height);
        Wait(0.02);
    }

    public void Type(string text)
    {
        Stage.Input.TextTyped(text);
        Wait(0.02);
    }

    public void Enter() => Press(Key.Enter);

    public void Escape() => Press(Key.Escape);

    public void Tab() => Press(Key.Tab);

    public void Press(Key key)
    {
        Stage.Input.KeyDown(key, KeyModifiers.None);
        Wait(0.02);
    }

    public void Dispose()
    {
        string[] errors = [.. _client.Log.Entries.Where(entry => entry.Level >= LogLevel.Error).Select(entry => entry.Message).Where(message => Provokes is null || !message.Contains(Provokes))];
        _client.Dispose();
        Assert.Empty(errors);
    }

    private Label? Find(TextData text)
    {
        string words = text.ToString();
        return Stage.Root.FindAll<Label>().LastOrDefault(label => label.Text == words);
    }
}
