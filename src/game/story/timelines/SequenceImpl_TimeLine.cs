/*
 * Runs a cut-scene made of timelines, one after another, on the `SequenceDirector` of its scene.
 * `LoadSetting` has to finish before `LoadParts`, which reads `m_Setting`, and `TakeDirector` has
 * to succeed before `PlayParts`. Clips with something to load are gathered in `m_loadHandles`,
 * loaded in `LoadParts` and told of the end in `StopDirector`.
 */
using System.Collections;
using Brevant.Audio;
using Quorix;
using Quorix.FutureEx;
using Quorix.Sequences;
using Quorix.Sequences.Example;

namespace Brevant.Sequence;

/// <summary>Plays cut-scenes that are the engine's timelines; their paths end with "_TL". What they need besides is listed at P + "_Download".</summary>
sealed class SequenceImpl_TimeLine(AppUIStacker stacker, string path) : SequenceImpl(stacker, path)
{
    /// <summary>What clips get that ask for user data.</summary>
    sealed class Param : IHandleSequenceEnd, TextLabelBehaviour.ILabelHandle
    {
        public Action? OnEnd => null;
        public Func<string, string>? OnReplace { get; set; } = Replace;
    }

    readonly List<ILoadHandle_TimeLine> m_loadHandles = [];
    SequenceSetting m_Setting = null!;
    SequenceDirector m_Director = null!;
    TimeLinePauseLocker? m_Pause;

    /// <summary>
    /// Made on first use and kept, so it mustn't be read before `TakeDirector`: a locker made with
    /// a null director would never pause anything.
    /// </summary>
    protected override IHasLockable Pause => m_Pause ??= new TimeLinePauseLocker(m_Director);
    protected override BindingResolver BindingResolver => m_Director.BindingResolver;

    protected override async IFuture<bool> LoadSetting()
    {
        var needs = await ResourceManager.I.Load<PreDownloadList>(Path + "_Download").ManualHandling();
        // The result is dropped, so this method returns once the setting is loaded, without
        // waiting for the downloads.
        _ = AppAssetBundleLoader.PreDownload([
            .. needs.AssetPaths,
            .. SoundResourceHolder.PathsOf(
                needs.BgmIds.Select(id => (SoundId.BGM)id),
                needs.SeIds.Select(id => (SoundId.SE)id)
            ),
        ]);
        m_Setting = await SequenceSetting.Load(Path).ManualHandling();
        return true;
    }

    protected override IEnumerator LoadParts()
    {
        m_loadHandles.AddRange(
            m_Setting
                .Settings.SelectMany(part => part.File.AllTracks)
                .SelectMany(track => track.Clips)
                .Select(clip => clip.Asset)
                .OfType<ILoadHandle_TimeLine>()
        );
        foreach (var handle in m_loadHandles)
            yield return handle.OnLoad();
    }

    protected override bool TakeDirector(SceneObject root) =>
        root.Get<SequenceDirector>() is { } director && (m_Director = director) is not null;

    protected override IEnumerator PlayParts(SequenceEvents events)
    {
        m_Director.SetKeyEventCallback(key => OnFireKey(events, key));
        foreach (var part in m_Setting.Settings)
        {
            BeginPart(!events.IsDisableSkip);
            m_Director.Play(part.File, new Param());
            // `IsPlaying` turns false at the timeline's end and also when `SkipPart` stops the
            // director, so a skip leads on to the next part.
            yield return WaitFor.Until(() => !m_Director.IsPlaying);
        }
    }

    protected override void SkipPart() => m_Director.Stop();

    protected override void StopDirector()
    {
        // The director may be unset, or gone with its scene; the clips are told of the end in
        // either case.
        if (m_Director.Exists())
            m_Director.Clear();
        foreach (var handle in m_loadHandles)
            handle.OnEnd();
    }
}
