using Zarn.League.Storage;

namespace Zarn.League.Hosting;

/// <summary>One part of what the league does: the tables it keeps and the routes it answers.</summary>
internal interface IArea
{
    /// <summary>
    /// "create table if not exists …", with <c>references profiles on delete cascade</c> for what belongs to a player.
    /// </summary>
    string Tables => "";

    /// <summary>Puts in order what has changed while the league was closed, before anybody is answered.</summary>
    void Begin(Db db)
    {
    }

    void Map(Routes routes);
}
