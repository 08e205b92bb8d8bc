using Zarn.Engine.Pictures;

namespace Zarn.LiveOps;

/// <summary>Whether a picture of the back office is loading, loaded or missing.</summary>
public enum LiveImageStatus
{
    Initial = 0,
    Pending = 1,
    Failed = 2,
    Loaded = 3,
}

/// <summary>A picture of the back office. The element that shows it disposes it.</summary>
public sealed class LiveImage : IDisposable
{
    public Sprite? Texture { get; private set; }

    public LiveImageStatus Status { get; private set; }

    public static LiveImage Success(Sprite texture) => new() { Texture = texture, Status = LiveImageStatus.Loaded };

    public static LiveImage Failed() => new() { Status = LiveImageStatus.Failed };

    public void SetPending() => Status = LiveImageStatus.Pending;

    public void SetFailed() => Status = LiveImageStatus.Failed;

    public void Dispose()
    {
        Texture?.Dispose();
        Texture = null;
    }
}
