using Zarn.League.Storage;

namespace Zarn.League.Personas;

/// <summary>An area that needs to know when a player changes name or picture.</summary>
internal interface IPersonaWatcher
{
    void Changed(Db db, Guid profile);
}
