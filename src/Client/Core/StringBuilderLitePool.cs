namespace Zarn.Core;

/// <summary>
/// Lends builders: <c>using (StringBuilderLitePool.Take(out StringBuilderLite text)) …</c>. Each thread has its own, because pictures
/// are also drawn on other threads.
/// </summary>
public static class StringBuilderLitePool
{
    private static readonly ThreadLocal<Stack<StringBuilderLite>> _available = new(static () => []);

    public static StringBuilderLite Take(int minimumCapacity = 0)
    {
        if (!_available.Value!.TryPop(out StringBuilderLite? builder))
            return new StringBuilderLite(minimumCapacity);
        builder.EnsureMinimumCapacity(minimumCapacity);
        return builder;
    }

    /// <summary>Lends a builder until the returned handle is disposed.</summary>
    public static UsageHandle Take(out StringBuilderLite builder) => Take(0, out builder);

    public static UsageHandle Take(int minimumCapacity, out StringBuilderLite builder) => new(builder = Take(minimumCapacity));

    /// <summary>Returns a builder to the pool and clears the caller's variable.</summary>
    public static void Release(ref StringBuilderLite? stringBuilder)
    {
        ArgumentNullException.ThrowIfNull(stringBuilder);
        _available.Value!.Push(stringBuilder.Clear());
        stringBuilder = null;
    }

    /// <summary>Returns the builder at the end of the block that has borrowed it.</summary>
    public ref struct UsageHandle(StringBuilderLite builder)
    {
        private StringBuilderLite? _builder = builder;

        public void Dispose() => Release(ref _builder);
    }
}
