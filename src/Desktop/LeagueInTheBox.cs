using Zarn.App;
using Zarn.League;

namespace Zarn.Desktop;

/// <summary>The league that comes with the game and runs inside its process.</summary>
internal sealed class LeagueInTheBox(LeagueOptions options) : IAsyncDisposable
{
    private Task<HeldPort>? _port;
    private Task<LeagueServer>? _starting;

    /// <summary>
    /// Starts the league on other threads unless it runs already. Returns as soon as the address is known, long before the league
    /// answers there.
    /// </summary>
    public async Task<FoundLeague> Start()
    {
        if (_port is null or { IsFaulted: true })
            _port = Task.Run(static () => new HeldPort(new Uri(LeagueOptions.UsualAddress)));
        if (_starting is null or { IsFaulted: true })
            _starting = Task.Run(async () => await LeagueServer.Start(options with { Port = await _port }));
        return new FoundLeague((await _port).Address, _starting);
    }

    public async ValueTask DisposeAsync()
    {
        if (_starting is null)
            return;
        await ((Task)_starting).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        if (_starting.IsCompletedSuccessfully)
            await _starting.Result.DisposeAsync();
        if (_port!.IsCompletedSuccessfully)
            _port.Result.Dispose();
    }
}
