namespace Zarn.Engine;

/// <summary>Keeps one failing listener, callback or action from taking the others with it.</summary>
public static class Guard
{
    /// <summary>Runs one action; its exception is logged and ends only it.</summary>
    public static void Call(Action action)
    {
        try { action(); }
        catch (Exception error) { EngineLog.Exception(error); }
    }

    /// <summary>The same without a closure.</summary>
    public static void Call<T>(T target, Action<T> action)
    {
        try { action(target); }
        catch (Exception error) { EngineLog.Exception(error); }
    }

    /// <summary>Tells every listener, in the order they were added. One that fails, leaves or removes others stops none of them.</summary>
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

    /// <summary>The same for an event with two.</summary>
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
