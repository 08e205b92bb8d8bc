using Zarn.League.Storage;

namespace Zarn.League.Clans;

/// <summary>An area that follows who comes into a club and who goes.</summary>
internal interface IMemberWatcher
{
    void Joined(Db db, Guid clan, Guid member);

    /// <param name="sentAway">Whether the captain wanted it so.</param>
    void Left(Db db, Guid clan, Guid member, bool sentAway);
}
