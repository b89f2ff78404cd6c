using System.Collections;
using Brevant.Net;

namespace Quorix;

/// <summary>Pictures of the image server that aren't kept on this machine, such as the icons of users. Records hold their paths without the server.</summary>
public static class WebRequestImage
{
    const string UserIconPath = "user-profiles/";

    /// <summary>The full address of a stored path.</summary>
    public static string RestoreWebImageUrl(string url, string directory)
    {
        var (baseUrl, prefix) = ServerSetting.GetImageUrlInfo(url);
        return url == "" || IsFull(url, baseUrl) ? url : Join(baseUrl, directory + url.Replace(prefix, ""));
    }

    /// <summary>Joins both with one slash between them.</summary>
    internal static string Join(string server, string path) =>
        server.EndsWith('/') ? server + path.TrimStart('/') : server + path;

    /// <summary>The path to store of a full address.</summary>
    public static string TrimWebImageUrl(string url, string directory)
    {
        var (baseUrl, prefix) = ServerSetting.GetImageUrlInfo(url);
        return url == "" || url.Contains(':') && !IsFull(url, baseUrl)
            ? url
            : prefix + url.Replace(baseUrl + directory, "");
    }

    public static string RestoreUserIconUrl(string url) => RestoreWebImageUrl(url, UserIconPath);

    public static string TrimUserIconUrl(string url) => TrimWebImageUrl(url, UserIconPath);

    /// <summary>For the caller to run; none for an empty address, which fails at once. The picture belongs to who gets it.</summary>
    public static IEnumerator? DownloadTexture2D(string url, Action<Texture> onComplete, Action? onFailed)
    {
        if (url != "")
            return Download(RestoreWebImageUrl(url, ""), onComplete, onFailed);
        onFailed?.Invoke();
        return null;
    }

    public static RunningTask? DownloadTexture2D(
        Component host,
        string url,
        Action<Texture> onComplete,
        Action? onFailed
    ) => DownloadTexture2D(url, onComplete, onFailed) is { } download ? host.Run(download) : null;

    public static RunningTask? DownloadSprite(
        Component host,
        string url,
        float width,
        float height,
        Action<Sprite> onComplete,
        Action? onFailed
    ) =>
        DownloadTexture2D(
            host,
            url,
            texture => onComplete(Sprite.Create(texture, new Rect(0, 0, width, height), Vector2.Zero)),
            onFailed
        );

    public static RunningTask? DownloadUserIconOnLive(
        Component host,
        string url,
        float width,
        float height,
        Action<Sprite> onComplete,
        Action? onFailed
    ) => DownloadSprite(host, RestoreUserIconUrl(url), width, height, onComplete, onFailed);

    /// <summary>True for a full address. Those of local servers are known by their beginning, since they have no certificate.</summary>
    static bool IsFull(string url, string baseUrl) =>
        url.StartsWith("https:", StringComparison.Ordinal)
        || baseUrl != "" && url.StartsWith(baseUrl, StringComparison.Ordinal);

    static IEnumerator Download(string url, Action<Texture> onComplete, Action? onFailed)
    {
        using var call = new WebCall(url).Send();
        yield return call;
        var reading = call.Error is null ? Task.Run(call.Picture) : Task.FromResult<Texture?>(null);
        yield return reading;
        if (reading.Result is { } texture)
            onComplete(texture);
        else
            onFailed?.Invoke();
    }
}
