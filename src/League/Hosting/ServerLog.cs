using Microsoft.Extensions.Logging;

namespace Zarn.League.Hosting;

/// <summary>Passes on what the web server and background work complain about.</summary>
internal sealed class ServerLog(Action<string> log) : ILoggerProvider, ILogger
{
    public ILogger CreateLogger(string categoryName) => this;

    public bool IsEnabled(LogLevel logLevel) => logLevel >= LogLevel.Warning;

    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

    public void Log<TState>(LogLevel logLevel, EventId eventId, TState state, Exception? exception, Func<TState, Exception?, string> formatter)
    {
        // Why a league can't start is thrown to whoever starts it, and what had begun by then is cancelled.
        bool isKnown = eventId.Name == "HostedServiceStartupFaulted" || exception is OperationCanceledException;
        if (IsEnabled(logLevel) && !isKnown)
            log($"{formatter(state, exception)} {exception}".TrimEnd());
    }

    public void Dispose()
    {
    }
}
