namespace Brevant;

/// The map's data on this device.
public static class GoogleMapManager
{
    static string CacheFolder => Path.Combine(Device.CacheFolder, "Google.Maps");

    public static void RemoveCache()
    {
        if (Directory.Exists(CacheFolder))
            Directory.Delete(CacheFolder, recursive: true);
    }
}
