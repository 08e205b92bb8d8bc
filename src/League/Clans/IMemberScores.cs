using Zarn.League.Storage;

namespace Zarn.League.Clans;

/// <summary>Knows what members have scored for their clubs.</summary>
internal interface IMemberScores
{
    /// <summary>The points of this week's members and of those who have left since.</summary>
    Dictionary<Guid, double> Scores(Db db, Guid clan);
}
