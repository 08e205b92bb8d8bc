using Zarn.League.Storage;

namespace Zarn.League.Clans;

/// <summary>Knows the points that members have won for their clubs.</summary>
internal interface IMemberScores
{
    /// <summary>This week's points by member, including those who have left since.</summary>
    Dictionary<Guid, double> Scores(Db db, Guid clan);
}
