using Brevant.Live.Service;

namespace Brevant.Realtime.Bird;

/// All around the table: what falls into it is out of the game.
public class Goal : SyncTrackHandlerBase<BirdSyncGoalInfo>, ITriggerEnter
{
    public void OnTriggerEnter(Collider other) => other.Object.GetInParents<ITargetObject>()?.Terminate();
}
