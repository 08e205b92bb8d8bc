namespace Zarn.Core;

/// <summary>Writes the log to the console, warnings and worse to its error stream.</summary>
public sealed class SystemLogger(Logger logger) : LocalLogger(logger, LogCapacity.System)
{
    protected override void WriteLine(LogLevel level, string line) =>
        (level >= LogLevel.Warning ? Console.Error : Console.Out).WriteLine(line);
}
