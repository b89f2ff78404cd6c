using Brevant;

/// <summary>A designer's numbers for the map.</summary>
public static class MapConstant
{
    /// <summary>`missing` while the master data has none of that name.</summary>
    public static float Get(string key, float missing) =>
        MasterDataManager.IsValid() && MasterDataManager.I.TryGetvalueTmpDataFromKey(key, out var value)
            ? value
            : missing;
}
