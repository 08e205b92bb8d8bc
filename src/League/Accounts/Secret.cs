using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;

namespace Zarn.League.Accounts;

/// <summary>
/// A ticket: the id of a record and a random word. The league keeps the word's hash alone, so that its files let nobody in.
/// </summary>
internal static class Secret
{
    private const int WordBytes = 32;

    public static (string Ticket, byte[] Hash) New(Guid id)
    {
        string word = Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(WordBytes));
        return ($"{id:N}.{word}", Hash(word));
    }

    /// <summary>What stands for a device in the league's files, because its id opens a profile by itself. It can't ever change.</summary>
    public static Guid Hidden(Guid device) => new(SHA256.HashData(device.ToByteArray()).AsSpan(0, 16));

    /// <summary>The record that a ticket belongs to, or null when it is none.</summary>
    public static Guid? IdOf(string ticket) =>
        ticket.Split('.') is [var id, _] && Guid.TryParseExact(id, "N", out Guid found) ? found : null;

    public static bool Fits(string ticket, byte[] hash) =>
        CryptographicOperations.FixedTimeEquals(Hash(ticket[(ticket.IndexOf('.', StringComparison.Ordinal) + 1)..]), hash);

    private static byte[] Hash(string word) => SHA256.HashData(Encoding.UTF8.GetBytes(word));
}
