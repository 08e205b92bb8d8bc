namespace Zarn.League.Hosting;

/// <summary>One part of what the league does: the tables it keeps and the routes it answers.</summary>
internal interface IArea
{
    /// <summary>
    /// "create table if not exists …", with <c>references profiles on delete cascade</c> for what belongs to a player.
    /// </summary>
    string Tables => "";

    void Map(Routes routes);
}
