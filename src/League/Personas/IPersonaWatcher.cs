using Zarn.League.Storage;

namespace Zarn.League.Personas;

/// <summary>An area whose managers see each other, and have to hear when one of them has another name or face.</summary>
internal interface IPersonaWatcher
{
    void Changed(Db db, Guid profile);
}
