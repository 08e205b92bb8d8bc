namespace Zarn.DevTools.Toolbox;

/// <summary>An asset being loaded for one owner. Its task never fails, and disposing the handle lets the asset go once, also when it comes later.</summary>
public sealed class SafeAssetHandle<T> : IDisposable where T : class
{
    private readonly string _key;

    /// <summary>Begins to load at once. <paramref name="load"/> answers null when there is no such asset.</summary>
    public SafeAssetHandle(string key, Func<string, Task<T?>> load)
    {
        _key = key;
        Task = Load(load);
    }

    /// <summary>The asset, or null when it can't be had.</summary>
    public Task<T?> Task { get; }

    public bool Disposed { get; private set; }

    /// <summary>The asset as long as the handle holds it.</summary>
    public T? Result => !Disposed && Task.IsCompleted ? Task.Result : null;

    public void Dispose()
    {
        if (Disposed)
            return;
        Disposed = true;
        if (Task.IsCompleted)
            (Task.Result as IDisposable)?.Dispose();
    }

    private async Task<T?> Load(Func<string, Task<T?>> load)
    {
        try
        {
            T? asset = await load(_key);
            if (Disposed)
            {
                (asset as IDisposable)?.Dispose();
                return null;
            }
            if (asset is null)
                Logger.ErrorLocal(LogCategory.Core, "Asset load return failed for key '{0}' of type {1}", _key, typeof(T).Name);
            return asset;
        }
        catch (Exception error)
        {
            if (!Disposed)
                Logger.ErrorLocal(LogCategory.Core, "Asset load exception for key '{0}' of type {1} - {2}", _key, typeof(T).Name, error.Message);
            return null;
        }
    }
}
