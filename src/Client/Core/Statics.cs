namespace Zarn.Core;

/// <summary>Resets the client's static fields, so that one process can run several games after each other.</summary>
/// <remarks>A type with a static field that changes must register here how to reset it, in its static constructor.</remarks>
public static class Statics
{
    private static readonly Lock _lock = new();
    private static readonly List<Action> _clearings = [];

    /// <summary>Registers an action for every reset.</summary>
    public static void OnReset(Action clear)
    {
        lock (_lock)
            _clearings.Add(clear);
    }

    /// <summary>Resets all static state, the newest first.</summary>
    public static void Reset()
    {
        Action[] clearings;
        lock (_lock)
            clearings = [.. _clearings];
        for (int i = clearings.Length - 1; i >= 0; i--)
            clearings[i]();
    }
}
