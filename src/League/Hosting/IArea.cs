using Zarn.League.Storage;

namespace Zarn.League.Hosting;

/// <summary>One part of the league: the tables it keeps and the routes it answers.</summary>
internal interface IArea
{
    /// <summary>
    /// "create table if not exists …", with <c>references profiles on delete cascade</c> for what belongs to a player.
    /// </summary>
    string Tables => "";

    /// <summary>Brings the area's data up to date when the league starts, before it answers requests.</summary>
    void Begin(Db db)
    {
    }

    void Map(Routes routes);
}
