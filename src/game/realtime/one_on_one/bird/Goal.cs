using Brevant.Live.Service;

namespace Brevant.Realtime.Bird;

/// The trigger around the table. Objects that fall into it are out of the game.
public class Goal : SyncTrackHandlerBase<BirdSyncGoalInfo>, ITriggerEnter
{
    public void OnTriggerEnter(Collider other) => other.Object.GetInParents<ITargetObject>()?.Terminate();
}
