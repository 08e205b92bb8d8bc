using System.Globalization;

namespace Zarn.Core;

/// <summary>An output on this machine: one line for each message that its category lets through.</summary>
public abstract class LocalLogger(Logger logger, LogCapacity capacity) : LoggerInterface(capacity)
{
    public sealed override bool Takes(LogLevel level, LogCapacity reach, LogCategory category) =>
        base.Takes(level, reach, category) && level >= logger.Settings.GetMinLevel(category);

    public sealed override void Write(LogCategory category, LogLevel level, string message) =>
        WriteLine(level, string.Create(CultureInfo.InvariantCulture, $"[{DateTime.UtcNow:O}][{category}][{level}] {message}"));

    protected abstract void WriteLine(LogLevel level, string line);
}
