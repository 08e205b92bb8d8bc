namespace Zarn.Core;

/// <summary>One output of the <see cref="Logger"/>. Called on whichever thread logs.</summary>
public abstract class LoggerInterface(LogCapacity capacity)
{
    /// <summary>Whether this output wants the message. Asked before the message's text is made.</summary>
    public virtual bool Takes(LogLevel level, LogCapacity reach, LogCategory category) => (capacity & ~reach) == 0;

    public abstract void Write(LogCategory category, LogLevel level, string message);
}
