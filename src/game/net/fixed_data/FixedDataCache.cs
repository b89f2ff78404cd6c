using System.Security.Cryptography;
using Brevant.Security;
using Tidewell.Serialization.MessagePack;

namespace Brevant.Net;

/// <summary>The tables as files, one each, encrypted. Any thread may call, one at a time for a table.</summary>
sealed class FixedDataCache(MessagePackFormatter formatter)
{
    const string DirName = "FixedData";

    readonly string m_Root = Directory.CreateDirectory(Path.Combine(Device.DataFolder, "cache", DirName)).FullName;

    /// <summary>Returns null when there is no file, or when it differs from the server's table.</summary>
    public FixedDataLoadResponse? TryRead(FixedDataSummary summary)
    {
        var file = GetFullFilePath(summary.Type);
        if (!File.Exists(file))
            return null;
        try
        {
            var body = Crypto.Decrypt(File.ReadAllBytes(file));
            return ComputeHash(body) == summary.Hash ? Deserialize(body) : null;
        }
        catch (Exception error)
        {
            AppLog.Net.Error("FixedData Deserialize {0}\nError : {1}", summary.Type, error);
            return null;
        }
    }

    public FixedDataLoadResponse WriteAndDeserialize(FixedDataSummary summary, byte[] body)
    {
        var response = Deserialize(body);
        WriteFile(summary.Type, body);
        return response;
    }

    /// <summary>Returns whether the body has the hash that the server announced. The caller refuses any other: the game would keep a damaged table until its next change.</summary>
    public static bool IsIntact(FixedDataSummary summary, byte[] body)
    {
        var hash = ComputeHash(body);
        if (hash == summary.Hash)
            return true;
        AppLog.Net.Error("check hash Different {0} ComputeHash:{1} Summary:{2}", summary.Type, hash, summary.Hash);
        return false;
    }

    FixedDataLoadResponse Deserialize(byte[] body) =>
        formatter.Deserialize<FixedDataLoadResponse>(body) ?? throw new InvalidDataException("an empty table");

    void WriteFile(FixedDataType type, byte[] body)
    {
        try
        {
            var file = GetFullFilePath(type);
            File.WriteAllBytes(file + ".new", Crypto.Encrypt(body));
            File.Move(file + ".new", file, true);
        }
        catch (Exception error)
        {
            AppLog.Net.Error("FixedData Write Error : {0}", error);
        }
    }

    string GetFullFilePath(FixedDataType type) => Path.Combine(m_Root, Hash.ComputeMD5($"{DirName}::{type}"));

    static string ComputeHash(byte[] body) => Convert.ToHexStringLower(SHA256.HashData(body));
}
