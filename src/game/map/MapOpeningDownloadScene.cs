/*
 * Collects what is to be fetched and lets the scene base download it. OnStartCreateSceneImpl loads
 * the built-in PreDownloadList, from which the overrides for sounds, atlases and assets then
 * answer. As soon as the scene is complete it ends itself, so the scene that pushed it carries on.
 */
using Brevant;
using Quorix;

/// <summary>Downloads what a new player needs after his first battle, and leads back at once.</summary>
public class MapOpeningDownloadScene : AppGameScene
{
    const string ListPath = "OpeningDownloadList",
        LiveObjects = "live/track/objects/";
    const int NumberLength = 7;
    static readonly string[] s_Pictures = ["ornamenticon/", "myroom/object/thumb/", "gifticon/"];

    PreDownloadList m_List;

    public override FadeConfig GetFadeConfig() => FadeConfig.NONE;

    protected override bool IsPreDownloadForceNotConfirm() => true;

    protected override SoundId.BGM[] GetBgmId() => Array.ConvertAll(m_List.BgmIds, id => (SoundId.BGM)id);

    protected override SoundId.SE[] GetSE() => Array.ConvertAll(m_List.SeIds, id => (SoundId.SE)id);

    protected override IEnumerable<AtlasType> GetPreDownloadAtlas() => m_List.AtlasTypes;

    /// <summary>
    /// Joins the fixed list with matching bundle names; if there are no names yet, the fixed list
    /// stands alone.
    /// </summary>
    protected override IEnumerable<string> PreDownloadListImpl() =>
        m_List.AssetPaths.Concat((ResourceManager.I.GetBundleNames() ?? []).Where(IsNeededSoon));

    /// <summary>Pictures of what can be won or bought, and the things in lives that have a number.</summary>
    static bool IsNeededSoon(string bundle) =>
        s_Pictures.Any(bundle.StartsWith)
        || bundle.StartsWith(LiveObjects)
            && bundle[LiveObjects.Length..] is { Length: >= NumberLength } name
            && int.TryParse(name[..NumberLength], out _);

    protected override void OnStartCreateSceneImpl()
    {
        // Has to happen before the base asks for sounds, atlases or assets, as those overrides
        // read m_List without a check.
        m_List = BuiltIn.Load<PreDownloadList>(ListPath)!;
        if (UIManager.IsValid())
            UIManager.I.IsLoadingFromOpMovie = true;
    }

    protected override void OnCompleteCreateSceneImpl() => Complete(null, null);

    /// <summary>
    /// Takes back the flag set at the start, so later loading isn't treated as part of the opening.
    /// </summary>
    protected override void OnCompleteDestroySceneImpl()
    {
        if (UIManager.IsValid())
            UIManager.I.IsLoadingFromOpMovie = false;
    }
}
