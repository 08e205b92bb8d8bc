using System.Collections;
using System.Runtime.CompilerServices;

namespace Zarn.Engine;

/// <summary>The children of an element, the lowest first.</summary>
[CollectionBuilder(typeof(ElementList), nameof(Of))]
public sealed class ElementList : IReadOnlyList<Element>
{
    private readonly Element? _owner;

    internal ElementList(Element? owner) => _owner = owner;

    internal List<Element> Items { get; } = [];

    public int Count => Items.Count;

    public Element this[int index] => Items[index];

    /// <summary>For collection expressions: makes a list that doesn't belong to an element yet.</summary>
    public static ElementList Of(ReadOnlySpan<Element> elements)
    {
        ElementList list = new(null);
        list.Items.AddRange(elements);
        return list;
    }

    /// <summary>Adds an element above the others, and takes it from its former parent.</summary>
    public void Add(Element child) => Insert(Items.Count, child);

    /// <summary>Adds an element above the first <paramref name="index"/> ones.</summary>
    public void Insert(int index, Element child)
    {
        if (_owner is null)
            Items.Insert(index, child);
        else
            child.MoveInto(_owner, index);
    }

    /// <summary>Destroys all children.</summary>
    public void Clear()
    {
        foreach (Element child in Items.ToArray())
            child.Destroy();
    }

    /// <summary>Adds children, or destroys the topmost ones, until there are so many.</summary>
    /// <param name="count">How many.</param>
    /// <param name="make">Makes a child. Gets the number of children below it.</param>
    public void Resize(int count, Func<int, Element> make)
    {
        while (Items.Count > count)
            Items[^1].Destroy();
        while (Items.Count < count)
            Add(make(Items.Count));
    }

    /// <summary>Enumerates without making garbage. The list mustn't change meanwhile.</summary>
    public List<Element>.Enumerator GetEnumerator() => Items.GetEnumerator();

    IEnumerator<Element> IEnumerable<Element>.GetEnumerator() => Items.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => Items.GetEnumerator();
}
