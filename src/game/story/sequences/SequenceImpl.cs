using System.Collections;
using Quorix;
using Quorix.AssetBundles;
using Quorix.FutureEx;
using Quorix.Sequences;
using Quorix.Sequences.Example;

namespace Brevant.Sequence;

/// <summary>
/// Shows one cut-scene once: fetches it, sets its scene up, plays its parts one after another, and tidies up.
/// At a path P lie the scene, and the list of its parts as P + "_Setting".
/// </summary>
sealed class SequenceImpl(AppUIStacker stacker, string path)
{
    /// <summary>Receives the sequences' events, and replaces names in their texts.</summary>
    sealed class Param : IHandleKeyEvent, IPlaySoundEventHandler, TextLabelBehaviour.ILabelHandle
    {
        public Action<string>? OnFireKey { get; init; }
        public Action<int>? OnPlaySe { get; set; } = id => SoundManager.I.PlaySe((SoundId.SE)id);
        public Func<string, string>? OnReplace { get; set; } = text => TalkUtil.ReplaceMessage(text, RobotName);

        /// <summary>In the opening he has none of his own yet.</summary>
        static string RobotName =>
            TalkUtil.GetUserName() is not "" and var given
                ? given
                : MessageDataManager.I.GetMessage(MessageId.CommonData.RobotTypeName);
    }

    /// <summary>A part stands still so many seconds before its end, at which all that it shows would vanish.</summary>
    const float LastInstant = 0.001f;

    IFuture<StorySetting>? m_Setting;

    /// <summary>Holds the bundle, since the sequences load assets from bundles that are freed with this one.</summary>
    Holder? m_Bundle;
    UISequence? m_UISequence;

    /// <summary>The scene's cameras; none draws before its part shows it.</summary>
    Camera[] m_CtrlCamera = [];
    EngineScene m_CurrentScene = EngineScene.Active;
    Air m_CurrentAir = new();
    Director m_Director = null!;
    SequencePauseLocker m_Pause = null!;
    bool m_IsPartSkipped;

    public string Path => path;

    string SceneName => System.IO.Path.GetFileName(path);

    /// <summary>Fetches what can be fetched ahead. A second call does nothing.</summary>
    public IFuture<StorySetting> Preload() => m_Setting ??= LoadSetting();

    async IFuture<StorySetting> LoadSetting()
    {
        _ = AppAssetBundleLoader.PreDownload([path]);
        m_Bundle = await ResourceManager.I.LoadBundle(path + "_Setting").ManualHandling();
        var setting = await StorySetting.Load(path).ManualHandling();
        await SafeCoroutine.Start(ResourceManager.I, setting.LoadSequence()).ToFuture();
        return setting;
    }

    public IEnumerator Play(SequenceEvents events, Action onSkip)
    {
        using (UIManager.IsValid() && UIManager.I.Indicator.Exists() ? UIManager.I.Indicator.ShowLoading() : null)
            yield return Load(events, onSkip);
        m_Pause = new SequencePauseLocker(m_Director);
        m_Director.Prepare([.. m_Setting!.Value.GetSequences()], clear: false);
        foreach (var part in m_Setting.Value.SequenceSettings)
            yield return PlayPart(part, events);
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
                    m_IsPartSkipped = true;
                },
            }
        );
        var setting = Preload();
        yield return setting.WaitForCompletion();
        // Scenes that were preloaded may have been unloaded together with the previous scene.
        yield return (setting.Value ?? throw setting.Error!).LoadSequence();
        setting.Value.FetchSounds();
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
        m_Director = roots.Select(root => root.Get<Director>()).FirstOrDefault(found => found is not null)
            ?? throw new InvalidDataException($"the scene {path} has no director");
        m_Director.UpdateMode = DirectorUpdateMode.Manual;
        // An empty camera covers what the cameras of the world behind still draw.
        var cover = m_Director.Object.Add<Camera>();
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
                m_Director.BindingResolver.Set(root.Name, things);
                m_CtrlCamera = [.. things.Object.GetAllInChildren<Camera>()];
            }
            if (root.GetInChildren<AudioListener>() is { } listener)
                listener.Object.ActiveSelf = false;
        }
    }

    IEnumerator SetUp(SequenceActor actor)
    {
        if (actor.Object.GetInChildren<ModelCombine>() is null)
            yield return actor.GenerateModel().WaitForCompletion();
        foreach (var holder in actor.Object.GetAllInChildren<BindingHolder>(inactiveToo: true))
            m_Director.BindingResolver.Set($"{holder.Object.Name}_{actor.PellomaId}", holder);
        actor.Setup();
    }

    /// <summary>
    /// A looping part lasts until its change event's process is over; without a change event it ends at once.
    /// The last picture stays until the next part begins, or until the cover has closed over it.
    /// </summary>
    IEnumerator PlayPart(StorySetting.SeqeunceSetting part, SequenceEvents events)
    {
        foreach (var camera in m_CtrlCamera.Where(camera => camera.Exists()))
            camera.Object.ActiveSelf = false;
        var change = Array.Find(events.ChangeEvents, one => one.Name == part.File.AssetName);
        change?.OnFire?.Invoke(m_Pause);
        var loops = part.PlayMode == PlayerMode.Loop;
        m_UISequence!.ShowSkipButton(!loops && !events.IsDisableSkip);
        var param = new Param
        {
            OnFireKey = key =>
            {
                foreach (var heard in events.KeyEvents.Where(one => one.Name == key))
                    heard.OnFire?.Invoke(m_Pause);
            },
        };
        m_Director.UserData = param;
        m_Director.Play(part.File, part.PlayMode);
        m_IsPartSkipped = false;
        var end = part.File.Duration - LastInstant;
        while (loops ? change?.Process is { Completed: false } : !m_IsPartSkipped && m_Director.Time < end)
        {
            m_Director.UpdateManually(loops ? Clock.Delta : Math.Min(Clock.Delta, end - m_Director.Time));
            yield return null;
        }
        if (change?.Process is { } process)
            yield return process.WaitForCompletion();
    }

    /// <summary>Gives back what was there before, however far the cut-scene has come.</summary>
    public IEnumerator End(SequenceEvents events)
    {
        var closing = stacker.Pop();
        events.EndEvent?.OnFire?.Invoke(m_Pause);
        if (events.EndEvent?.Process is { } process)
            yield return process.WaitForCompletion();
        if (m_Director.Exists())
            m_Director.Stop();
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
}
