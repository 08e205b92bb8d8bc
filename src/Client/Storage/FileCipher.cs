using System.Security.Cryptography;
using System.Text;

namespace Zarn.Storage;

/// <summary>Encrypts whole files with AES-256 in CBC mode, all with the same key and initial vector.</summary>
public sealed class FileCipher
{
    private const int KeyBytes = 32;
    private const int VectorBytes = 16;
    private const int Iterations = 2;

    private readonly byte[] _key;
    private readonly byte[] _vector;

    public FileCipher(StorageSettings settings)
    {
        // Weak by today's standards, but fixed by the format of existing files. It only has to keep curious players out.
        byte[] derived = Rfc2898DeriveBytes.Pbkdf2(
            settings.PassPhrase, Encoding.ASCII.GetBytes(settings.Salt), Iterations, HashAlgorithmName.SHA1, KeyBytes + VectorBytes);
        (_key, _vector) = (derived[..KeyBytes], derived[KeyBytes..]);
    }

    public byte[] Encrypt(byte[] plain)
    {
        using Aes aes = CreateAes();
        return aes.EncryptCbc(plain, _vector);
    }

    /// <summary>Throws a <see cref="CryptographicException"/> when the bytes are damaged or were written with another key.</summary>
    public byte[] Decrypt(byte[] encrypted)
    {
        using Aes aes = CreateAes();
        return aes.DecryptCbc(encrypted, _vector);
    }

    private Aes CreateAes()
    {
        Aes aes = Aes.Create();
        aes.Key = _key;
        return aes;
    }
}
