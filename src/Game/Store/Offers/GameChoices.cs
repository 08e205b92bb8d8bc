using Zarn.Online;
using Zarn.SportsData;
using Zarn.Storage;

namespace Zarn.Store.Offers;

/// <summary>Boxes and packs that were bought for a certain game.</summary>
/// <param name="Tokens">All that can come of the purchase and has to be opened.</param>
/// <param name="Game">The two teams.</param>
internal sealed record GameChoice(IReadOnlyList<Guid> Tokens, IReadOnlyList<TeamId> Game);

/// <summary>
/// For which games the player has bought what isn't open yet. What is held tells the league how to go on after an interruption, but
/// only the device knows for which game.
/// </summary>
internal sealed class GameChoices(OnlineSDK online, PersistentStorageManager files)
{
    private string? _file;
    private List<GameChoice>? _open;

    /// <summary>Fixed once the player is known: what is still going on when they sign out is theirs.</summary>
    private string File => _file ??= $"purchases/{online.ProfileId}-games.json";

    private List<GameChoice> Open => _open ??= files.LoadJsonFromFile<List<GameChoice>>(File) ?? [];

    /// <summary>The game for which the holder of this token has bought it; none when that isn't known.</summary>
    public IReadOnlyList<TeamId> Find(Guid tokenId) => Open.FindLast(choice => choice.Tokens.Contains(tokenId))?.Game ?? [];

    /// <summary>Ends when the device can't forget it any more.</summary>
    public Task Remember(GameChoice choice)
    {
        Open.Add(choice);
        return Write();
    }

    public Task Forget(Predicate<GameChoice> isOver) => Open.RemoveAll(isOver) > 0 ? Write() : Task.CompletedTask;

    private async Task Write()
    {
        (string file, GameChoice[] choices) = (File, [.. Open]);
        await Task.Run(() => files.SaveJsonToFile(file, choices));
    }
}
