using System.Collections;
using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>The events that all scenes handle, and the ways back to the title.</summary>
public abstract partial class AppGameScene
{
    /// <summary>Dispatch these through `AppGameSceneManager`. The top scene takes them; `WaitDestroy` and `Escape` reach all.</summary>
    public enum AbstractEvent
    {
        ReturnTitle = 0,
        CacheClear = 1,
        ChangeScene = 2,
        SetupCamera = 3,
        WaitDestroy = 4,
        Escape = 5,
    }

    Camera? m_ResturnTitleViewClearCamera;

    /// <summary>Ends everything and begins again at the title.</summary>
    public static void ReturnTitle() => AppGameSceneManager.Dispatch(AbstractEvent.ReturnTitle);

    /// <summary>Shows a dialog with the texts of this error, then returns to the title.</summary>
    public static void Alert(ErrorCode code, ErrorCode baseErrorCode = ErrorCode.UNKNOWN)
    {
        if (UIManager.IsValid())
            UIManager.I.OpenErrorDialog(code, baseErrorCode).ObserveComplete(ReturnTitle);
        else
            ReturnTitle();
    }

    [SceneEventHandler(AbstractEvent.ReturnTitle)]
    public bool OnRecvReturnTitle()
    {
        OnReturnTitle();
        return true;
    }

    [SceneEventHandler(AbstractEvent.ChangeScene)]
    public bool ChangeScene(ChangeSceneParam param)
    {
        if (param.ReloadEngineSceneIfSameType && GetType() == param.Change)
            SetEngineSceneDirty();
        Change(param.Change, param.Param);
        return true;
    }

    [SceneEventHandler(AbstractEvent.SetupCamera)]
    public bool SetupCamera()
    {
        SetupCustomRendering();
        return true;
    }

    /// <summary>Delays the scene's destruction until the future completes.</summary>
    [SceneEventHandler(AbstractEvent.WaitDestroy)]
    public void RegisterDestroyWait(IFuture future) => m_waitOnDestroy = future;

    [SceneEventHandler(AbstractEvent.Escape)]
    public void OnAbstractEventEscape() => Escape();

    /// <summary>Deletes what was downloaded, says so, and returns to the title.</summary>
    [SceneEventHandler(AbstractEvent.CacheClear)]
    public bool OnCacheClear()
    {
        var block = BlockUI();
        AppAssetBundleLoader
            .RemoveCacheFile()
            .ObserveComplete(() =>
            {
                this.Unmanage(block);
                UIManager.I.OpenOkDialog(
                    "",
                    MessageId.CommonData.ClearCacheThenReturnToTitleConfirmMessage,
                    FadeOutToTitle
                );
            });
        return true;
    }

    void FadeOutToTitle()
    {
        var block = BlockUI();
        Fade.Out(0.5f, Color.White, () =>
        {
            this.Unmanage(block);
            ReturnTitle();
        });
    }

    protected virtual void OnReturnTitle()
    {
        OnReturnTitleViewClear();
        Reboot();
    }

    /// <summary>Shows one plain colour instead of the scene.</summary>
    protected void OnReturnTitleViewClear()
    {
        Main.SetEnableClearCamera(true);
        if (GetRequiredSceneName() == "" || EngineScene.Find(GetRequiredEngineSceneName()) is not { } scene)
            return;
        foreach (var stacker in GetComponentsInScene<AppUIStacker>(scene, false))
            stacker.Object.ActiveSelf = false;
        foreach (var effects in GetComponentsInScene<PostProcess.PostEffectController>(scene, false))
            effects.Enabled = false;
        foreach (var camera in GetComponentsInScene<Camera>(scene, false))
            camera.Enabled = false;
        if (!m_ResturnTitleViewClearCamera.Exists())
        {
            m_ResturnTitleViewClearCamera = new SceneObject("ViewClearCamera").Add<Camera>();
            m_ResturnTitleViewClearCamera.Clears = ClearKind.Color;
            m_ResturnTitleViewClearCamera.Background = ShareVR.IsVR ? Color.Black : Color.White;
            m_ResturnTitleViewClearCamera.Layers = 0;
        }
        m_ResturnTitleViewClearCamera.Enabled = true;
    }

    /// <summary>Restarts the game, once, however often this is called.</summary>
    public void Reboot()
    {
        if (AppGameSceneManager.Instance!.OnReboot())
            Run(_Reboot());
    }

    protected virtual IEnumerator _Reboot()
    {
        if (SoundManager.IsValid())
            SoundManager.I.StopBgm(BgmFadeSeconds);
        SetEngineSceneDirty();
        yield return AppGameSceneManager.Instance!.TellRest();
        if (ResourceManager.IsValid())
            yield return ResourceManager.I.OnReboot();
        StopAll();
        CommonObjects.Release();
        yield return BuiltIn.FreeUnused();
        EngineScene.Load(SceneConstants.Directory + "Main");
        Manager.Object.Destroy();
    }

    /// <summary>Stops everything that would use the managers until the new scene replaces them. What clears the screen stays.</summary>
    void StopAll()
    {
        for (var depth = 0; Manager.PeekScene(depth) is { } scene; depth++)
            scene.Enabled = false;
        foreach (var root in EngineScene.All.SelectMany(scene => scene.Roots).ToArray())
            if (root != m_ResturnTitleViewClearCamera?.Object && root.Get<Main>() is null)
                root.ActiveSelf = false;
    }
}
