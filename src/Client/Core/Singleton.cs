namespace Zarn.Core;

/// <summary>A service with a single instance, created at start-up and kept until the program ends.</summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    private static T? _instance;

    static Singleton() => Statics.OnReset(() => _instance = null);

    /// <summary>The instance. Throws if it is used before <see cref="Create"/>, which is a mistake in the order of start-up.</summary>
    public static T Instance =>
        _instance ?? throw new InvalidOperationException($"{typeof(T).Name} is used before it was created.");

    /// <summary>Whether the instance has been created. For code that may run earlier.</summary>
    public static bool Exists => _instance is not null;

    /// <summary>Creates the instance, unless there is one.</summary>
    public static void Create()
    {
        if (_instance is null)
            _instance = new T();
        else
            Logger.WarningLocal(LogCategory.Core, "Tried to create a Singleton a second time.");
    }
}
