using System.Collections;
using Quorix;
using Quorix.FutureEx;
using Quorix.Sequences;
using Quorix.Sequences.Example;

namespace Brevant.Sequence;

/// <summary>Plays the game's own sequences, whose people have faces and mouths.</summary>
sealed class SequenceImpl_Sequence(AppUIStacker stacker, string path) : SequenceImpl(stacker, path)
{
    /// <summary>Receives the sequences' events, and replaces names in their texts.</summary>
    sealed class Param : IHandleKeyEvent, IPlaySoundEventHandler, TextLabelBehaviour.ILabelHandle
    {
        public Action<string>? OnFireKey { get; init; }
        public Action<int>? OnPlaySe { get; set; } = id => SoundManager.I.PlaySe((SoundId.SE)id);
        public Func<string, string>? OnReplace { get; set; } = Replace;
    }

    /// <summary>A part stands still so many seconds before its end, at which all that it shows would vanish.</summary>
    const float LastInstant = 0.001f;

    StorySetting m_Setting = null!;
    Director m_Director = null!;
    SequencePauseLocker? m_Pause;
    bool m_IsPartSkipped;

    protected override IHasLockable Pause => m_Pause ??= new SequencePauseLocker(m_Director);
    protected override BindingResolver BindingResolver => m_Director.BindingResolver;

    protected override async IFuture<bool> LoadSetting()
    {
        m_Setting = await StorySetting.Load(Path).ManualHandling();
        await SafeCoroutine.Start(ResourceManager.I, m_Setting.LoadSequence()).ToFuture();
        return true;
    }

    protected override IEnumerator LoadParts()
    {
        // Scenes that were preloaded may have been unloaded together with the previous scene.
        yield return m_Setting.LoadSequence();
        m_Setting.FetchSounds();
    }

    protected override bool TakeDirector(SceneObject root)
    {
        if (root.Get<Director>() is not { } director)
            return false;
        m_Director = director;
        m_Director.UpdateMode = DirectorUpdateMode.Manual;
        return true;
    }

    protected override IEnumerator PlayParts(SequenceEvents events)
    {
        m_Director.Prepare([.. m_Setting.GetSequences()], clear: false);
        foreach (var part in m_Setting.SequenceSettings)
            yield return PlayPart(part, events);
    }

    /// <summary>
    /// A looping part lasts until its change event's process is over; without a change event it ends at once.
    /// The last picture stays until the next part begins, or until the cover has closed over it.
    /// </summary>
    IEnumerator PlayPart(StorySetting.SeqeunceSetting part, SequenceEvents events)
    {
        var loops = part.PlayMode == PlayerMode.Loop;
        BeginPart(!loops && !events.IsDisableSkip);
        var change = Array.Find(events.ChangeEvents, one => one.Name == part.File.AssetName);
        change?.OnFire?.Invoke(Pause);
        m_Director.UserData = new Param { OnFireKey = key => OnFireKey(events, key) };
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

    protected override void SkipPart() => m_IsPartSkipped = true;

    protected override void StopDirector()
    {
        if (m_Director.Exists())
            m_Director.Stop();
    }
}
