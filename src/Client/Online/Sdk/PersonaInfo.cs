namespace Zarn.Online.Sdk;

/// <summary>How a player appears to others, as the services platform keeps it.</summary>
public sealed record PersonaInfo
{
    public Guid ProfileId { get; init; }

    public string Nickname { get; init; } = "";

    public PersonaObject Object { get; init; } = new();
}
