namespace Brevant.Net;

/// <summary>The settings of a game inside a live. Each text is one record, packed like an answer, as Base64.</summary>
[Serializable]
public class LiveGamePrepare
{
    public LiveGameType LiveGameType;
    public int LiveGameSettingId;
    public int[] LiveShopCategoryList;
    public string[] Base64RoundSettings;
    public string Base64ExtraSetting;
    public string[] Base64ExtraRoundSettings;

    /// <summary>The settings of all rounds, or null for a game without.</summary>
    public T[]? DeserializeRoundSettings<T>() => DecodeAll<T>(Base64RoundSettings);

    public T[]? DeserializeExtraRoundSettings<T>() => DecodeAll<T>(Base64ExtraRoundSettings);

    public T DeserializeExtraSetting<T>() => DecodeBase64<T>(Base64ExtraSetting);

    /// <summary>Reads a record exactly as an answer of the server is read.</summary>
    public T DecodeBase64<T>(string targetBase64) =>
        NetworkManager.I.ApiOptions.Serializer.Deserialize<T>(Convert.FromBase64String(targetBase64))!;

    T[]? DecodeAll<T>(string[]? texts) => texts is { Length: > 0 } ? Array.ConvertAll(texts, DecodeBase64<T>) : null;
}
