namespace Zarn.DevTools.Toolbox;

/// <summary>A <see cref="CheckedEnumMapper{TKey, TValue}"/> with a single instance, which is loaded as an asset.</summary>
public abstract class EnumMapperSingleton<TSelf, TKey, TValue>(string name, EnumMap<TKey, TValue> map) : CheckedEnumMapper<TKey, TValue>(name, map)
    where TSelf : EnumMapperSingleton<TSelf, TKey, TValue>
    where TKey : struct, Enum
{
    private static SafeAssetHandle<TSelf>? _loading;

    static EnumMapperSingleton() => Statics.OnReset(static () => _loading = null);

    public static bool InstanceLoaded => _loading?.Result is not null;

    /// <summary>The progress of loading, from 0 to 1.</summary>
    public static float PercentComplete => _loading?.PercentComplete ?? 0;

    /// <summary>The value of a member. Returns the default and logs an error when the asset isn't loaded.</summary>
    public static TValue? GetValue(TKey member)
    {
        if (_loading?.Result is { } instance)
            return instance[member];
        Logger.ErrorLocal(LogCategory.Core, "{0} instance is not loaded.", typeof(TSelf).Name);
        return default;
    }

    /// <summary>Starts to load the asset. Further calls return the same handle, even when loading has failed.</summary>
    protected static SafeAssetHandle<TSelf> LoadInstance(string key, Func<string, IProgress<float>, Task<TSelf?>> load) => _loading ??= new SafeAssetHandle<TSelf>(key, load);
}
