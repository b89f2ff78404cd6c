/*
 * Remembers the revision last shown and calls `Show` only when the sample at the present tick has
 * another one. `Setup` supplies the part, and subclasses supply `Show` and may prepare the part in
 * `OnSetup`.
 */
using Brevant.Live;
using Brevant.Share;

namespace Quorix.Pelloma.Media;

/// <summary>Shows the newest event of one kind on a part of an object.</summary>
public abstract class PartTrackPlayer<TData, TPart> : TrackPlayer, IInstrumentExtendPlayer
    where TData : MediaTrackData
    where TPart : Component, IInstrumentCustomData
{
    TrackDataReceiver<TData> m_Receiver;
    TPart? m_Info;
    long? m_LastRevision;

    protected TPart? Part => m_Info.Exists() ? m_Info : null;

    /// <summary>The current sample, or the next one.</summary>
    protected TData? Current => m_Receiver.Current;

    public bool Setup(IInstrumentCustomData info)
    {
        // The cast throws for a part of another kind, so the caller must pick the matching player
        // beforehand.
        m_Info = (TPart)info;
        OnSetup(m_Info);
        return true;
    }

    protected virtual void OnSetup(TPart part) { }

    protected abstract void Show(TPart part, TData data);

    protected override void OnInitialize() => m_Receiver = AddReceiver<TData>();

    public override void Update()
    {
        m_Receiver.Seek(Timeline.Tick);
        if (Part is not { } part || Current is not { } current || current.Revision == m_LastRevision)
            return;
        // Noted only when the part exists, so a sample that arrives before `Setup` is still shown
        // afterwards.
        m_LastRevision = current.Revision;
        Show(part, current);
    }
}
