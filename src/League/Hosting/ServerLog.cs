using Microsoft.Extensions.Logging;

namespace Zarn.League.Hosting;

/// <summary>Passes warnings and errors of the web server and of background services on to the league's log.</summary>
internal sealed class ServerLog(Action<string> log) : ILoggerProvider, ILogger
{
    public ILogger CreateLogger(string categoryName) => this;

    public bool IsEnabled(LogLevel logLevel) => logLevel >= LogLevel.Warning;

    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

    public void Log<TState>(LogLevel logLevel, EventId eventId, TState state, Exception? exception, Func<TState, Exception?, string> formatter)
    {
        // A failed start is thrown to the caller of LeagueServer.Start, and cancelled work is no error.
        bool isKnown = eventId.Name == "HostedServiceStartupFaulted" || exception is OperationCanceledException;
        if (IsEnabled(logLevel) && !isKnown)
            log($"{formatter(state, exception)} {exception}".TrimEnd());
    }

    public void Dispose()
    {
    }
}
