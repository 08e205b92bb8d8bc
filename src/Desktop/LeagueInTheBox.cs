using Zarn.League;

namespace Zarn.Desktop;

/// <summary>The league that comes with the game and lives as long as it.</summary>
internal sealed class LeagueInTheBox(LeagueOptions options) : IAsyncDisposable
{
    private Task<LeagueServer>? _starting;

    /// <summary>Starts it, beside the frames, unless it runs already.</summary>
    public async Task<Uri> Start()
    {
        if (_starting is null or { IsFaulted: true })
            _starting = Task.Run(() => LeagueServer.Start(options));
        return (await _starting).Address;
    }

    public async ValueTask DisposeAsync()
    {
        if (_starting is null)
            return;
        await ((Task)_starting).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        if (_starting.IsCompletedSuccessfully)
            await _starting.Result.DisposeAsync();
    }
}
