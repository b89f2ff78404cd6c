using Brevant.Live.Service;

namespace Brevant.Realtime.Bird;

/// <summary>The trigger around the table. Objects that fall into it are out of the game.</summary>
public class Goal : SyncTrackHandlerBase<BirdSyncGoalInfo>, ITriggerEnter
{
    public void OnTriggerEnter(Collider other) => other.Object.GetInParents<ITargetObject>()?.Terminate();
}
