using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Zarn.League.Storage;

namespace Zarn.League.Live;

/// <summary>Makes and reads the tokens for the live channel: signed, valid for an hour, and still valid after a restart.</summary>
internal sealed class LiveTokens(Database database, LeagueClock clock)
{
    /// <summary>The key that signs the tokens, made when the league starts for the first time.</summary>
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

    /// <summary>A token's player and when it ends, or null when we haven't signed it.</summary>
    public (Guid Profile, DateTime Ends)? Read(string token)
    {
        int end = token.LastIndexOf('.');
        if (end < 0 || !CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(Sign(token[..end])), Encoding.UTF8.GetBytes(token[(end + 1)..])))
            return null;
        // The signature is ours, so the content is well-formed.
        Claims claims = JsonSerializer.Deserialize<Claims>(Base64Url.DecodeFromChars(token.Split('.')[1]))!;
        return (claims.sub, DateTimeOffset.FromUnixTimeSeconds(claims.exp).UtcDateTime);
    }

    private string Sign(string content) => Base64Url.EncodeToString(HMACSHA256.HashData(_key.Value, Encoding.UTF8.GetBytes(content)));

    // The members' names are fixed by the standard for web tokens.
    private sealed record Claims(Guid sub, long exp);
}
