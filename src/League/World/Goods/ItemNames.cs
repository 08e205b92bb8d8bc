namespace Zarn.League.World.Goods;

/// <summary>The ids of the items that the store file mentions by name.</summary>
internal sealed class ItemNames
{
    private readonly Dictionary<string, Guid> _ids = [];

    /// <exception cref="InvalidDataException">The file defines no item of this name.</exception>
    public Guid this[string name] => _ids.TryGetValue(name, out Guid id) ? id : throw new InvalidDataException($"The store has no item \"{name}\"");

    public Guid Add(string name, Guid? id = null)
    {
        Guid known = id ?? NamedId.Of($"item {name}");
        _ids.Add(name, known);
        return known;
    }

    public ItemAmount[] Amounts(Dictionary<string, int> items) => [.. items.Select(item => new ItemAmount(this[item.Key], item.Value))];
}
