using System.Collections;
using Quorix;
using Quorix.AssetBundles;
using Quorix.FutureEx;
using Quorix.Sequences;

namespace Brevant.Sequence;

/// <summary>
/// Shows one cut-scene once: fetches it, sets its scene up, plays its parts one after another, and tidies up.
/// At a path P lie the scene, and the list of its parts as P + "_Setting".
/// </summary>
abstract class SequenceImpl(AppUIStacker stacker, string path)
{
    IFuture<bool>? m_Loading;

    /// <summary>Holds the bundle, since the parts load assets from bundles that are freed with this one.</summary>
    Holder? m_Bundle;
    EngineScene m_CurrentScene = EngineScene.Active;
    Air m_CurrentAir = new();

    /// <summary>The scene's cameras; none draws before its part shows it.</summary>
    Camera[] m_CtrlCamera = [];
    UISequence m_UISequence = null!;

    public string Path => path;

    string SceneName => System.IO.Path.GetFileName(path);

    /// <summary>Whoever needs the cut-scene to stand still holds this.</summary>
    protected abstract IHasLockable Pause { get; }
    protected abstract BindingResolver BindingResolver { get; }

    /// <summary>Fetches what can be fetched ahead. A second call does nothing.</summary>
    public IFuture<bool> Preload() => m_Loading ??= LoadBundle();

    async IFuture<bool> LoadBundle()
    {
        _ = AppAssetBundleLoader.PreDownload([path]);
        m_Bundle = await ResourceManager.I.LoadBundle(path + "_Setting").ManualHandling();
        return await LoadSetting();
    }

    protected abstract IFuture<bool> LoadSetting();

    /// <summary>What must be there before the scene is set up.</summary>
    protected abstract IEnumerator LoadParts();

    public IEnumerator Play(SequenceEvents events, Action onSkip)
    {
        using (UIManager.IsValid() && UIManager.I.Indicator.Exists() ? UIManager.I.Indicator.ShowLoading() : null)
            yield return Load(events, onSkip);
        yield return PlayParts(events);
    }

    IEnumerator Load(SequenceEvents events, Action onSkip)
    {
        // It opens while all else is loaded, and has no button before the first part begins.
        var screen = stacker.Push<UISequence>(
            UISequence.AssetPath,
            new UISequenceParam
            {
                OnSkip = () =>
                {
                    onSkip();
                    SkipPart();
                },
            }
        );
        var setting = Preload();
        yield return setting.WaitForCompletion();
        if (setting.Error is { } error)
            throw error;
        yield return LoadParts();
        var loading = StorySetting.LoadScene(path, SceneName);
        yield return loading.WaitForCompletion();
        m_CurrentScene = EngineScene.Active;
        m_CurrentAir = new Air();
        EngineScene.Active = loading.Value ?? throw loading.Error!;
        SceneObject[] roots = [.. loading.Value.Roots];
        yield return SetUp(roots);
        yield return screen.WaitForCompletion();
        m_UISequence = screen.Value;
        events.OnLoadScene?.Invoke(roots);
    }

    IEnumerator SetUp(SceneObject[] roots)
    {
        var director = Array.Find(roots, TakeDirector)
            ?? throw new InvalidDataException($"the scene {path} has no director");
        // An empty camera covers what the cameras of the world behind still draw.
        var cover = director.Add<Camera>();
        cover.Layers = 0;
        cover.Depth = Math.Max(0, Camera.Main?.Depth ?? 0) - 1;
        foreach (var actor in roots.SelectMany(root => root.GetAllInChildren<SequenceActor>()))
            yield return SetUp(actor);
        foreach (var root in roots)
        {
            if (root.Get<SequenceActor>() is null && root.Get<BindingHolder>() is { } things)
            {
                things.Object.SetLayer(Layer.Sequence, true);
                things.Register();
                BindingResolver.Set(root.Name, things);
                m_CtrlCamera = [.. things.Object.GetAllInChildren<Camera>().Where(camera => camera != cover)];
            }
            if (root.GetInChildren<AudioListener>() is { } listener)
                listener.Object.ActiveSelf = false;
        }
    }

    /// <summary>Takes the director of this object, if it has one.</summary>
    protected abstract bool TakeDirector(SceneObject root);

    IEnumerator SetUp(SequenceActor actor)
    {
        if (actor.Object.GetInChildren<ModelCombine>() is null)
            yield return actor.GenerateModel().WaitForCompletion();
        foreach (var holder in actor.Object.GetAllInChildren<BindingHolder>(inactiveToo: true))
            BindingResolver.Set($"{holder.Object.Name}_{actor.PellomaId}", holder);
        actor.Setup();
    }

    protected abstract IEnumerator PlayParts(SequenceEvents events);

    protected void BeginPart(bool canSkip)
    {
        foreach (var camera in m_CtrlCamera.Where(camera => camera.Exists()))
            camera.Object.ActiveSelf = false;
        m_UISequence.ShowSkipButton(canSkip);
    }

    protected void OnFireKey(SequenceEvents events, string key)
    {
        foreach (var heard in events.KeyEvents.Where(one => one.Name == key))
            heard.OnFire?.Invoke(Pause);
    }

    protected abstract void SkipPart();

    /// <summary>Replaces names in the texts. In the opening the robot has none of his own yet.</summary>
    protected static string Replace(string text) =>
        TalkUtil.ReplaceMessage(
            text,
            TalkUtil.GetUserName() is not "" and var given
                ? given
                : MessageDataManager.I.GetMessage(MessageId.CommonData.RobotTypeName)
        );

    /// <summary>Gives back what was there before, however far the cut-scene has come.</summary>
    public IEnumerator End(SequenceEvents events)
    {
        var closing = stacker.Pop();
        events.EndEvent?.OnFire?.Invoke(Pause);
        if (events.EndEvent?.Process is { } process)
            yield return process.WaitForCompletion();
        StopDirector();
        if (EngineScene.Find(SceneName) is { } scene)
        {
            // Unloading takes a while, and the scene's sun would light the town meanwhile.
            foreach (var root in scene.Roots)
                root.ActiveSelf = false;
            if (m_CurrentScene.IsLoaded)
            {
                EngineScene.Active = m_CurrentScene;
                // Activating the town's scene sets the light that the scene was saved with, not that of the current hour.
                m_CurrentAir.GiveBack();
            }
            yield return scene.Unload();
        }
        yield return closing.WaitForCompletion();
        m_Bundle?.Release();
    }

    protected abstract void StopDirector();
}
