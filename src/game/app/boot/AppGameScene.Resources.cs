/*
 * Gathers the paths a scene needs, starts their download while the scene is being created, and
 * brings in its sound and bundled engine scene. OnCreateScene sets the order: StartPreDownload,
 * then LoadAudio, which runs on while LoadBundleScene does its work, then ApplySound, the scene's
 * own creation hook, and FinishPreDownload last. Start and finish share m_SyncLoad and
 * m_PreDownload, so the lock taken at the start outlasts the download. On resume only ApplyBgm and
 * ApplySnapshot run again.
 */
using System.Collections;
using Brevant.Audio;
using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>What a scene brings in while it is created: files to download, sounds, an engine scene from a bundle.</summary>
public abstract partial class AppGameScene
{
    const float BgmFadeSeconds = 1.8f;

    LockHandle? m_SyncLoad;
    /// <summary>
    /// Stays null when the download is skipped or the confirmation gives another result than
    /// Download; FinishPreDownload then has nothing to wait for.
    /// </summary>
    IFuture<bool>? m_PreDownload;

    static bool HasSound => SoundManager.IsValid() && SoundManager.I.Initialized;

    protected virtual bool IsPreDownload() => true;

    protected virtual bool IsPreDownloadCancelable() => false;

    protected virtual bool IsPreDownloadForceNotConfirm() => false;

    /// <summary>Paths of the scene's own assets.</summary>
    protected virtual IEnumerable<string> PreDownloadListImpl() => [];

    protected virtual IEnumerable<AtlasType> GetPreDownloadAtlas() => [];

    protected virtual AtlasType[] GetCommonRequiredAtlas() => SceneConstants.CommonRequiredAtlas;

    public virtual IEnumerable<string> PreDownloadList()
    {
        foreach (var path in PreDownloadListImpl())
            yield return path;
        foreach (var path in SoundResourceHolder.PathsOf(GetBgmId(), GetSE()))
            yield return path;
        foreach (var atlas in GetCommonRequiredAtlas().Concat(GetPreDownloadAtlas()))
            yield return $"Atlas/{atlas}/{atlas}";
        if ((this as IRequireBundleEngineScene)?.GetRequiredBundleEngineSceneParam() is { } param)
            yield return param.Path;
    }

    /// <summary>Begins the download; the scene is created meanwhile, and its loads wait for their files.</summary>
    IEnumerator StartPreDownload()
    {
        if (!IsPreDownload() || !ResourceManager.IsValid() || !ResourceManager.I.Initialized)
            yield break;
        // In the scene's care, so the lock is also released when the scene goes before
        // FinishPreDownload.
        m_SyncLoad = this.Manage(ResourceManager.I.SyncLoad.HandledLock());
        // The list is a lazy iterator; the array gives the confirmation and the download the same
        // names and runs the overrides once.
        var names = PreDownloadList().ToArray();
        var confirm = ResourceManager.I.PreDownloader.PreDownloadConfirm(
            names,
            out _,
            IsPreDownloadCancelable(),
            IsPreDownloadForceNotConfirm()
        );
        yield return confirm.WaitForCompletion();
        if (confirm.Succeeded && confirm.Value == PreDownloader.Result.Download)
            m_PreDownload = ResourceManager.I.PreDownloader.PreDownloadImpl(names);
    }

    /// <summary>From then on loads take their time again, instead of holding up the frame.</summary>
    protected IEnumerator FinishPreDownload()
    {
        if (m_PreDownload is not null)
            yield return m_PreDownload.WaitForCompletion();
        this.Unmanage(m_SyncLoad);
        m_SyncLoad = null;
    }

    IEnumerator LoadBundleScene()
    {
        if ((this as IRequireBundleEngineScene)?.GetRequiredBundleEngineSceneParam() is not { } param)
            yield break;
        yield return this.Manage(new BundleEngineSceneHolder(param)).LoadScene();
    }

    /// <summary>
    /// Starts the loads together and returns one future for them. HasSound is not checked here, so
    /// the caller must do it.
    /// </summary>
    IFuture<bool> LoadAudio()
    {
        var loads = new List<IFuture>();
        foreach (var id in GetSE())
            loads.Add(SoundManager.I.LoadSe(id));
        foreach (var id in GetBgmId())
            if (id > 0)
                loads.Add(SoundManager.I.LoadBgmBundle(id));
        return FutureHelper.Combine(loads);
    }

    /// <summary>
    /// Call it only when HasSound is true: ChangeMode runs without the check that the other two
    /// make for themselves.
    /// </summary>
    void ApplySound()
    {
        ApplyBgm();
        ApplySnapshot();
        if (GetAudioMode() != AudioSettingMode.None)
            SoundManager.I.ChangeMode(GetAudioMode());
    }

    void ApplySnapshot()
    {
        if (HasSound && GetSnapshot() != MainMixer.Snapshot.None)
            SoundManager.I.ChangeSnapshot(GetSnapshot(), GetSnapShotChangeDuration());
    }

    void ApplyBgm()
    {
        // An empty array or a leading Keep does not match and leaves the music alone. With [Keep,
        // x], x may be loaded but nothing is played.
        if (HasSound && GetBgmId() is [not SoundId.BGM.Keep and var id, ..])
            SoundManager.I.PlayBgm(id, fadeTime: BgmFadeSeconds);
    }
}
