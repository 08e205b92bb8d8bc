namespace Zarn.Core;

/// <summary>Clears everything the client keeps in static fields, so that one process can play several games in a row.</summary>
/// <remarks>Whoever adds a static field that changes also tells here how to clear it, from the static constructor of its type.</remarks>
public static class Statics
{
    private static readonly Lock _lock = new();
    private static readonly List<Action> _clearings = [];

    /// <summary>Runs <paramref name="clear"/> at every reset from now on.</summary>
    public static void OnReset(Action clear)
    {
        lock (_lock)
            _clearings.Add(clear);
    }

    /// <summary>Puts all static state back to how it was when the process began; what came last goes first.</summary>
    public static void Reset()
    {
        Action[] clearings;
        lock (_lock)
            clearings = [.. _clearings];
        for (int i = clearings.Length - 1; i >= 0; i--)
            clearings[i]();
    }
}
