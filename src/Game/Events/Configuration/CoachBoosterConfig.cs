using System.Globalization;

namespace Zarn.Events.Configuration;

/// <summary>The booster that a coach gives the whole line-up.</summary>
public sealed record CoachBoosterConfig
{
    public Guid Id { get; init; }

    /// <summary>The part that is added, 0.25 for 25 %.</summary>
    public float Value { get; init; }

    /// <summary>Seconds of game clock.</summary>
    public int Duration { get; init; }

    /// <summary>How often a line-up may use it.</summary>
    public int NumberOfActivation { get; init; }

    /// <summary>The value in whole percent.</summary>
    // The shortest decimal form counts: 0.29 is 29 %, though the nearest float lies a little below.
    public int GetValueInt() => (int)Math.Floor(decimal.Parse(Value.ToString(CultureInfo.InvariantCulture), NumberStyles.Float, CultureInfo.InvariantCulture) * 100);
}
