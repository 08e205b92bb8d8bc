using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Zarn.League.Storage;

namespace Zarn.League.Live;

/// <summary>The keys to the live channel: signed web tokens that say who somebody is, for an hour. A restart changes nothing.</summary>
internal sealed class LiveTokens(Database database, LeagueClock clock)
{
    /// <summary>The league's own secret, made once.</summary>
    public const string Tables = "insert or ignore into settings (name, value) values ('live.key', randomblob(32));";

    private static readonly TimeSpan _life = TimeSpan.FromMinutes(60);
    private static readonly string _header = Base64Url.EncodeToString("""{"alg":"HS256","typ":"JWT"}"""u8);

    private readonly Lazy<byte[]> _key = new(() =>
        database.Read(db => db.First($"select value from settings where name = 'live.key'", row => row.Bytes(0)))!);

    public string For(Guid profile)
    {
        long ends = new DateTimeOffset(clock.RealNow + _life).ToUnixTimeSeconds();
        string content = $"{_header}.{Base64Url.EncodeToString(JsonSerializer.SerializeToUtf8Bytes(new Claims(profile, ends)))}";
        return $"{content}.{Sign(content)}";
    }

    /// <summary>Whom a token belongs to and when it ends, or null when it isn't one of ours.</summary>
    public (Guid Profile, DateTime Ends)? Read(string token)
    {
        int end = token.LastIndexOf('.');
        if (end < 0 || !CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(Sign(token[..end])), Encoding.UTF8.GetBytes(token[(end + 1)..])))
            return null;
        // What we have signed can be read.
        Claims claims = JsonSerializer.Deserialize<Claims>(Base64Url.DecodeFromChars(token.Split('.')[1]))!;
        return (claims.sub, DateTimeOffset.FromUnixTimeSeconds(claims.exp).UtcDateTime);
    }

    private string Sign(string content) => Base64Url.EncodeToString(HMACSHA256.HashData(_key.Value, Encoding.UTF8.GetBytes(content)));

    // Named by the standard for web tokens.
    private sealed record Claims(Guid sub, long exp);
}
