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
        // Who starts a league that can't gets that as an exception, and all that has begun is cancelled.
        bool isKnown = eventId.Name == "HostedServiceStartupFaulted" || exception is OperationCanceledException;
        if (IsEnabled(logLevel) && !isKnown)
            log($"{formatter(state, exception)} {exception}".TrimEnd());
    }

    public void Dispose()
    {
    }
}
