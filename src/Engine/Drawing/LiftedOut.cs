namespace Zarn.Engine.Drawing;

/// <summary>
/// What was lifted out of the order of the tree, and comes after all that wasn't. Drawing and input go by it alike, so that what lies
/// above is also what is pressed.
/// </summary>
internal sealed class LiftedOut<T>
{
    private readonly List<(int Order, T What)> _lifted = [];

    public int Count => _lifted.Count;

    public void Add(int order, T what) => _lifted.Add((order, what));

    public void Clear() => _lifted.Clear();

    /// <summary>Takes out the lowest one, and of equal ones that which came first. Those before <paramref name="from"/> stay for later.</summary>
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
