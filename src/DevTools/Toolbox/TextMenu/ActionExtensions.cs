namespace Zarn.DevTools.Toolbox.TextMenu;

/// <summary>Calls actions that may be null.</summary>
public static class ActionExtensions
{
    /// <summary>Calls the action, unless it is null.</summary>
    public static void SafeInvoke(this Action? action) => action?.Invoke();

    /// <inheritdoc cref="SafeInvoke(Action?)"/>
    public static void SafeInvoke<T>(this Action<T>? action, T value) => action?.Invoke(value);

    /// <inheritdoc cref="SafeInvoke(Action?)"/>
    public static void SafeInvoke<T1, T2>(this Action<T1, T2>? action, T1 first, T2 second) => action?.Invoke(first, second);

    /// <inheritdoc cref="SafeInvoke(Action?)"/>
    public static void SafeInvoke<T1, T2, T3>(this Action<T1, T2, T3>? action, T1 first, T2 second, T3 third) => action?.Invoke(first, second, third);

    /// <inheritdoc cref="SafeInvoke(Action?)"/>
    public static void SafeInvoke<T1, T2, T3, T4>(this Action<T1, T2, T3, T4>? action, T1 first, T2 second, T3 third, T4 fourth) => action?.Invoke(first, second, third, fourth);
}
