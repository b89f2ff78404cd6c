namespace Brevant;

/// The user's own room, where the game begins.
public class MyRoomScene : SceneWithSign<object>
{
    protected override string SignText => "マイルーム";
    protected override SoundId.BGM[] GetBgmId() => [SoundId.BGM.MyRoom];
    protected override void OnCompleteCreateSceneImpl() => HeartbeatManager.I.GeneralNotice.Start();
}
