namespace Zarn.DevTools.Toolbox.Records;

/// <summary>Whether an advert can be watched, as services tell it.</summary>
public sealed record AdAvailability
{
    public bool Available { get; init; }

    /// <summary>The time until the next one.</summary>
    public TimeSpan Remaining { get; init; }

    /// <summary>Whether there are adverts at this place at all.</summary>
    public bool Enabled { get; init; }
}
