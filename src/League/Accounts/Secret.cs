using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;

namespace Zarn.League.Accounts;

/// <summary>
/// Makes and checks tickets. A ticket is the id of a record and a random word. Only the word's hash is saved, so that nobody can sign
/// in with what stands in the league's files.
/// </summary>
internal static class Secret
{
    private const int WordBytes = 32;

    public static (string Ticket, byte[] Hash) New(Guid id)
    {
        string word = Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(WordBytes));
        return ($"{id:N}.{word}", Hash(word));
    }

    /// <summary>
    /// The id under which a device is saved. A device's own id is enough to sign in, so it mustn't stand in the files. This function
    /// can never change, or devices would lose their profiles.
    /// </summary>
    public static Guid Hidden(Guid device) => new(SHA256.HashData(device.ToByteArray()).AsSpan(0, 16));

    /// <summary>The id of the record that a ticket belongs to, or null when the text isn't a ticket.</summary>
    public static Guid? IdOf(string ticket) =>
        ticket.Split('.') is [var id, _] && Guid.TryParseExact(id, "N", out Guid found) ? found : null;

    public static bool Fits(string ticket, byte[] hash) =>
        CryptographicOperations.FixedTimeEquals(Hash(ticket[(ticket.IndexOf('.', StringComparison.Ordinal) + 1)..]), hash);

    private static byte[] Hash(string word) => SHA256.HashData(Encoding.UTF8.GetBytes(word));
}
