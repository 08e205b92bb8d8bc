using Zarn.Online;
using Zarn.Online.Utils;
using Zarn.Storage;
using Zarn.Store.Cards;
using Zarn.Store.Offers;

namespace Zarn.Store.Rewards;

/// <summary>
/// Packs that the player has got and hasn't seen opened. Their cards lie in his collection, so after an interruption nobody but the device
/// knows that there is still something to show.
/// </summary>
public sealed class UnseenPacks(OnlineSDK online, PersistentStorageManager files, CardManager cards, ISecondaryStoreManager store)
{
    private readonly OneByOne _writing = new();
    private readonly List<PackReward> _packs = [];
    private string? _file;

    /// <summary>Those of the player who has come in. There are none for who is here already.</summary>
    public IReadOnlyList<PackReward> TakeUp()
    {
        if (_file is not null)
            return [];
        _file = $"purchases/{online.ProfileId}-unseen.json";
        _packs.AddRange((files.LoadJsonFromFile<List<Kept>>(_file) ?? []).Select(Restore).Where(static pack => pack.Cards.Count > 0));
        return [.. _packs];
    }

    public void Add(PackReward pack)
    {
        _packs.Add(pack);
        Write();
    }

    /// <summary>The player has seen it.</summary>
    public void Remove(PackReward pack)
    {
        if (_packs.Remove(pack))
            Write();
    }

    private PackReward Restore(Kept pack) => new(
        [.. pack.Cards.Select(card => cards.CreateCardFromCatalog<CardValue>(card.Key, card.Value)).OfType<CardValue>()],
        [.. pack.Offers.Select(offer => store.Offers.Value.GetValueOrDefault(offer)).OfType<StoreOffer>()]);

    private void Write()
    {
        if (_file is not { } file)
            return;
        Kept[] packs = [.. _packs.Select(static pack => new Kept(pack.Cards.ToDictionary(static card => card.Id, static card => card.Quantity), [.. pack.Offers.Select(static offer => offer.Id)]))];
        Background.Observe(_writing.Run(() => Task.Run(() => files.SaveJsonToFile(file, packs))));
    }

    /// <summary>A pack as the device keeps it.</summary>
    /// <param name="Cards">How many of each card are in it.</param>
    /// <param name="Offers">What it was bought as.</param>
    private sealed record Kept(Dictionary<Guid, int> Cards, List<Guid> Offers);
}
