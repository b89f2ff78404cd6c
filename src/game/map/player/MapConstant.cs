using Brevant;

/// <summary>Settings of the map from the master data.</summary>
public static class MapConstant
{
    /// <summary>Returns `missing` when the master data has no such key.</summary>
    public static float Get(string key, float missing) =>
        MasterDataManager.IsValid() && MasterDataManager.I.TryGetvalueTmpDataFromKey(key, out var value)
            ? value
            : missing;
}
