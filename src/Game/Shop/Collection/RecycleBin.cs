using Zarn.Shop.Cards;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Shop.Collection;

/// <summary>The copies that are chosen for recycling, in the order in which they were chosen.</summary>
internal sealed class RecycleBin(CardServices services)
{
    private readonly List<CardCollectionViewModel> _copies = [];

    public IReadOnlyList<CardCollectionViewModel> Copies => _copies;

    /// <summary>What recycling all of them brings.</summary>
    public (int Dust, int Coins) Worth => services.GetWorth(_copies.Select(static copy => copy.CardValue));

    public bool Holds(CardCollectionViewModel copy) => _copies.Contains(copy);

    public void Add(CardCollectionViewModel copy)
    {
        if (!Holds(copy))
            _copies.Add(copy);
    }

    public void Remove(CardCollectionViewModel copy) => _copies.Remove(copy);

    /// <summary>Removes copies that the player no longer has. If some copies of a card are gone, the chosen ones count as gone first.</summary>
    public void Follow(IReadOnlyDictionary<Guid, CardValue> owned)
    {
        Dictionary<Guid, int> kept = [];
        CardCollectionViewModel[] before = [.. _copies];
        _copies.Clear();
        foreach (CardCollectionViewModel copy in before)
        {
            Guid id = copy.CardValue.Id;
            if (owned.GetValueOrDefault(id) is not { } now)
                continue;
            int lost = copy.CardValue.Quantity - now.Quantity, place = kept[id] = kept.GetValueOrDefault(id) + 1;
            if (lost <= 0)
                _copies.Add(copy with { CardValue = now });
            else if (place <= before.Count(other => other.CardValue.Id == id) - lost)
                _copies.Add(new CardCollectionViewModel(now, place - 1));
        }
    }
}
