using System;
using System.Security.Cryptography;

namespace Corvel;

/// <summary>The checksum of downloads, and the place where files would be disguised: they are stored as they are.</summary>
public static class Encryption
{
    /// <summary>32 upper-case digits.</summary>
    public static string md5(byte[] encrypt_data)
    {
        if (encrypt_data is null) throw new ArgumentNullException(null, "encrypt_string is null.");
        return Convert.ToHexString(MD5.HashData(encrypt_data));
    }

    public static string md5(string text) => text;

    public static byte[] xor(byte[] data, byte[] key) => data;

    public static byte[] xor(byte[] data) => data;
}
