/*
 * Turns a finished report into the bytes of an encrypted file. Seal compresses first, since
 * encrypted bytes no longer shrink, then encrypts with AES-GCM. The result is two marks, the nonce
 * in clear and the ciphertext with its tag; the gzip chunks, behind two marks of their own, lie
 * inside the ciphertext.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using Org.BouncyCastle.Crypto.Engines;
using Org.BouncyCastle.Crypto.Modes;
using Org.BouncyCastle.Crypto.Parameters;

namespace Zarn.CrashReports;

/// <summary>Compresses and encrypts reports, so that only the crash server can read players' data in them.</summary>
internal static class ReportCipher
{
    /// <summary>
    /// A report of 70,000 bytes is cut into 32,768, 32,768 and 4,464, and each piece is compressed
    /// by itself.
    /// </summary>
    private const int BytesPerChunk = 32 * 1024;
    private const int NonceBytes = 16;
    private const int TagBits = 128;

    public static byte[] Seal(byte[] report, string hexKey)
    {
        // GCM must not see a nonce twice under one key, so each call draws a new one.
        byte[] nonce = RandomNumberGenerator.GetBytes(NonceBytes);
        using MemoryStream file = new();
        using BinaryWriter output = new(file);
        output.Write(0xE0000001);
        output.Write(0xE1000001);
        output.Write(nonce);
        // A key that isn't hexadecimal throws here; CrashReportClient then logs a warning and
        // writes no file.
        output.Write(Encrypt(Compress(report), Convert.FromHexString(hexKey), nonce));
        return file.ToArray();
    }

    private static byte[] Compress(byte[] report)
    {
        using MemoryStream packed = new();
        using BinaryWriter output = new(packed);
        output.Write(0xC0000001);
        output.Write(0xC1000001);
        foreach (byte[] slice in report.Chunk(BytesPerChunk))
        {
            using MemoryStream chunk = new();
            // Closed before the length is read, because gzip writes its last bytes on closing.
            using (GZipStream gzip = new(chunk, CompressionLevel.Optimal, leaveOpen: true))
                gzip.Write(slice);
            output.Write((int)chunk.Length);
            output.Write(chunk.ToArray());
        }
        return packed.ToArray();
    }

    private static byte[] Encrypt(byte[] plain, byte[] key, byte[] nonce)
    {
#pragma warning disable CA5351 // The hash only brings the key to the right length; it needn't be secure.
        byte[] digest = MD5.HashData(key);
#pragma warning restore CA5351
        // .NET's own cipher supports only nonces of 12 bytes.
        GcmBlockCipher cipher = new(new AesEngine());
        cipher.Init(forEncryption: true, new AeadParameters(new KeyParameter(digest), TagBits, nonce));
        byte[] encrypted = new byte[cipher.GetOutputSize(plain.Length)];
        int length = cipher.ProcessBytes(plain, 0, plain.Length, encrypted, 0);
        // Writes what ProcessBytes held back, then the 16-byte tag: 1000 bytes become 1016.
        cipher.DoFinal(encrypted, length);
        return encrypted;
    }
}
