using System.Text.Json.Serialization;

namespace Zarn.Online.Sdk;

/// <summary>A player's name and look, as others see them.</summary>
public sealed record PersonaInfo
{
    public Guid ProfileId { get; init; }

    public string Nickname { get; init; } = "";

    public PersonaObject Object { get; init; } = new();
}

/// <summary>A player's look. In a change, members that are null stay as they are.</summary>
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
