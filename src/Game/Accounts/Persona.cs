using Zarn.Online.Sdk;

namespace Zarn.Accounts;

/// <summary>A player's name and look as the gateway has them.</summary>
internal sealed record Persona
{
    public string ProfileId { get; init; } = "";

    /// <summary>What tells players of the same name apart. The league has every name once, and sends it empty.</summary>
    public string PersonaTag { get; init; } = "";

    public string NickName { get; init; } = "";

    public PersonaObject Obj { get; init; } = new();
}
