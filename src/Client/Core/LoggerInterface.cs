using System.Globalization;

namespace Zarn.Core;

/// <summary>An output of the <see cref="Logger"/>. Called on the thread that logs.</summary>
public abstract class LoggerInterface(LogCapacity capacity)
{
    /// <summary>Whether this output wants the message. Asked before the message's text is made, to save time.</summary>
    public virtual bool Takes(LogLevel level, LogCapacity reach, LogCategory category) => (capacity & ~reach) == 0;

    public abstract void Write(LogCategory category, LogLevel level, string message);
}

/// <summary>An output on this machine. It writes one line for each message whose level is enabled for its category.</summary>
public abstract class LocalLogger(Logger logger, LogCapacity capacity) : LoggerInterface(capacity)
{
    public sealed override bool Takes(LogLevel level, LogCapacity reach, LogCategory category) =>
        base.Takes(level, reach, category) && level >= logger.Settings.GetMinLevel(category);

    public sealed override void Write(LogCategory category, LogLevel level, string message) =>
        WriteLine(level, string.Create(CultureInfo.InvariantCulture, $"[{DateTime.UtcNow:O}][{category}][{level}] {message}"));

    protected abstract void WriteLine(LogLevel level, string line);
}

/// <summary>Writes the log to the console. Warnings and errors go to its error stream.</summary>
public sealed class SystemLogger(Logger logger) : LocalLogger(logger, LogCapacity.System)
{
    protected override void WriteLine(LogLevel level, string line) =>
        (level >= LogLevel.Warning ? Console.Error : Console.Out).WriteLine(line);
}
