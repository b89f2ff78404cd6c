using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>The player takes a picture of his room for the top of his profile.</summary>
public class MyRoomPhotoState : MyRoomState
{
    const float CameraZoom = 80;

    /// <summary>The height of the screen's frame, measured by its width.</summary>
    const float Frame = 0.35f;

    static MyRoomCameraManager Cameras => MyRoomCameraManager.I;
    static MyRoomUIManager Screens => MyRoomUIManager.I;

    protected override void OnStart()
    {
        var room = MyRoomCameraRoomCtrl.Param.WholeRoom;
        Cameras.ChangeCamera(MyRoomCameraManager.CameraType.Edit, room);
        Cameras.RoomCtrl.SetZoomLevelMax(CameraZoom);
        Cameras.RoomCtrl.CacheTransform();
        Cameras.RoomCtrl.ShowRoomIn(Frame, room);
        Screens.UIStacker.Push<UIMyRoomPhoto>(
            UIMyRoomPhoto.AssetPath,
            new UIMyRoomPhoto.Param { Dispatcher = Dispatcher }
        );
    }

    protected override void OnFinish()
    {
        Cameras.RoomCtrl.SetZoomLevelMax(MyRoomCameraRoomCtrl.MaxZoomRange);
        Cameras.RoomCtrl.RestoreTransform();
        Cameras.RoomCtrl.ZoomInputCamera(0);
        Screens.UIStacker.Pop();
    }

    [EventHandler(UIMyRoomPhoto.Event.Decide)]
    public void OnDecidePhotoEvent()
    {
        var picture = new Future<Texture>();
        picture.ObserveSuccess(Upload);
        // The camera that takes the picture only sees the background when its canvas lies in the world.
        Screens.UIBack.ChangeRendererMode(CanvasKind.World);
        Cameras.CaptureHeader(picture, Screens.CanvasSize);
        SoundManager.I.PlaySe(SoundId.SE.MyRoomCameraPhoto);
    }

    static void Upload(Texture texture)
    {
        var api = new ProfileUploadHeaderApi { Param = { ImageBase64 = Convert.ToBase64String(texture.ToPng()) } };
        texture.Free();
        Screens.UIBack.ChangeRendererMode(CanvasKind.Camera);
        api.OnSuccess = response =>
        {
            UserManager.I.ApplyUser(response.User);
            Screens.CreateUI<UIMyRoomPhotoToast>(UIMyRoomPhotoToast.AssetPath);
        };
        NetworkManager.I.Request(api);
    }

    /// <summary>Leaves the photo. A player who came from another scene returns there.</summary>
    [EventHandler(UIMyRoomPhoto.Event.Cancel)]
    public void OnCancelPhotoEvent()
    {
        if (Owner.Param?.PrevUseType == MyRoomScene.SceneParam.PrevUse.Room || !Owner.ReturnToPrevScene())
            Manager.Dispatch(Transition.Edit);
    }
}
