namespace Zarn.DevTools.Toolbox;

/// <summary>A read-only view of a list. Creating, copying and enumerating it makes no garbage.</summary>
public readonly struct ReadOnlyList<T>
{
    private readonly List<T> _list;

    public ReadOnlyList(List<T> list)
    {
        ArgumentNullException.ThrowIfNull(list);
        _list = list;
    }

    /// <summary>False only for a default value, which has no list.</summary>
    public bool IsValid => _list is not null;

    public int Count => _list.Count;

    public T this[int index] => _list[index];

    public bool IsValidIndex(int index) => index >= 0 && index < Count;

    public bool Contains(T value) => _list.Contains(value);

    public bool Contains(Predicate<T> match) => _list.Exists(match);

    public int IndexOf(T value) => _list.IndexOf(value);

    public T? Find(Predicate<T> match) => _list.Find(match);

    public int FindIndex(Predicate<T> match) => _list.FindIndex(match);

    public void CopyTo(T[] array, int index) => _list.CopyTo(array, index);

    public T[] ToArray() => [.. _list];

    public List<T> ToNewList() => [.. _list];

    public Enumerator GetEnumerator() => new(_list);

    /// <summary>
    /// Enumerates the elements that the list has at the start. Elements that are added meanwhile are left out and cause no error.
    /// </summary>
    public struct Enumerator
    {
        private readonly List<T> _elements;
        private readonly int _count;
        private int _index = -1;

        internal Enumerator(List<T> elements)
        {
            _elements = elements;
            _count = elements.Count;
        }

        public readonly T Current => _elements[_index];

        public bool MoveNext() => ++_index < _count;
    }
}
