namespace Zarn.Online.Requests;

/// <summary>Describes where an answer is cached, so that equal requests find it.</summary>
public sealed record OnlineCache(ECacheName Name)
{
    public uint PageNumber { get; init; }

    /// <summary>The version of the requested content, such as an entity's revision; 0 when there is none.</summary>
    public uint Version { get; init; }

    /// <summary>Distinguishes entries of the same kind, such as by an event's id.</summary>
    public string? ExtraId { get; init; }

    /// <summary>Distinguishes answers with the same extra id, such as by the page size. They are revoked together.</summary>
    public string? Part { get; init; }

    public ECacheType Type { get; init; } = ECacheType.Profile;

    public override string ToString() => $"{Name}_{Version}_{PageNumber}_{ExtraId}_{Part}";
}

/// <summary>The players for whom an answer is valid.</summary>
public enum ECacheType
{
    /// <summary>All players on the device.</summary>
    Global = 0,

    /// <summary>A single player.</summary>
    Profile = 1,
}
