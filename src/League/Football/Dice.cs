using System.Runtime.InteropServices;

namespace Zarn.League.Football;

/// <summary>
/// Random numbers that can be repeated: the same seed gives the same numbers on every machine and in every version of the runtime.
/// </summary>
public sealed class Dice(ulong seed)
{
    private ulong _state = seed;

    /// <summary>Makes a seed for anything that has a name, from the league's own seed.</summary>
    public static ulong Seed(ulong league, string name)
    {
        const ulong prime = 0x100000001B3;
        ulong hash = league ^ 0xCBF29CE484222325;
        foreach (byte part in MemoryMarshal.AsBytes(name.AsSpan()))
            hash = (hash ^ part) * prime;
        return hash;
    }

    /// <summary>From 0 up to, but not including, 1.</summary>
    public double Roll()
    {
        const double steps = 1UL << 53;
        return (Next() >> 11) / steps;
    }

    public bool Chance(double probability) => Roll() < probability;

    /// <summary>A whole number, both ends included.</summary>
    public int Between(int least, int most) => least + (int)(Roll() * (most - least + 1));

    public T Pick<T>(IReadOnlyList<T> from) => from[(int)(Roll() * from.Count)];

    // SplitMix64
    private ulong Next()
    {
        ulong mixed = _state += 0x9E3779B97F4A7C15;
        mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
        return mixed ^ (mixed >> 31);
    }
}
