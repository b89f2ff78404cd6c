/*
 * Shares an object's flag: `Set` stores a copy of the info for the next sync, and `OnReceive`
 * passes the flag to the receiver found on the same object. Nothing is compared, so the receiver
 * gets the flag with each record, changed or not.
 */
using Quorix.Pelloma.Media;

namespace Brevant.Realtime;

/// <summary>Synchronises an object's flag, to which its parts react.</summary>
public sealed class SyncObjectInfoHandler : SyncTrackHandlerBase<ObjectTrackInfo>
{
    ITrackFlagReceiver? m_FlagReceiver;

    protected override void OnCreated() => m_FlagReceiver = Object.Get<ITrackFlagReceiver>();

    public void Set(ObjectTrackInfo info) =>
        UpdateValue(
            new ObjectTrackInfo
            {
                Flag = info.Flag,
                ObjID = info.ObjID,
                InitialPosition = info.InitialPosition,
                InitialRotation = info.InitialRotation,
            }
        );

    protected override void OnReceive(ObjectTrackInfo data) => m_FlagReceiver?.OnReceive(data.Flag);
}
