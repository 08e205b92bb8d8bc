namespace Zarn.Engine.Drawing;

/// <summary>
/// Holds the elements that have been lifted out of the tree's order, to be handled after all others. Drawing and input both use it, so
/// that the uppermost element is also the one that is pressed.
/// </summary>
internal sealed class LiftedOut<T>
{
    private readonly List<(int Order, T What)> _lifted = [];

    public int Count => _lifted.Count;

    public void Add(int order, T what) => _lifted.Add((order, what));

    public void Clear() => _lifted.Clear();

    /// <summary>
    /// Removes the element with the lowest number, the first one among equals. Elements before <paramref name="from"/> in the list are
    /// left for later.
    /// </summary>
    public bool TryTakeLowest(int from, out T what)
    {
        what = default!;
        if (_lifted.Count <= from)
            return false;
        int lowest = from;
        for (int i = from + 1; i < _lifted.Count; i++)
            if (_lifted[i].Order < _lifted[lowest].Order)
                lowest = i;
        what = _lifted[lowest].What;
        _lifted.RemoveAt(lowest);
        return true;
    }
}
