namespace Zarn.Core;

/// <summary>A service of which there is exactly one, created at start-up and kept until the program ends.</summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    private static T? _instance;

    static Singleton() => Statics.OnReset(() => _instance = null);

    /// <summary>The service. Asking before <see cref="Create"/> is a mistake in the order of start-up.</summary>
    public static T Instance =>
        _instance ?? throw new InvalidOperationException($"{typeof(T).Name} is used before it was created.");

    /// <summary>Whether the service has been created, for code that may run before start-up has come that far.</summary>
    public static bool Exists => _instance is not null;

    /// <summary>Creates the service. A second call changes nothing.</summary>
    public static void Create()
    {
        if (_instance is null)
            _instance = new T();
        else
            Logger.WarningLocal(LogCategory.Core, "Tried to create a Singleton a second time.");
    }
}
