namespace Zarn.Online.Requests;

/// <summary>Where the answer of a request is kept, and under which name equal requests find it.</summary>
public sealed record OnlineCache(ECacheName Name)
{
    public uint PageNumber { get; init; }

    /// <summary>Version of the content asked for, such as an entity's revision; 0 when it has none.</summary>
    public uint Version { get; init; }

    /// <summary>What tells entries of one name apart, such as an event's id.</summary>
    public string? ExtraId { get; init; }

    /// <summary>What tells answers about the same thing apart, such as the size of a page. A revocation takes all of them.</summary>
    public string? Part { get; init; }

    public ECacheType Type { get; init; } = ECacheType.Profile;

    public override string ToString() => $"{Name}_{Version}_{PageNumber}_{ExtraId}_{Part}";
}

/// <summary>Whose a kept answer is.</summary>
public enum ECacheType
{
    /// <summary>The same for every player on the device.</summary>
    Global = 0,

    /// <summary>One player's alone.</summary>
    Profile = 1,
}
