/*
 * Turns the clips of a song's sequence into events for mixer, actors, titles, lyrics, audience and
 * stage lights. The base track finds the dispatcher in the shared user data and hands the active
 * clip to Tell, where each track builds its own event. A null clip makes most tracks send a
 * neutral value, so that the last clip's effect doesn't linger.
 */
using Quorix.Sequences;
using Quorix.SimpleEvent;
using static Brevant.Audio.SingSequenceUtil;

namespace Brevant.Audio;

public class SingSequenceBehaviour : SequenceBehaviour;

/// <summary>Dispatches which clip is active; null between two clips.</summary>
public abstract class SongTrackBehaviour<TClip> : TrackBehaviour
    where TClip : ClipBehaviour
{
    public override void OnChangeClip(
        ClipBehaviour? fromClipBehaviour,
        float fromWeight,
        ClipBehaviour? toClipBehaviour,
        float toWeight
    )
    {
        // Only the first clip is told; while two overlap, the coming one has to wait until it is
        // the first. Without a dispatcher nothing happens.
        if (GetDispatcher(UserData) is { } dispatcher)
            Tell(dispatcher, fromClipBehaviour as TClip);
    }

    /// <summary>
    /// The clip is null when none is active or when it is of another kind.
    /// </summary>
    protected abstract void Tell(IDispatcher dispatcher, TClip? clip);
}

public class MixerVolumeClipBehaviour : ClipBehaviour
{
    public const float TalkVolume = 5,
        InterludeVolume = 5;

    public float Volume;
}

public class MixerVolumeTrackBehaviour : SongTrackBehaviour<MixerVolumeClipBehaviour>
{
    /// <summary>
    /// Between clips the volume sent is 0.
    /// </summary>
    protected override void Tell(IDispatcher dispatcher, MixerVolumeClipBehaviour? clip) =>
        dispatcher.Dispatch(Event.ChangeMixerVolume, new ChangeMixerVolumeParam(clip?.Volume ?? 0));
}

public class MixerSceneClipBehaviour : ClipBehaviour
{
    public int Scene;
}

public class MixerSceneTrackBehaviour : SongTrackBehaviour<MixerSceneClipBehaviour>
{
    protected override void Tell(IDispatcher dispatcher, MixerSceneClipBehaviour? clip)
    {
        // The clip's scene goes first, then the number in the user data. With neither, nothing is
        // sent and the mixer keeps its scene.
        if (clip is not null || HasMixerSceneNo(UserData))
            dispatcher.Dispatch(
                Event.ChangeMixerScene,
                new ChangeMixerSceneParam(clip?.Scene ?? GetMixerSceneNo(UserData))
            );
    }
}

public class ActorSettingClipBehaviour : ClipBehaviour
{
    public ActorSetting Mode;
}

public class ActorSettingTrackBehaviour : SongTrackBehaviour<ActorSettingClipBehaviour>
{
    /// <summary>
    /// Without a clip the actors are set to sing.
    /// </summary>
    protected override void Tell(IDispatcher dispatcher, ActorSettingClipBehaviour? clip) =>
        dispatcher.Dispatch(Event.ChangeActorSetting, new ChangeActorSettingParam(clip?.Mode ?? ActorSetting.Sing));
}

public class SingTitleClipBehaviour : ClipBehaviour
{
    public string Title = "";
}

public class SingTitleTrackBehaviour : SongTrackBehaviour<SingTitleClipBehaviour>
{
    protected override void Tell(IDispatcher dispatcher, SingTitleClipBehaviour? clip) =>
        dispatcher.Dispatch(Event.UpdateTitle, new UpdateTitleParam(clip?.Title));
}

public class SingLyricClipBehaviour : ClipBehaviour
{
    /// <summary>The number of the first line.</summary>
    public int Index;
    public bool IsActorOnly;
}

public class SingLyricTrackBehaviour : SongTrackBehaviour<SingLyricClipBehaviour>
{
    /// <summary>
    /// The song's lines in order; a clip's Index counts from 0 here.
    /// </summary>
    public string[] m_LyricList = [];

    protected override void Tell(IDispatcher dispatcher, SingLyricClipBehaviour? clip)
    {
        string[]? lines = clip is not { Index: >= 0 } ? [] : [.. m_LyricList.Skip(clip.Index).Take(PrefetchingCount)];
        // Only a missing clip clears the lines. A clip that yields no lines sends nothing, so
        // those shown before stay.
        if (clip is null)
            dispatcher.Dispatch(Event.UpdateLyric, new UpdateLyricParam(false, null));
        else if (lines.Length > 0)
            dispatcher.Dispatch(Event.UpdateLyric, new UpdateLyricParam(clip.IsActorOnly, lines));
    }
}

public class PsylliumColorClipBehaviour : ClipBehaviour
{
    /// <summary>The colour's number, from 1.</summary>
    public int ColorId;
}

public class PsylliumColorTrackBehaviour : SongTrackBehaviour<PsylliumColorClipBehaviour>
{
    /// <summary>
    /// Ids count from 1 and the list from 0, so id 3 takes element 2. Without a clip the position
    /// is -1, for which ElementAtOrDefault gives the default instead of throwing, as it does for an
    /// id beyond the list. The last argument tells the receiver that no clip is active.
    /// </summary>
    protected override void Tell(IDispatcher dispatcher, PsylliumColorClipBehaviour? clip) =>
        dispatcher.Dispatch(
            LiveAudience.RecvEvent.ChangePsylliumColor,
            new LiveAudience.ChangePsylliumColorParam(
                clip?.ColorId ?? 0,
                GetColorData(UserData)?.Psylliums.ElementAtOrDefault((clip?.ColorId ?? 0) - 1),
                clip is null
            )
        );
}

public class StageLightColorClipBehaviour : ClipBehaviour
{
    /// <summary>The colour's number, from 1.</summary>
    public int ColorId;
}

public class StageLightColorTrackBehaviour : SongTrackBehaviour<StageLightColorClipBehaviour>
{
    /// <summary>
    /// Looks the colour up by the same rule as the light sticks, but among BeamLights, and
    /// addresses the stage lights.
    /// </summary>
    protected override void Tell(IDispatcher dispatcher, StageLightColorClipBehaviour? clip) =>
        dispatcher.Dispatch(
            LiveStageLight.RecvEvent.ChangeColor,
            new LiveStageLight.ChangeColorParam(
                clip?.ColorId ?? 0,
                GetColorData(UserData)?.BeamLights.ElementAtOrDefault((clip?.ColorId ?? 0) - 1),
                clip is null
            )
        );
}
