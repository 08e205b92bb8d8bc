using Zarn.Online;
using Zarn.Online.Utils;
using Zarn.Storage;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Offers;

namespace Zarn.Store.Rewards;

/// <summary>
/// The packs that the player has got but not opened on the screen yet. The league has put their cards into the collection already, so only
/// the device can remember after an interruption that they are still to be shown.
/// </summary>
public sealed class UnseenPacks(OnlineSDK online, PersistentStorageManager files, CardManager cards)
{
    private readonly OneByOne _writing = new();
    private readonly List<PackReward> _packs = [];
    private string? _file;

    /// <summary>Loads the stored packs of the player who has signed in. Later calls return none.</summary>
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

    /// <summary>Called when the player has seen the pack.</summary>
    public void Remove(PackReward pack)
    {
        if (_packs.Remove(pack))
            Write();
    }

    private PackReward Restore(Kept pack) => new(
        [.. pack.Cards.Select(card => cards.CreateCardFromCatalog<CardValue>(card.Key, card.Value)).OfType<CardValue>()],
        [.. pack.Offers.Select(static offer => new StoreOffer(offer, static _ => null))]);

    /// <summary>
    /// The parts of an offer that show which pack it was. The id wouldn't be enough: the league forgets the packs of a game after its week.
    /// </summary>
    private static Offer Describe(StoreOffer offer) => new() { OfferId = offer.Id, Name = offer.Name, RawType = offer.RawType, Tags = offer.Tags, Obj = offer.BundleData };

    private void Write()
    {
        if (_file is not { } file)
            return;
        Kept[] packs = [.. _packs.Select(static pack => new Kept(pack.Cards.ToDictionary(static card => card.Id, static card => card.Quantity), [.. pack.Offers.Select(Describe)]))];
        Background.Observe(_writing.Run(() => Task.Run(() => files.SaveJsonToFile(file, packs))));
    }

    /// <summary>A pack as the device stores it.</summary>
    /// <param name="Cards">By card the number of copies.</param>
    /// <param name="Offers">The offers that it came from.</param>
    private sealed record Kept(Dictionary<Guid, int> Cards, List<Offer> Offers);
}
