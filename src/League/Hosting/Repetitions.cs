using System.Security.Cryptography;
using System.Text;
using Zarn.League.Storage;

namespace Zarn.League.Hosting;

/// <summary>
/// Keeps the answers of writes for a day, under the key that the client sent. A client that has lost an answer sends the request again,
/// and gets the first answer instead of a second change.
/// </summary>
internal sealed class Repetitions(LeagueClock clock)
{
    public const string Tables = """
        create table if not exists answers (
            sender text not null, key text not null, request blob not null,
            status integer not null, type text not null, body blob not null, at integer not null,
            primary key (sender, key)) without rowid;
        create index if not exists answers_by_age on answers (at);
        """;

    /// <summary>
    /// How many answers are kept in memory. A client repeats a request within seconds, long before a thousand others have signed in.
    /// </summary>
    private const int MostDiscreet = 1_000;

    private static readonly TimeSpan _kept = TimeSpan.FromHours(24);

    // Answers that hold a ticket, which never go to disk. Needs no lock, because only writes use it, and those run one at a time.
    private readonly OrderedDictionary<(Guid Sender, string Key), (byte[] Request, Answer Answer, DateTime At)> _discreet = [];

    /// <summary>The first answer to the same request, or null when the request is new.</summary>
    public Answer? Find(Db db, Guid sender, string key, byte[] request)
    {
        (byte[] Request, Answer Answer)? kept = db.First<(byte[], Answer)?>(
            $"select request, status, body, type from answers where sender = {sender} and key = {key} and at > {clock.RealNow - _kept}",
            row => (row.Bytes(0), new Answer(row.Int(1), row.Bytes(2), row.Text(3))));
        if (kept is null && _discreet.TryGetValue((sender, key), out var discreet) && discreet.Answer.StillGood!(db))
            kept = (discreet.Request, discreet.Answer);
        if (kept is null)
            return null;
        return kept.Value.Request.AsSpan().SequenceEqual(request)
            ? kept.Value.Answer
            : throw new Refusal(422, "The key belongs to another request");
    }

    public void Keep(Db db, Guid sender, string key, byte[] request, Answer answer)
    {
        DateTime now = clock.RealNow;
        if (answer.StillGood is null)
            db.Run($"""
                insert or replace into answers (sender, key, request, status, type, body, at)
                values ({sender}, {key}, {request}, {answer.Status}, {answer.ContentType}, {answer.Body}, {now})
                """);
        else
            db.WhenDone(() => KeepDiscreetly((sender, key), (request, answer, now)));
        db.Run($"delete from answers where at <= {now - _kept}");
    }

    /// <summary>Identifies a request, so that another one under the same key is noticed.</summary>
    public static byte[] Mark(Call call) => Mark($"{call.Http.Request.Method} {call.Http.Request.Path}", call.RawBody);

    /// <inheritdoc cref="Mark(Call)"/>
    public static byte[] Mark(string where, ReadOnlySpan<byte> content)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes($"{where}\n"));
        hash.AppendData(content);
        return hash.GetHashAndReset();
    }

    private void KeepDiscreetly((Guid Sender, string Key) name, (byte[] Request, Answer Answer, DateTime At) kept)
    {
        _discreet.Remove(name);
        while (_discreet.Count == MostDiscreet || (_discreet.Count > 0 && _discreet.GetAt(0).Value.At <= kept.At - _kept))
            _discreet.RemoveAt(0);
        _discreet.Add(name, kept);
    }
}
