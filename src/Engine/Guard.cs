namespace Zarn.Engine;

/// <summary>Runs callbacks so that one that throws doesn't stop the others.</summary>
public static class Guard
{
    /// <summary>Runs an action. An exception is logged and ends only this action.</summary>
    public static void Call(Action action)
    {
        try { action(); }
        catch (Exception error) { EngineLog.Exception(error); }
    }

    /// <summary>The same for a static function with an argument, which needs no closure.</summary>
    public static void Call<T>(T target, Action<T> action)
    {
        try { action(target); }
        catch (Exception error) { EngineLog.Exception(error); }
    }

    /// <summary>Raises an event: calls all listeners in the order in which they were added, even when one throws or removes others.</summary>
    public static void Raise(Action? listeners)
    {
        if (listeners is null)
            return;
        foreach (Action listener in Delegate.EnumerateInvocationList(listeners))
            Call(listener);
    }

    /// <summary>The same for an event with an argument.</summary>
    public static void Raise<T>(Action<T>? listeners, T argument)
    {
        if (listeners is null)
            return;
        foreach (Action<T> listener in Delegate.EnumerateInvocationList(listeners))
        {
            try { listener(argument); }
            catch (Exception error) { EngineLog.Exception(error); }
        }
    }

    /// <summary>The same for an event with two arguments.</summary>
    public static void Raise<T1, T2>(Action<T1, T2>? listeners, T1 first, T2 second)
    {
        if (listeners is null)
            return;
        foreach (Action<T1, T2> listener in Delegate.EnumerateInvocationList(listeners))
        {
            try { listener(first, second); }
            catch (Exception error) { EngineLog.Exception(error); }
        }
    }
}
