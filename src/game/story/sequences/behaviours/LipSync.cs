/*
 * Drives a mouth from a list of vowel shapes. The track resolves the controller and the clip takes
 * it over in OnCreate, so the track has to be created first. On progress the clip looks up the
 * shape for its time and sends it to the controller, which raises events for whoever moves the
 * mouth.
 */
using Quorix.Pelloma.LipSync;
using Quorix.Sequences;

namespace Brevant.Sequence;

/// <summary>Shapes of a mouth, evenly spread over a time.</summary>
public class LipSyncSequence : DataAsset
{
    /// <summary>
    /// Each entry holds for length / Count seconds: with 4 entries over 2 seconds, time 1.2 gives
    /// 1.2 / 2 * 4 = 2.4, so entry 2.
    /// </summary>
    public List<SimpleLipSyncData> entries = [];

    /// <summary>Seconds.</summary>
    public float length;

    /// <summary>None past the end.</summary>
    public SimpleLipSyncData? GetData(float time) =>
        time >= 0 && time < length && entries.Count > 0 ? entries[(int)(time / length * entries.Count)] : null;
}

[Serializable]
public class SimpleLipSyncData
{
    public LIPSYNC_VOWEL Vowel;
    public float Value;
}

/// <summary>Tells an actor's mouth how to move.</summary>
public class SequenceLipSyncController : Component, ILipSyncController
{
    public event LipSyncResetMouseEvent? OnLipSyncResetMouseEvent;
    public event LipSyncSetMouseValueEvent? OnLipSyncSetMouseValueEvent;

    public void SetLipSyncData(SimpleLipSyncData data)
    {
        // The reset comes first so that the former vowel doesn't remain beside the new one. A
        // value of 0 stops after the reset, which is how the mouth closes.
        OnLipSyncResetMouseEvent?.Invoke();
        if (data.Value > 0)
            OnLipSyncSetMouseValueEvent?.Invoke(data.Vowel, data.Value);
    }
}

public class LipSyncTrackBehaviour : TrackBehaviour
{
    public Binding lipSyncControllerBinding;

    public SequenceLipSyncController? LipSyncController { get; private set; }

    public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence) =>
        LipSyncController = resolver.Resolve<SequenceLipSyncController>(lipSyncControllerBinding);
}

/// <summary>Moves the mouth while it lasts, and closes it.</summary>
public class LipSyncClipBehaviour : ClipBehaviour
{
    /// <summary>
    /// Its Value is 0, so sending it only resets the mouth. All clips share it, so it must not be
    /// changed.
    /// </summary>
    static readonly SimpleLipSyncData Closed = new();

    public LipSyncSequence? sequence;
    public float offsetTime;
    SequenceLipSyncController? m_controller;

    public LipSyncSequence? Sequence => sequence;

    public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence, TrackBehaviour? track) =>
        m_controller = (track as LipSyncTrackBehaviour)?.LipSyncController;

    /// <summary>
    /// A missing sequence or a time outside its length closes the mouth.
    /// </summary>
    public override void OnProgress(float fromTime, float toTime) =>
        Send(sequence?.GetData(offsetTime + fromTime) ?? Closed);

    public override void OnEnd() => Send(Closed);

    void Send(SimpleLipSyncData data)
    {
        if (m_controller.Exists())
            m_controller.SetLipSyncData(data);
    }
}
