using Zarn.League.Storage;

namespace Zarn.League.Personas;

/// <summary>Knows the real levels of some managers, whatever their clients say.</summary>
internal interface IManagerLevels
{
    /// <summary>The levels of those among the profiles that it knows.</summary>
    Dictionary<Guid, int> Of(Db db, IReadOnlyCollection<Guid> profiles);
}
