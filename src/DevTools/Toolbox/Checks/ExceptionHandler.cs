using System.Diagnostics;
using System.Numerics;
using Zarn.DevTools.Host;
using Zarn.Engine.Devices;

namespace Zarn.DevTools.Toolbox.Checks;

/// <summary>Pauses the game at the first uncaught exception and shows it. Must be added to the stage and to the GUI.</summary>
internal sealed class ExceptionHandler : Behaviour, IImGuiDrawer
{
    private const string Kind = "Exception";

    private static readonly Vector2 _place = new(100, 100), _size = new(800, 600);

    private volatile Entry? _first;

    public bool IsVisible => _first is not null;

    /// <summary>A separate program that sends reports.</summary>
    internal static string ExceptionReporterPath { get; } = Path.GetFullPath(Path.Combine(Folders.Content, "..", "external", "ExceptionReporter.exe"));

    public void Draw()
    {
        if (_first is not { } first)
            return;
        Time.Scale = 0;
        using Scope window = Gui.Modal("Exception !!!", _place, _size);
        if (!window.IsOpen)
            return;
        Gui.Wrapped($"{Kind}: {first.Condition}");
        Gui.Wrapped(first.StackTrace);
        if (Gui.Button("Copy to clipboard"))
            Gui.Copy($"{Kind}: {first.Condition}\n{first.StackTrace}");
        if (Gui.Button("Exit application"))
            Stage.Current.Quit();
    }

    /// <summary>Passes the exception to the program that sends reports, without waiting for it.</summary>
    public void SendMessageToSupport()
    {
        if (!File.Exists(ExceptionReporterPath))
        {
            EngineLog.Error($"Could not find the ExceptionReporter.exe in path: {ExceptionReporterPath}");
            return;
        }
        ProcessStartInfo reporter = new(ExceptionReporterPath, [$"{Kind}: {_first?.Condition}", $"{_first?.StackTrace}", Path.Combine(Folders.Data, "output_log.txt")]) { CreateNoWindow = true };
        using Process? started = Process.Start(reporter);
    }

    /// <summary>Called for each message of the engine's log, on any thread. One with a stack is an exception.</summary>
    internal void OnLogMessageReceived(EngineLogLevel level, string condition, string? stackTrace)
    {
        if (stackTrace is not null)
            Interlocked.CompareExchange(ref _first, new Entry(condition, stackTrace), null);
    }

    protected override void OnEnabled() => EngineLog.Logged += OnLogMessageReceived;

    protected override void OnDisabled() => EngineLog.Logged -= OnLogMessageReceived;

    private sealed record Entry(string Condition, string StackTrace);
}
