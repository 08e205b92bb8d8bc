namespace Zarn.Core;

/// <summary>The lowest level that is logged on this machine, for each category. Errors are always logged.</summary>
public sealed class LogSettings
{
    private readonly LogLevel[] _minimum = new LogLevel[Enum.GetValues<LogCategory>().Length];

    public LogSettings() => SetAllToLevel(LogLevel.Error);

    public LogSettings(IEnumerable<KeyValuePair<LogCategory, LogLevel>> levels) : this()
    {
        foreach ((LogCategory category, LogLevel level) in levels)
            _minimum[(int)category] = level;
    }

    public LogLevel GetMinLevel(LogCategory category) => _minimum[(int)category];

    public void SetAllToLevel(LogLevel level) => Array.Fill(_minimum, level);
}
