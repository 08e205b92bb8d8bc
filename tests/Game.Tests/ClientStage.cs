using Zarn.Engine.Devices;
using Zarn.Engine.Windows;

namespace Zarn.Game.Tests;

/// <summary>A client that was never started before, with a folder of its own, without a window, and with a clock that the test moves.</summary>
/// <remarks>
/// A test that stops an asynchronous operation lets one more frame pass before it ends: the test runner waits for the rest of the operation,
/// which needs a frame to run.
/// </remarks>
internal sealed class ClientStage : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("zarn-test-").FullName;
    private readonly MemoryWindow _window = new(540, 960);
    private readonly OtherThreads _others = new();

    public ClientStage()
    {
        Statics.Reset();
        Folders.Data = _folder;
        Preferences.Reset();
        Stage = new Stage(_window, new ManualTime());
        Logger.Create();
        Logger.Instance.Add(Log);
    }

    public Stage Stage { get; }

    public RecordingLogger Log { get; } = new();

    /// <summary>Lets time pass, frame by frame. The clock stands still while other threads work.</summary>
    public void Run(double seconds, double frame = 0.02)
    {
        for (double left = seconds; left > 0; left -= frame)
        {
            while (_others.Work)
                Wait();
            Stage.Step(TimeSpan.FromSeconds(frame));
        }
    }

    /// <summary>Runs frames until the result of another thread has arrived. That takes real time, so the game's clock stands still.</summary>
    public void RunUntil(Func<bool> arrived)
    {
        long start = Environment.TickCount64;
        while (!arrived())
        {
            Assert.True(Environment.TickCount64 - start < 60_000, "It never came.");
            Wait();
        }
    }

    public void Dispose()
    {
        Stage.Dispose();
        _window.Dispose();
        Preferences.Reset();
        Statics.Reset();
        TestFolder.Delete(_folder);
    }

    private void Wait()
    {
        Stage.Step(TimeSpan.Zero);
        Thread.Sleep(1);
    }
}
