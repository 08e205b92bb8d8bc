using Zarn.League.Storage;

namespace Zarn.League.Personas;

/// <summary>Knows how far players have come, whatever their games say of it.</summary>
internal interface IManagerLevels
{
    /// <summary>The levels of those among some managers who are players.</summary>
    Dictionary<Guid, int> Of(Db db, IReadOnlyCollection<Guid> profiles);
}
