namespace Zarn.Engine.Sound;

/// <summary>Fast random numbers, the same in every run.</summary>
internal sealed class Chance(int seed)
{
    private uint _state = (uint)seed * 2654435769 + 1;

    /// <summary>From -1 to 1.</summary>
    public float Next()
    {
        _state ^= _state << 13;
        _state ^= _state >> 17;
        _state ^= _state << 5;
        return (int)_state * (1f / int.MaxValue);
    }
}
