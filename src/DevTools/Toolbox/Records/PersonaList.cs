using Zarn.Accounts;

namespace Zarn.DevTools.Toolbox.Records;

/// <summary>The gateway's answer to a question about several players.</summary>
internal sealed record PersonaList
{
    public List<Persona> Personas { get; init; } = [];
}
