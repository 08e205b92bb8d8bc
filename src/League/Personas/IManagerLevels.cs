using Zarn.League.Storage;

namespace Zarn.League.Personas;

/// <summary>Knows players' real levels, whatever their clients say.</summary>
internal interface IManagerLevels
{
    /// <summary>The levels of those profiles that are players; rivals are left out.</summary>
    Dictionary<Guid, int> Of(Db db, IReadOnlyCollection<Guid> profiles);
}
