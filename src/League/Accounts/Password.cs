using System.Security.Cryptography;

namespace Zarn.League.Accounts;

/// <summary>A password in the form in which it is saved: a slow, salted hash.</summary>
internal sealed record Password(byte[] Salt, byte[] Hash)
{
    private const int Rounds = 600_000;
    private const int Bytes = 32;

    public static Password Of(string text) => Of(text, RandomNumberGenerator.GetBytes(16));

    public bool Is(string text) => CryptographicOperations.FixedTimeEquals(Of(text, Salt).Hash, Hash);

    private static Password Of(string text, byte[] salt) =>
        new(salt, Rfc2898DeriveBytes.Pbkdf2(text, salt, Rounds, HashAlgorithmName.SHA256, Bytes));
}
