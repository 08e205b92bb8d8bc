namespace Zarn.DevTools.Toolbox;

/// <summary>
/// Loads an asset for one owner. The task never fails. Disposing the handle releases the asset once, even when it is still loading.
/// </summary>
public sealed class SafeAssetHandle<T> : IDisposable where T : class
{
    private readonly LoadProgress _progress = new();

    /// <summary>Starts to load at once. <paramref name="load"/> returns null when the asset doesn't exist.</summary>
    public SafeAssetHandle(string key, Func<string, Task<T?>> load) : this(key, (key, _) => load(key))
    {
    }

    /// <summary>The same for an asset whose loading reports its progress, from 0 to 1.</summary>
    public SafeAssetHandle(string key, Func<string, IProgress<float>, Task<T?>> load)
    {
        Key = key;
        Task = Load(load);
    }

    /// <summary>The asset's key.</summary>
    public string Key { get; }

    /// <summary>The asset; null when it can't be loaded.</summary>
    public Task<T?> Task { get; }

    public bool Disposed { get; private set; }

    /// <summary>The asset, until the handle is disposed.</summary>
    public T? Result => !Disposed && Task.IsCompleted ? Task.Result : null;

    public bool IsDone => !Disposed && Task.IsCompleted;

    public LoadStatus Status => !IsDone ? LoadStatus.None : Result is null ? LoadStatus.Failed : LoadStatus.Succeeded;

    /// <summary>The progress, from 0 to 1; 0 after the handle was disposed.</summary>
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

/// <summary>The state of loading.</summary>
public enum LoadStatus
{
    /// <summary>Still loading, or the handle was disposed.</summary>
    None = 0,
    Succeeded = 1,
    Failed = 2,
}
