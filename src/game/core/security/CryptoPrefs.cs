using System.Security.Cryptography;
using System.Text;

namespace Quorix;

/// <summary>
/// Small settings in the engine's preferences, where neither their names nor their values can be read. `Initialize` comes first; only asking for what was
/// never stored needs none. Text that ends with U+0000 loses those characters.
/// </summary>
public static class CryptoPrefs
{
    static string sKEY = "",
        sIV = "";
    static bool sInitialized;

    public static void Initialize<T>()
        where T : CryptoPrefsConfig, new()
    {
        var config = new T();
        sKEY = config.GetKey();
        sIV = config.GetIV();
        sInitialized = true;
    }

    public static void SetString(string key, string val) => Preferences.Set(GetHash(key), Encrypt(val));

    public static string GetString(string key, string defaultValue)
    {
        var stored = Preferences.Get(GetHash(key), defaultValue);
        return stored == defaultValue ? defaultValue : Decrypt(stored);
    }

    public static void SetInt(string key, int val) => SetString(key, val.ToString());

    public static void SetFloat(string key, float val) => SetString(key, val.ToString());

    public static int GetInt(string key, int defaultValue) =>
        int.TryParse(GetString(key, defaultValue.ToString()), out var value) ? value : defaultValue;

    public static float GetFloat(string key, float defaultValue) =>
        float.TryParse(GetString(key, defaultValue.ToString()), out var value) ? value : defaultValue;

    public static bool HasKey(string key) => Preferences.Has(GetHash(key));

    public static void DeleteKey(string key) => Preferences.Delete(GetHash(key));

    /// <summary>Copies what is stored, also when nobody can decrypt it.</summary>
    internal static void Copy(string key, string to) => Preferences.Set(GetHash(to), Preferences.Get(GetHash(key), ""));

    /// <summary>Deletes all of the engine's preferences, also those that others store there.</summary>
    public static void DeleteAll() => Preferences.DeleteAll();

    public static void Save() => Preferences.Save();

    static string GetHash(string key) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(key)));

    static string Encrypt(string rawString)
    {
        using var aes = CreateCipher();
        return Convert.ToBase64String(
            aes.EncryptCbc(Encoding.UTF8.GetBytes(rawString), Convert.FromBase64String(sIV), PaddingMode.Zeros)
        );
    }

    static string Decrypt(string encString)
    {
        using var aes = CreateCipher();
        return Encoding
            .UTF8.GetString(
                aes.DecryptCbc(Convert.FromBase64String(encString), Convert.FromBase64String(sIV), PaddingMode.Zeros)
            )
            .TrimEnd('\0');
    }

    static Aes CreateCipher()
    {
        if (!sInitialized)
            throw new InvalidOperationException("not initialized");
        var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(sKEY);
        return aes;
    }
}
