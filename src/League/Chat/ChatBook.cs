using System.Text.Json;
using Zarn.League.Accounts;
using Zarn.League.Clans;
using Zarn.League.Storage;

namespace Zarn.League.Chat;

/// <summary>Keeps the clubs' chats, and how far each member has read.</summary>
internal sealed class ChatBook(LeagueClock clock) : IMemberWatcher, IFarewell
{
    public const string Tables = """
        create table if not exists chat_entries (
            clan text not null references clans on delete cascade, id integer not null, type integer not null, at integer not null,
            member text not null, message text not null, revision integer not null, reactions text not null, key text,
            primary key (clan, id)) without rowid;
        create index if not exists chat_entries_by_member on chat_entries (member);
        create table if not exists chat_seen (
            clan text not null references clans on delete cascade, member text not null references profiles on delete cascade,
            id integer not null, primary key (clan, member)) without rowid;
        create index if not exists chat_seen_by_member on chat_seen (member);
        """;

    /// <summary>Raised when a member has left a club and that is saved.</summary>
    public event Action<Guid, Guid>? Gone;

    /// <summary>Raised with club, author and message number when a message is deleted because its author has deleted his account.</summary>
    public event Action<Guid, Guid, int>? Deleted;

    public static int Newest(Db db, Guid clan) => (int)db.Count($"select ifnull(max(id), 0) from chat_entries where clan = {clan}");

    /// <summary>Up to <paramref name="count"/> lines that end with the line <paramref name="last"/>, the oldest first.</summary>
    public static List<ChatEntry> Read(Db db, Guid clan, int last, int count) => db.All(
        $"""
        select type, id, at, member, message, revision, reactions, key from chat_entries
        where clan = {clan} and id > {last - count} and id <= {last} order by id
        """,
        row => new ChatEntry(
            (ChatEntryType)row.Int(0), row.Int(1), Unix(row.Time(2)), row.Id(3), row.Text(4), row.Int(5),
            JsonSerializer.Deserialize<Dictionary<Guid, int>>(row.Text(6))!, row.IdOrNull(7)));

    public static Dictionary<Guid, int> Seen(Db db, Guid clan) =>
        db.All($"select member, id from chat_seen where clan = {clan}", row => (Member: row.Id(0), Id: row.Int(1))).ToDictionary(one => one.Member, one => one.Id);

    /// <summary>Adds a line and returns its number.</summary>
    public int Note(Db db, Guid clan, Guid member, ChatEntryType type, string message = "", Guid? key = null)
    {
        int id = Newest(db, clan) + 1;
        db.Run($"""
            insert into chat_entries (clan, id, type, at, member, message, revision, reactions, key)
            values ({clan}, {id}, {type}, {clock.RealNow}, {member}, {message}, 1, {"{}"}, {key})
            """);
        return id;
    }

    /// <summary>Deletes a message's text. The line stays, so that the numbers have no gap.</summary>
    public static void Delete(Db db, Guid clan, int id) => db.Run(
        $"update chat_entries set type = {ChatEntryType.Deleted}, message = '', revision = revision + 1 where clan = {clan} and id = {id} and type = {ChatEntryType.Message}");

    public static void React(Db db, Guid clan, ChatEntry entry, Guid member, int reaction)
    {
        // The same reaction again removes it; another one replaces it.
        if (!entry.Reactions.Remove(member, out int before) || before != reaction)
            entry.Reactions[member] = reaction;
        db.Run($"update chat_entries set reactions = {JsonSerializer.Serialize(entry.Reactions)}, revision = revision + 1 where clan = {clan} and id = {entry.Id}");
    }

    /// <summary>Saves that a member has read up to a line, and returns the furthest line that he has read.</summary>
    public static int See(Db db, Guid clan, Guid member, int id)
    {
        db.Run($"""
            insert into chat_seen (clan, member, id) values ({clan}, {member}, {Math.Clamp(id, 0, Newest(db, clan))})
            on conflict do update set id = max(id, excluded.id)
            """);
        return Seen(db, clan)[member];
    }

    public void Joined(Db db, Guid clan, Guid member) => Note(db, clan, member, ChatEntryType.Joined);

    /// <summary>Notes in the chat that a member has left, and ends his connections to it.</summary>
    public void Left(Db db, Guid clan, Guid member, bool sentAway)
    {
        Note(db, clan, member, sentAway ? ChatEntryType.SentAway : ChatEntryType.Left);
        db.Run($"delete from chat_seen where clan = {clan} and member = {member}");
        db.WhenDone(() => Gone?.Invoke(clan, member));
    }

    /// <summary>Deletes all messages of a player who deletes his account.</summary>
    public void Leave(Db db, Guid profile)
    {
        List<(Guid Clan, int Id)> said = db.All(
            $"select clan, id from chat_entries where member = {profile} and type = {ChatEntryType.Message}", row => (row.Id(0), row.Int(1)));
        foreach ((Guid clan, int id) in said)
            Delete(db, clan, id);
        db.WhenDone(() => said.ForEach(one => Deleted?.Invoke(one.Clan, profile, one.Id)));
    }

    public static long Unix(DateTime time) => new DateTimeOffset(time).ToUnixTimeMilliseconds();
}
