using Brevant;

/// A designer's numbers for the map.
public static class MapConstant
{
    /// `missing` while the master data has none of that name.
    public static float Get(string key, float missing) =>
        MasterDataManager.IsValid() && MasterDataManager.I.TryGetvalueTmpDataFromKey(key, out var value)
            ? value
            : missing;
}
