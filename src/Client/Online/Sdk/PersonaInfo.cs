using System.Text.Json.Serialization;

namespace Zarn.Online.Sdk;

/// <summary>How a player appears to others, as the services platform keeps it.</summary>
public sealed record PersonaInfo
{
    public Guid ProfileId { get; init; }

    public string Nickname { get; init; } = "";

    public PersonaObject Object { get; init; } = new();
}

/// <summary>The look of a player. In a change, what is absent keeps its stored value.</summary>
public sealed record PersonaObject
{
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public string? Avatar { get; init; }

    /// <summary>RRGGBB in capitals, without "#".</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public string? AvatarBackground { get; init; }

    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public uint? ManagerLevel { get; init; }
}
