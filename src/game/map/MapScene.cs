/*
 * Sets the town's sign and music and starts the general notice once the scene is complete.
 */
using Brevant;

public class MapSceneParam
{
    /// <summary>
    /// The opening passes 1 when it ends.
    /// </summary>
    public int EpisodeNum;
}

/// The town, where the robot walks.
public class MapScene : SceneWithSign<MapSceneParam>
{
    protected override string SignText => "マップ";
    protected override SoundId.BGM[] GetBgmId() => [SoundId.BGM.Map];
    protected override void OnCompleteCreateSceneImpl() => HeartbeatManager.I.GeneralNotice.Start();
}
