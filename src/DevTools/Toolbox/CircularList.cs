namespace Zarn.DevTools.Toolbox;

/// <summary>A list with a current element. After the last element comes the first one again.</summary>
public sealed class CircularList<T>(IEnumerable<T> elements)
{
    private readonly List<T> _list = [.. elements];
    private int _currentIndex;

    public CircularList() : this([]) { }

    public int Count => _list.Count;

    /// <summary>The current element; the default when the list is empty.</summary>
    public T? GetCurrent() => _list.Count == 0 ? default : _list[_currentIndex];

    public void MoveHeadToNext() => Step(1);

    public void MoveHeadToPrevious() => Step(-1);

    /// <summary>Inserts before the current element, which stays the current one.</summary>
    public void AddBeforeHead(T element)
    {
        _list.Insert(_currentIndex, element);
        if (_list.Count > 1)
            _currentIndex++;
    }

    public void AddAfterHead(T element) => _list.Insert(Math.Min(_currentIndex + 1, _list.Count), element);

    public void Clear()
    {
        _list.Clear();
        _currentIndex = 0;
    }

    public T[] ToArray() => [.. _list];

    private void Step(int by)
    {
        if (_list.Count > 0)
            _currentIndex = (_currentIndex + by + _list.Count) % _list.Count;
    }
}
