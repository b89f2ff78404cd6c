using Brevant.Audio;
using Brevant.Net;

namespace Brevant.Live;

/// <summary>The assets of a live game, which are loaded before the live starts.</summary>
public class ServiceAssetData : DataAsset
{
    public Data[] m_data = [];

    /// <summary>The assets that every live needs; null when the list is missing.</summary>
    public static ServiceAssetData? LoadCommon() => Load("Common");

    public static ServiceAssetData? Load(LiveGameType gameType) => Load(gameType.ToString());

    static ServiceAssetData? Load(string name) =>
        ResourceManager.IsValid() ? ResourceManager.I.LiveAssetHolder?.LoadAsset(name) as ServiceAssetData : null;

    /// <summary>The data for a game's setting, or else the first entry.</summary>
    public Data? Get(int settingId)
    {
        if (m_data is { Length: > 0 })
            return Array.Find(m_data, data => data.SettingId == settingId) ?? m_data[0];
        AppLog.Live.Error("ServiceAssetDataが正しく設定されていません");
        return null;
    }

    /// <summary>Objects, atlases, sounds.</summary>
    public IEnumerable<string> GetAssetPath(int settingId, int pellomaId)
    {
        if (Get(settingId) is not { } data)
            yield break;
        foreach (var path in data.Object ?? [])
            yield return path.Replace("{pellomaId}", pellomaId.ToString());
        foreach (var atlas in (data.AtlasStr ?? []).Select(AtlasUtility.GetType))
            yield return $"Atlas/{atlas}/{atlas}";
        foreach (int sound in data.Se ?? [])
            if (sound >= 1)
                yield return string.Format(SoundResourceHolder.SeAssetPathFormat, sound);
    }

    [Serializable]
    public class Data
    {
        public int SettingId;
        public string[] AtlasStr;
        public SoundId.SE[] Se;

        /// <summary>"{pellomaId}" in a path is the performer's id.</summary>
        public string[] Object;
    }
}
