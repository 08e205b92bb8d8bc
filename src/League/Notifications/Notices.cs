using System.Collections.Concurrent;
using Zarn.League.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.Notifications;

/// <summary>Messages from the league to players: a numbered queue for each profile, kept for ten minutes.</summary>
internal sealed class Notices(LeagueClock clock)
{
    public const string Tables = """
        create table if not exists notices (
            profile text not null references profiles on delete cascade, seq integer not null,
            listener text not null, type text not null, content text not null, at integer not null,
            primary key (profile, seq)) without rowid;
        create index if not exists notices_by_age on notices (at);
        """;

    private static readonly TimeSpan _kept = TimeSpan.FromMinutes(10);

    private readonly ConcurrentDictionary<Guid, TaskCompletionSource> _waiting = new();

    /// <summary>Sends a player a notice once the write is done. The content's form depends on the listener.</summary>
    public void Push(Db db, Guid profile, string listener, string type, string content)
    {
        db.Run($"update profiles set last_notice = last_notice + 1 where id = {profile}");
        if (db.Run($"""
            insert into notices (profile, seq, listener, type, content, at)
            select id, last_notice, {listener}, {type}, {content}, {clock.RealNow} from profiles where id = {profile}
            """) == 0)
            return;
        db.Run($"delete from notices where at <= {clock.RealNow - _kept}");
        db.WhenDone(() =>
        {
            if (_waiting.TryRemove(profile, out TaskCompletionSource? waiting))
                waiting.SetResult();
        });
    }

    /// <summary>The same for listeners that expect the content in an envelope, as most do.</summary>
    public void PushEnvelope(Db db, Guid profile, string listener, string type, object content) =>
        Push(db, profile, listener, type, Json.Text(new
        {
            NotificationType = type,
            SpaceId = Wire.Space,
            SourceApplicationId = Wire.Application,
            DatePosted = clock.Now,
            Content = content,
        }));

    public static long Last(Db db, Guid profile) => db.Count($"select last_notice from profiles where id = {profile}");

    public static List<Notice> After(Db db, Guid profile, long seq) => db.All(
        $"select seq, listener, type, content from notices where profile = {profile} and seq > {seq} order by seq",
        row => new Notice(row.Long(0), row.Text(1), row.Text(2), row.Text(3)));

    /// <summary>Ends with the profile's next notice. Call it before looking for notices, or one that comes in between is missed.</summary>
    public Task Next(Guid profile) =>
        _waiting.GetOrAdd(profile, _ => new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously)).Task;
}

/// <summary>One message to a player.</summary>
internal sealed record Notice(long Seq, string Listener, string Type, string Content)
{
    /// <summary>Tells a client that another device has taken over its account.</summary>
    public const string Ousted = "SessionTerminatedDueToConcurrentConnectDetected";
}
