using Zarn.League.Storage;

namespace Zarn.League.Migrations;

/// <summary>
/// Brings the league's file from one form to the next. It knows both as they were in its days: what changes later is a step of
/// its own, so it writes its SQL itself.
/// </summary>
internal interface IMigration
{
    void Run(Db db);
}
