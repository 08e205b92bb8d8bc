using Zarn.Online;
using Zarn.SportsData;
using Zarn.Storage;

namespace Zarn.Store.Offers;

/// <summary>The game that the player chose when buying boxes or packs.</summary>
/// <param name="Tokens">All tokens that the purchase may give, and that have to be opened.</param>
/// <param name="Game">The game's two teams.</param>
internal sealed record GameChoice(IReadOnlyList<Guid> Tokens, IReadOnlyList<TeamId> Game);

/// <summary>
/// The chosen games of purchases that aren't opened yet. After an interruption the inventory shows which tokens are still to be opened, but
/// not for which game, so the device remembers that.
/// </summary>
internal sealed class GameChoices(OnlineSDK online, PersistentStorageManager files)
{
    private string? _file;
    private List<GameChoice>? _open;

    /// <summary>Set only once, because a purchase that goes on after the player has signed out still belongs to them.</summary>
    private string File => _file ??= $"purchases/{online.ProfileId}-games.json";

    private List<GameChoice> Open => _open ??= files.LoadJsonFromFile<List<GameChoice>>(File) ?? [];

    /// <summary>The game that the player chose when buying this token; empty if none is known.</summary>
    public IReadOnlyList<TeamId> Find(Guid tokenId) => Open.FindLast(choice => choice.Tokens.Contains(tokenId))?.Game ?? [];

    /// <summary>Completes when the choice is stored.</summary>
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
