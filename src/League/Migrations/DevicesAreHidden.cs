using Zarn.League.Accounts;
using Zarn.League.Storage;

namespace Zarn.League.Migrations;

/// <summary>Replaces the ids of devices by hashes, because anybody who reads such an id can sign in with it.</summary>
internal sealed class DevicesAreHidden : IMigration
{
    public void Run(Db db)
    {
        // Overwrites the deleted ids in the file too.
        db.Script("pragma secure_delete = on");
        foreach (Guid device in db.All($"select id from devices union select device from sessions", row => row.Id(0)))
        {
            Guid hidden = Secret.Hidden(device);
            db.Run($"update devices set id = {hidden} where id = {device}");
            db.Run($"update sessions set device = {hidden} where device = {device}");
            db.Run($"delete from answers where sender = {device}");
        }
        db.Script("pragma secure_delete = off");
    }
}
