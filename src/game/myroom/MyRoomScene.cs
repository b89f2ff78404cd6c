using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Transition = Brevant.MyRoomState.Transition;

namespace Brevant;

/// The user's own room, where the game begins; or another's, for a visit.
public partial class MyRoomScene : SceneWithSign<MyRoomScene.SceneParam>
{
    public static Transition GetStartState(SceneParam? param) =>
        param is { ToState: not Transition.None } ? param.ToState : Transition.Entrance;

    public static bool IsHomeState(Transition state) => state is not (Transition.Edit or Transition.Photo);

    public static bool IsEditState(Transition state) => state > Transition.Entrance;

    public bool IsEditState() => IsEditState(GetStartState(Param));

    protected override string SignText =>
        Param?.UserId is { } owner && owner != UserManager.I.UserData.Id ? "おへやを見学中" : "マイルーム";

    protected override string GetRequiredSceneName() => "MyRoom";

    protected override SoundId.BGM[] GetBgmId() =>
        [IsHomeState(GetStartState(Param)) ? SoundId.BGM.Home : SoundId.BGM.MyRoom];

    protected override string Gate =>
        IsHomeState(GetStartState(Param))
            ? TransitionManager.Transition_Name_PellGatePink
            : TransitionManager.Transition_Name_PellGateBlue;
    protected override TipTransitionCategory Tips =>
        IsHomeState(GetStartState(Param)) ? TipTransitionCategory.Home : TipTransitionCategory.Room;
    protected override object? ReOpened =>
        Param?.TransitionEvent == MenuController.ReceiveEvent.ShowReOpenUI ? Param.TransitionParam : null;
    protected override (string Text, Action Run)? Deed =>
        GetStartState(Param) switch
        {
            Transition.Photo => ("写真をとる", TakeHeader),
            Transition.Entrance => ("ライブを見る", GoToLive),
            _ => null,
        };
    protected override Action? GoBack => Param?.PrevSceneType == null ? null : ReturnToPreviousScene;

    protected override void OnCompleteCreateSceneImpl()
    {
        base.OnCompleteCreateSceneImpl();
        HeartbeatManager.I.GeneralNotice.Start();
    }

    /// Into the one that runs, or is next.
    void GoToLive()
    {
        var api = new LiveListApi();
        api.OnSuccess += response =>
        {
            var live = Array.Find(response.LiveList, live => live.Id == response.ListTopBannerLiveId)!;
            Change<LiveScene>(new LiveScene.LiveParam(live.Id, new LiveInfo(live), this));
        };
        NetworkManager.I.Request(api);
    }

    /// The picture for the top of the user's profile.
    void TakeHeader()
    {
        SoundManager.I.PlaySe(SoundId.SE.MyRoomCameraPhoto);
        var picture = new Future<Texture>();
        picture.ObserveSuccess(texture =>
        {
            var api = new ProfileUploadHeaderApi { Param = { ImageBase64 = Convert.ToBase64String(texture.ToPng()) } };
            texture.Free();
            api.OnSuccess += response =>
            {
                UserManager.I.ApplyUser(response.User);
                ReturnToPreviousScene();
            };
            NetworkManager.I.Request(api);
        });
        MyRoomCameraManager.I.CaptureHeader(picture);
    }

    void ReturnToPreviousScene()
    {
        var param = Param!;
        if (param.PrevSceneType == typeof(MapScene))
            Change<MapScene>(
                new MapSceneParam
                {
                    TransitionEvent = MenuController.ReceiveEvent.ShowReOpenUI,
                    TransitionParam = param.ReOpenUI,
                }
            );
        else if (param.PrevSceneType == typeof(LiveScene) && param.PrevSceneParam is LiveScene.LiveParam live)
        {
            live.ReOpenUI = param.ReOpenUI;
            Change<LiveScene>(live);
        }
        else if (param.PrevSceneType == typeof(MyRoomScene))
            Change<MyRoomReloadScene>(
                new SceneParam
                {
                    TransitionEvent = MenuController.ReceiveEvent.ShowReOpenUI,
                    TransitionParam = param.ReOpenUI ?? new object(),
                    ToState = (param.PrevSceneParam as SceneParam)?.ToState ?? Transition.None,
                }
            );
        else
            Change<MyRoomReloadScene>();
    }
}

/// From the room into the room.
public class MyRoomReloadScene : ReloadScene<MyRoomScene, MyRoomScene.SceneParam>;
