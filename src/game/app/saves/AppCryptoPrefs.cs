using System.Reflection;
using Quorix;

namespace Brevant;

/// <summary>The encrypted store: texts by key, and whole records by their class.</summary>
public static class AppCryptoPrefs
{
    /// <summary>Records that belong to the device and not to an account.</summary>
    static readonly PrefsKey[] s_Shared = [PrefsKey.Option, PrefsKey.Permission];

    /// <summary>Stands behind the key of a record that couldn't be read, so that nothing is written over it.</summary>
    const string Unread = ".unread";

    public static bool IsInitialized { get; private set; }

    /// <summary>The account whose token and progress are used, since one folder keeps those of several. Empty for the folder's own player.</summary>
    public static string Account { get; set; } = "";

    public static void Initialize()
    {
        CryptoPrefs.Initialize<Config>();
        IsInitialized = true;
    }

    public static void SetString(PrefsKey key, string val) => CryptoPrefs.SetString(GetPrefsKey(key), val);

    public static string GetString(PrefsKey key, string defaultValue) =>
        CryptoPrefs.GetString(GetPrefsKey(key), defaultValue);

    public static bool HasKey(PrefsKey key) => CryptoPrefs.HasKey(GetPrefsKey(key));

    public static void DeleteKey(PrefsKey key) => CryptoPrefs.DeleteKey(GetPrefsKey(key));

    public static void Save() => CryptoPrefs.Save();

    public static string GetPrefsKey(PrefsKey key) =>
        IsInitialized ? GetPrefsKey(key, Account) : throw new InvalidOperationException("not initialized");

    static string GetPrefsKey(PrefsKey key, string account) =>
        account == "" || s_Shared.Contains(key) ? key.ToString() : $"{key}/{account}";

    static IEnumerable<PrefsKey> Own => Enum.GetValues<PrefsKey>().Except(s_Shared);

    /// <summary>Deletes all that the account has here.</summary>
    public static void DeleteOwn()
    {
        foreach (var key in Own)
        {
            DeleteKey(key);
            CryptoPrefs.DeleteKey(GetPrefsKey(key) + Unread);
        }
    }

    /// <summary>Moves all records of another account to this one.</summary>
    public static void MoveFrom(string account)
    {
        foreach (var key in Own)
            Move(GetPrefsKey(key, account), GetPrefsKey(key));
        Save();
    }

    /// <summary>Another user goes on with this account: lays away the records of the one before him, and takes out what he has left here himself. Both are ids.</summary>
    public static void ChangeUser(string former, string next)
    {
        var kept = Own.Where(key => key != PrefsKey.AuthToken).Select(GetPrefsKey);
        foreach (var key in kept.SelectMany(key => (string[])[key, key + Unread]))
        {
            Move(key, $"{key}@{former}");
            Move($"{key}@{next}", key);
        }
        Save();
    }

    static void Move(string from, string to)
    {
        if (!CryptoPrefs.HasKey(from))
            return;
        CryptoPrefs.SetString(to, CryptoPrefs.GetString(from, ""));
        CryptoPrefs.DeleteKey(from);
    }

    public static string GetPrefsKey(Type type) =>
        GetPrefsKey(
            type.GetCustomAttribute<PrefsKeyAttribute>(false)?.GetPrefsKey()
                ?? throw new ArgumentException("implement (PrefsKeyAttribute)")
        );

    public static void SetData(PrefsData data) =>
        CryptoPrefs.SetString(GetPrefsKey(data.GetType()), PrefsJson.Write(data));

    public static bool HasData<T>()
        where T : PrefsData => CryptoPrefs.HasKey(GetPrefsKey(typeof(T)));

    public static T GetData<T>()
        where T : PrefsData, new()
    {
        var text = CryptoPrefs.GetString(GetPrefsKey(typeof(T)), "");
        if (text == "")
            return Fresh<T>();
        var data = PrefsJson.Read<T>(text);
        data.OnDeserialized();
        return data;
    }

    /// <summary>Reads a stored record. When it can't be read, returns false and gives a new one; the old text stays under a key of its own.</summary>
    public static bool TryGetData<T>(out T data)
        where T : PrefsData, new()
    {
        try
        {
            data = GetData<T>();
            return true;
        }
        catch (Exception)
        {
            var key = GetPrefsKey(typeof(T));
            CryptoPrefs.Copy(key, key + Unread);
            data = Fresh<T>();
            return false;
        }
    }

    static T Fresh<T>()
        where T : PrefsData, new()
    {
        var data = new T();
        data.Init();
        return data;
    }

    class Config : CryptoPrefsConfig
    {
        public override string GetKey() => Misc.PK;

        public override string GetIV() => Misc.PI;
    }
}
