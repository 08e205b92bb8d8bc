using Zarn.League.Storage;

namespace Zarn.League.Clans;

/// <summary>An area that needs to know when managers join and leave clubs.</summary>
internal interface IMemberWatcher
{
    void Joined(Db db, Guid clan, Guid member);

    /// <param name="sentAway">Whether the captain removed the member.</param>
    void Left(Db db, Guid clan, Guid member, bool sentAway);
}
