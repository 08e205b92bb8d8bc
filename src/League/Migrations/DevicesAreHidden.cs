using Zarn.League.Accounts;
using Zarn.League.Storage;

namespace Zarn.League.Migrations;

/// <summary>The ids of devices, each of which opens a profile, lay in clear in the file.</summary>
internal sealed class DevicesAreHidden : IMigration
{
    public void Run(Db db)
    {
        // What they leave behind in the file is overwritten too.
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
