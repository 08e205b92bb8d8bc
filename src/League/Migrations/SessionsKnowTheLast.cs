using Zarn.League.Storage;

namespace Zarn.League.Migrations;

/// <summary>Sessions didn't know which one they had replaced.</summary>
internal sealed class SessionsKnowTheLast : IMigration
{
    public void Run(Db db) => db.Script("alter table sessions add column replaces text");
}
