using System.Collections;
using Quorix;
using Quorix.FutureEx;
using Quorix.Sequences;

namespace Brevant.Sequence;

/// <summary>What a cut-scene plays in its scene, one after another.</summary>
public class StorySetting : DataAsset
{
    [Serializable]
    public class SeqeunceSetting
    {
        public Quorix.Sequences.Sequence File;

        /// <summary>One that loops goes on until a change event is over.</summary>
        public PlayerMode PlayMode;
    }

    public SeqeunceSetting[] SequenceSettings = [];

    public static LoadingContext<StorySetting> Load(string path) =>
        ResourceManager.I.Load<StorySetting>(path + "_Setting");

    /// <summary>Loads the assets of all sequences.</summary>
    public IEnumerator LoadSequence()
    {
        foreach (var sequence in GetSequences())
            yield return sequence.Load();
    }

    /// <summary>Starts loading music and sounds, since one that comes late would show a busy sign over the picture.</summary>
    public void FetchSounds()
    {
        foreach (
            var part in GetSequences().SelectMany(sequence => sequence.AllTracks).SelectMany(track => track.Templates)
        )
            if (part is BgmClipBehaviour { m_BgmId: > 0 } music)
                SoundManager.I.LoadBgmBundle(music.m_BgmId);
            else if (part is PlaySoundEventKey { m_SoundId: > 0 } sound)
                SoundManager.I.LoadSe((SoundId.SE)sound.m_SoundId);
    }

    public IEnumerable<Quorix.Sequences.Sequence> GetSequences() => SequenceSettings.Select(setting => setting.File);

    /// <summary>Fails when the scene can't be loaded and the player doesn't want to try again.</summary>
    public static IFuture<EngineScene> LoadScene(string path, string sceneName) =>
        ResourceManager.I.LoadScene(path, sceneName).ManualHandling().Concat(_ => EngineScene.Find(sceneName)!);
}
