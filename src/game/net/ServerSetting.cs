namespace Brevant.Net;

/// <summary>Where the servers are. Each address is a setting of the machine until the program names another.</summary>
public static class ServerSetting
{
    /// <summary>The game server, without a slash behind it.</summary>
    public static string ApiBaseUrl
    {
        get => field ??= Settings.Get("ApiBaseUrl");
        set;
    }

    /// <summary>Bundles and data files; ends with a slash, as that of the images does.</summary>
    public static string AssetBaseUrl
    {
        get => field ??= Settings.Get("AssetBaseUrl");
        set;
    }
    public static string FixedDataBaseUrl
    {
        get => field ??= Settings.Get("FixedDataBaseUrl");
        set;
    }
    public static string ImageBaseUrl
    {
        get => field ??= Settings.Get("ImageBaseUrl");
        set;
    }

    /// <summary>Prefix of addresses on the image server.</summary>
    public static string ImageHostPrefix { get; set; } = "vq:";

    public static (string BaseUrl, string Prefix) GetImageUrlInfo(string url) => (ImageBaseUrl, ImageHostPrefix);
}
