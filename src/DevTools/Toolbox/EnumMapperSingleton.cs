namespace Zarn.DevTools.Toolbox;

/// <summary>A <see cref="CheckedEnumMapper{TKey, TValue}"/> of which there is one, which comes as an asset.</summary>
public abstract class EnumMapperSingleton<TSelf, TKey, TValue>(string name, EnumMap<TKey, TValue> map) : CheckedEnumMapper<TKey, TValue>(name, map)
    where TSelf : EnumMapperSingleton<TSelf, TKey, TValue>
    where TKey : struct, Enum
{
    private static SafeAssetHandle<TSelf>? _loading;

    static EnumMapperSingleton() => Statics.OnReset(static () => _loading = null);

    public static bool InstanceLoaded => _loading?.Result is not null;

    /// <summary>How much of the asset has come, from 0 to 1.</summary>
    public static float PercentComplete => _loading?.PercentComplete ?? 0;

    /// <summary>The value of a member; nothing, with an error, as long as the asset isn't there.</summary>
    public static TValue? GetValue(TKey member)
    {
        if (_loading?.Result is { } instance)
            return instance[member];
        Logger.ErrorLocal(LogCategory.Core, "{0} instance is not loaded.", typeof(TSelf).Name);
        return default;
    }

    /// <summary>Begins to load the asset. Whoever comes later is given the same handle, also when there was no such asset.</summary>
    protected static SafeAssetHandle<TSelf> LoadInstance(string key, Func<string, IProgress<float>, Task<TSelf?>> load) => _loading ??= new SafeAssetHandle<TSelf>(key, load);
}
