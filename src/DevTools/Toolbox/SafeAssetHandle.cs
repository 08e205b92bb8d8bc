namespace Zarn.DevTools.Toolbox;

/// <summary>An asset being loaded for one owner. Its task never fails, and disposing the handle lets the asset go once, also when it comes later.</summary>
public sealed class SafeAssetHandle<T> : IDisposable where T : class
{
    private readonly LoadProgress _progress = new();

    /// <summary>Begins to load at once. <paramref name="load"/> answers null when there is no such asset.</summary>
    public SafeAssetHandle(string key, Func<string, Task<T?>> load) : this(key, (key, _) => load(key))
    {
    }

    /// <summary>The same for what takes a while, and says how much of it has come, from 0 to 1.</summary>
    public SafeAssetHandle(string key, Func<string, IProgress<float>, Task<T?>> load)
    {
        Key = key;
        Task = Load(load);
    }

    /// <summary>What is loaded.</summary>
    public string Key { get; }

    /// <summary>The asset, or null when it can't be had.</summary>
    public Task<T?> Task { get; }

    public bool Disposed { get; private set; }

    /// <summary>The asset as long as the handle holds it.</summary>
    public T? Result => !Disposed && Task.IsCompleted ? Task.Result : null;

    public bool IsDone => !Disposed && Task.IsCompleted;

    public LoadStatus Status => !IsDone ? LoadStatus.None : Result is null ? LoadStatus.Failed : LoadStatus.Succeeded;

    /// <summary>How much has come, from 0 to 1; 0 after the handle has let go.</summary>
    public float PercentComplete => Disposed ? 0 : Result is null ? _progress.Value : 1;

    public void Dispose()
    {
        if (Disposed)
            return;
        Disposed = true;
        if (Task.IsCompleted)
            (Task.Result as IDisposable)?.Dispose();
    }

    private async Task<T?> Load(Func<string, IProgress<float>, Task<T?>> load)
    {
        try
        {
            T? asset = await load(Key, _progress);
            if (Disposed)
            {
                (asset as IDisposable)?.Dispose();
                return null;
            }
            if (asset is null)
                Logger.ErrorLocal(LogCategory.Core, "Asset load return failed for key '{0}' of type {1}", Key, typeof(T).Name);
            return asset;
        }
        catch (Exception error)
        {
            if (!Disposed)
                Logger.ErrorLocal(LogCategory.Core, "Asset load exception for key '{0}' of type {1} - {2}", Key, typeof(T).Name, error.Message);
            return null;
        }
    }

    private sealed class LoadProgress : IProgress<float>
    {
        public float Value { get; private set; }

        public void Report(float value) => Value = value;
    }
}

/// <summary>How a load has ended.</summary>
public enum LoadStatus
{
    /// <summary>It goes on, or nobody holds it any more.</summary>
    None = 0,
    Succeeded = 1,
    Failed = 2,
}
