using System.Globalization;

namespace Zarn.Events.Configuration;

/// <summary>The booster that a coach gives the whole line-up.</summary>
public sealed record CoachBoosterConfig
{
    public Guid Id { get; init; }

    /// <summary>The share of points that it adds: 0.25 for 25 %.</summary>
    public float Value { get; init; }

    /// <summary>How long it lasts, in seconds of the game clock.</summary>
    public int Duration { get; init; }

    /// <summary>How often a line-up may use it.</summary>
    public int NumberOfActivation { get; init; }

    /// <summary>The value in whole percent.</summary>
    // Parsed from the decimal text, because the float nearest to 0.29 lies a little below it and would give 28 %.
    public int GetValueInt() => (int)Math.Floor(decimal.Parse(Value.ToString(CultureInfo.InvariantCulture), NumberStyles.Float, CultureInfo.InvariantCulture) * 100);

    /// <summary>The same with its sign, such as "25%". For tools: in the texts of the game each language has its own way to write it.</summary>
    public string GetValueString() => string.Create(CultureInfo.InvariantCulture, $"{GetValueInt()}%");

    /// <summary>Two are equal when they are about the same booster. Its values may have changed meanwhile.</summary>
    public bool Equals(CoachBoosterConfig? other) => other?.Id == Id;

    public override int GetHashCode() => Id.GetHashCode();
}
