using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Brevant.Assets;

/// <summary>The one rule by which an asset's path becomes the name of its bundle. The packer names bundles by it too. Any thread may call.</summary>
public static class BundleNameConversion
{
    const string BundleExt = ".ab";
    const int HashDigits = 8;

    /// <summary>Bundles below these get a hashed end, so that their names can't be guessed.</summary>
    static readonly string[] s_AppendHashPath =
    [
        "Audio/Voice/",
        "Character/",
        "Event/",
        "Live/Scenes/",
        "Live/Stage/",
        "Live/Common/Transition/",
        "Live/Effect/LiveRankingRewardList/",
        "Map/Episode/",
        "Map/QuestThumbnail/",
        "Map/Story/",
        "OrnamentIcon/",
        "Tutorial/",
        "Textures/Banner/",
        "Sequence/",
        "Single/",
    ];
    static readonly Regex s_Regex = CreateRegex();
    static readonly ConcurrentDictionary<string, string> s_Cache = [];

    public static string ToBundleName(string path)
    {
        if (s_Cache.TryGetValue(path, out var known))
            return known;
        var name =
            s_Regex.IsMatch(path) ? GetAppendHashName(path)
            : path.EndsWith(BundleExt, StringComparison.Ordinal) ? path.ToLowerInvariant()
            : path.ToLowerInvariant() + BundleExt;
        return s_Cache[path] = name;
    }

    /// <summary>The path in lower case.</summary>
    public static string FromPath(string bundleName) =>
        bundleName[..^(s_Regex.IsMatch(bundleName) ? 1 + HashDigits + BundleExt.Length : BundleExt.Length)];

    public static string GetAppendHashName(string path)
    {
        var plain = path.ToLowerInvariant();
        if (plain.EndsWith(BundleExt, StringComparison.Ordinal))
            plain = plain[..^BundleExt.Length];
        var hash = HMACSHA1.HashData(Convert.FromBase64String(Misc.HK), Encoding.UTF8.GetBytes("abname::" + plain));
        return $"{plain}_{Convert.ToHexStringLower(hash)[..HashDigits]}{BundleExt}";
    }

    public static Regex CreateRegex() =>
        new(string.Join('|', s_AppendHashPath.Select(prefix => $"^(?i){prefix}.*$")), RegexOptions.Compiled);
}
