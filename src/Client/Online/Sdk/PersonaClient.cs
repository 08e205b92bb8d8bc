using System.Text.Json.Serialization;
using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>How players appear to each other.</summary>
public sealed class PersonaClient : PlatformClient
{
    internal PersonaClient(ServicesClient services) : base("persona", RequestType.Persona, services)
    {
    }

    /// <summary>Changes the player's own name, look or both; what is absent stays as it is.</summary>
    public ServicesRequest<PersonaInfo> UpdatePersona(string? nickname = null, PersonaObject? look = null) =>
        Write<PersonaInfo>("updatePersona", new PersonaChange(nickname, look, Services.ProfileId, Services.SpaceId));

    /// <summary>Players of exactly this name, letter case aside.</summary>
    public ServicesRequest<List<PersonaInfo>> SearchPersona(string nickname) =>
        ReadMember<List<PersonaInfo>>("Personas", "searchPersona", new { Filter = new { Nicknames = new[] { nickname } } });

    private sealed record PersonaChange(
        [property: JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] string? Nickname,
        [property: JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] PersonaObject? Object,
        Guid ProfileId,
        Guid SpaceId);
}
