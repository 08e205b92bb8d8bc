namespace Zarn.DevTools.Toolbox;

/// <summary>The members of each enumeration, as lists that are created only once.</summary>
public static class EnumCaches
{
    /// <summary>All members, ordered by value.</summary>
    public static ReadOnlyList<T> GetValues<T>() where T : struct, Enum => new(Members<T>.Values);

    /// <summary>The members' names, in the same order.</summary>
    public static ReadOnlyList<string> GetNames<T>() where T : struct, Enum => new(Members<T>.Names);

    private static class Members<T> where T : struct, Enum
    {
        public static readonly List<T> Values = [.. Enum.GetValues<T>()];
        public static readonly List<string> Names = [.. Enum.GetNames<T>()];
    }
}
