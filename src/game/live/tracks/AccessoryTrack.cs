/*
 * Turns the track's data into events: Create on initialisation and on each sync, Remove on
 * disposal, which AvatarTrack handles by dressing or undressing the model. The dispatcher has to
 * be set before initialisation, as without one the events are dropped.
 */
using Brevant.Net;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Something that a performer wears for all viewers.</summary>
public class AccessoryTrack : TrackBase<AccessoryTrackInfo>, IRequireDispatcher
{
    IDispatcher? m_Dispatcher;

    public enum Event
    {
        Create = 0,

        /// <summary>Payload: the model that wore it.</summary>
        Remove = 1,
    }

    public void SetDispatcher(IDispatcher? dispatcher) => m_Dispatcher = dispatcher;

    protected override void OnInitialize(AccessoryTrackInfo info) => OnSync(info);

    /// <summary>
    /// A repeated sync sends Create again, with the same ids if nothing changed.
    /// </summary>
    protected override void OnSync(AccessoryTrackInfo info) =>
        m_Dispatcher?.Dispatch(
            Event.Create,
            new AvatarOrnament.AccessoryInfo
            {
                AvatarId = info.AvatarId,
                OrnamentId = info.OrnamentId,
                Position = (OrnamentPosition)info.Position,
                Type = AvatarOrnament.AccessoryType.Track,
            }
        );

    protected override void OnDispose() => m_Dispatcher?.Dispatch(Event.Remove, Info.AvatarId);
}
