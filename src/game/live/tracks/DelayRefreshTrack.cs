/*
 * Copies the track's refresh settings to the Timeline on initialisation and on each sync.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live;

/// <summary>Lets a delayed viewer jump ahead.</summary>
public class DelayRefreshTrack : TrackBase<DelayRefreshTrackInfo>
{
    protected override void OnInitialize(DelayRefreshTrackInfo info)
    {
        // The Timeline has its values before the player is added.
        OnSync(info);
        Manage(AddPlayer<DelayRefreshTrackPlayer>(info));
    }

    protected override void OnSync(DelayRefreshTrackInfo info)
    {
        Timeline.ForceRefreshDelay = info.ForceRefreshDelay;
        Timeline.ForceRefreshTime = info.ForceRefreshTime;
        Timeline.DelayThreshold = info.DelayThreshold;
    }
}
