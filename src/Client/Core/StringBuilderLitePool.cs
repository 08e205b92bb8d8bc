namespace Zarn.Core;

/// <summary>Builders to borrow: <c>using (StringBuilderLitePool.Take(out StringBuilderLite text)) …</c>. Each thread has its own, because pictures are drawn beside the frames.</summary>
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

    /// <summary>Lends a builder until the handle is disposed.</summary>
    public static UsageHandle Take(out StringBuilderLite builder) => Take(0, out builder);

    public static UsageHandle Take(int minimumCapacity, out StringBuilderLite builder) => new(builder = Take(minimumCapacity));

    /// <summary>Takes a builder back and leaves the caller without it.</summary>
    public static void Release(ref StringBuilderLite? builder)
    {
        ArgumentNullException.ThrowIfNull(builder);
        _available.Value!.Push(builder.Clear());
        builder = null;
    }

    /// <summary>Gives the builder back when the block that borrowed it ends.</summary>
    public ref struct UsageHandle(StringBuilderLite builder)
    {
        private StringBuilderLite? _builder = builder;

        public void Dispose() => Release(ref _builder);
    }
}
