using System.Security.Cryptography;
using System.Text;

namespace Game;

// The cipher between client and web server: the key is the 32 bytes of a text, the start vector is zero. Bad input is an error.
public static class CryptoAES256
{
    static readonly byte[] zero = new byte[16];

    public static string AES_encrypt(string Input, string key)
    {
        using var aes = Cipher(key);
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(Input), zero));
    }

    public static string AES_decrypt(string Input, string key)
    {
        using var aes = Cipher(key);
        return Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(Input), zero));
    }

    static Aes Cipher(string key)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(key);
        if (bytes.Length != 32) throw new CryptographicException("The transport key has not 32 bytes");
        var aes = Aes.Create();
        aes.Key = bytes;
        return aes;
    }
}
