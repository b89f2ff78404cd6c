/*
 * Shares an object's flag and state. `Set` stores a copy for the next sync; `OnReceive` drops
 * records that aren't newer, hands the flag to the receiver on the same object and plays an
 * appearance effect when the state has changed.
 */
using Brevant.Live;
using Brevant.Share;

namespace Brevant.Realtime;

/// <summary>Synchronises an object's flag, and the effects with which it appears and disappears.</summary>
public sealed class SyncInstrumentInfoHandler : SyncTrackHandlerBase<InstrumentTrackInfo>
{
    ITrackFlagReceiver? m_FlagReceiver;
    long m_lastReceived;
    InstrumentState m_LastState;

    protected override void OnCreated() => m_FlagReceiver = Object.Get<ITrackFlagReceiver>();

    /// <summary>
    /// The copy keeps later changes to the caller's fields out of the record that waits to be sent.
    /// </summary>
    public void Set(InstrumentTrackInfo info) =>
        UpdateValue(
            new InstrumentTrackInfo
            {
                Tick = info.Tick,
                Flag = info.Flag,
                ObjID = info.ObjID,
                InitialPosition = info.InitialPosition,
                InitialRotation = info.InitialRotation,
                StateInfo = info.StateInfo,
                Appearance = info.Appearance,
            }
        );

    /// <summary>A record that comes late changes nothing.</summary>
    protected override void OnReceive(InstrumentTrackInfo data)
    {
        // After tick 100, a record with 100 or 90 is ignored and 101 is taken. `Curr` holds even
        // an ignored record, as the base stores it first.
        if (data.Tick <= m_lastReceived)
            return;
        m_lastReceived = data.Tick;
        m_FlagReceiver?.OnReceive(data.Flag);
        var state = data.StateInfo?.State ?? InstrumentState.None;
        // The flag goes out with each newer record, the effect only with a new state; a missing
        // `StateInfo` counts as `None`.
        if (state != m_LastState)
            SyncAppearance.PlayAppearance(data, Object, 0);
        m_LastState = state;
    }
}
