using System.Text.Json.Serialization;
using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>Players' names and looks, as others see them.</summary>
public sealed class PersonaClient : PlatformClient
{
    internal PersonaClient(ServicesClient services) : base("persona", RequestType.Persona, services)
    {
    }

    /// <summary>Changes the player's name, look or both. What is null stays as it is.</summary>
    public ServicesRequest<PersonaInfo> UpdatePersona(string? nickname = null, PersonaObject? look = null) =>
        Write<PersonaInfo>("updatePersona", new PersonaChange(nickname, look, Services.ProfileId, Services.SpaceId));

    /// <summary>Finds players with exactly this name, in any letter case.</summary>
    public ServicesRequest<List<PersonaInfo>> SearchPersona(string nickname) =>
        ReadMember<List<PersonaInfo>>("Personas", "searchPersona", new { Filter = new { Nicknames = new[] { nickname } } });

    private sealed record PersonaChange(
        [property: JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] string? Nickname,
        [property: JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] PersonaObject? Object,
        Guid ProfileId,
        Guid SpaceId);
}
