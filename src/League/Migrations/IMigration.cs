using Zarn.League.Storage;

namespace Zarn.League.Migrations;

/// <summary>
/// Brings the league's file from one form to the next. It must go on to work when tables and classes change later, so it writes its own
/// SQL and uses no class of an area.
/// </summary>
internal interface IMigration
{
    void Run(Db db);
}
