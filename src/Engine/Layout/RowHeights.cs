using System.Numerics;

namespace Zarn.Engine.Layout;

/// <summary>
/// The heights of many rows, most of which haven't been measured yet. Finds a row's place, and the row at a place, in a few steps even
/// in very long lists.
/// </summary>
internal sealed class RowHeights
{
    private float[] _heights = [];
    private bool[] _known = [];
    // A binary indexed tree: each entry holds the sum of a range that ends there.
    private double[] _sums = [0];
    private double _knownSum;
    private int _knownCount;

    public int Count { get; private set; }

    public float Total => (float)StartOf(Count);

    public float this[int index] => _heights[index];

    public bool IsKnown(int index) => _known[index];

    /// <summary>The assumed height of a row that hasn't been measured.</summary>
    private float Guess => _knownCount == 0 ? 100 : (float)(_knownSum / _knownCount);

    /// <summary>Distance from the top of the first row to the top of this one.</summary>
    public double StartOf(int index)
    {
        double sum = 0;
        for (int i = index; i > 0; i &= i - 1)
            sum += _sums[i];
        return sum;
    }

    /// <summary>The row at a distance from the top; the first or last one beyond the ends.</summary>
    public int At(double distance)
    {
        int index = 0;
        for (int step = (int)BitOperations.RoundUpToPowerOf2((uint)Count + 1) >> 1; step > 0; step >>= 1)
        {
            if (index + step > Count || _sums[index + step] > distance)
                continue;
            index += step;
            distance -= _sums[index];
        }
        return Math.Clamp(index, 0, Math.Max(0, Count - 1));
    }

    /// <summary>Sets the height of a row, and returns how much it has changed.</summary>
    public float Set(int index, float height)
    {
        float change = height - _heights[index];
        if (_known[index])
            _knownSum -= _heights[index];
        else
            _knownCount++;
        _knownSum += height;
        _known[index] = true;
        _heights[index] = height;
        if (change != 0)
            for (int i = index + 1; i <= Count; i += i & -i)
                _sums[i] += change;
        return change;
    }

    public void Insert(int index, int count)
    {
        int before = Count;
        Count += count;
        if (_heights.Length < Count)
        {
            int room = Math.Max(Count, _heights.Length * 2);
            Array.Resize(ref _heights, room);
            Array.Resize(ref _known, room);
        }
        Array.Copy(_heights, index, _heights, index + count, before - index);
        Array.Copy(_known, index, _known, index + count, before - index);
        _heights.AsSpan(index, count).Fill(Guess);
        _known.AsSpan(index, count).Clear();
        SumUp();
    }

    public void Remove(int index, int count)
    {
        for (int i = index; i < index + count; i++)
            Forget(i);
        Array.Copy(_heights, index + count, _heights, index, Count - index - count);
        Array.Copy(_known, index + count, _known, index, Count - index - count);
        Count -= count;
        SumUp();
    }

    /// <summary>Forgets the height of a row, so that it is measured again when it is next seen.</summary>
    public void Forget(int index)
    {
        if (!_known[index])
            return;
        _known[index] = false;
        _knownSum -= _heights[index];
        _knownCount--;
    }

    private void SumUp()
    {
        if (_sums.Length <= Count)
            _sums = new double[_heights.Length + 1];
        for (int i = 1; i <= Count; i++)
            _sums[i] = _heights[i - 1];
        for (int i = 1; i <= Count; i++)
        {
            int next = i + (i & -i);
            if (next <= Count)
                _sums[next] += _sums[i];
        }
    }
}
