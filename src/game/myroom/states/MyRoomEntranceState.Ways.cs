using System.Collections;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

// Where the home's buttons lead. What opens lies before a picture of the room.
public partial class MyRoomEntranceState
{
    const float CaptureFadeSeconds = 0.3f;

    /// <summary>The running way to the town, which a second touch doesn't start again.</summary>
    RunningTask? m_Leaving;

    static UIGameStacker OutGameStacker => OutGameUIManager.I.UIStacker;

    void BackHome() => Dispatcher.Dispatch(UIHome.ReceiveEvent.Enter);

    void PushCapture(bool isHide = true, string path = UICaptureImage3DScene.AssetPathMyRoom) =>
        OutGameStacker.Push<UICaptureImage3DScene>(path, new UICaptureImage3DScene.Param(Dispatcher, isHide));

    [EventHandler(UIHome.Event.Live)]
    public void OnLiveEvent() => MyRoomManager.I.Run(OpenLives());

    /// <summary>Opens the list of lives, the first time with the story that explains it.</summary>
    IEnumerator OpenLives()
    {
        // The story is told among the lives: no other way may be taken while it loads.
        using var block = Owner.BlockUI();
        if (Owner.CheckInnerTutorialEvent(MyRoomInnerTutorial.LiveArchive) is { } tutorial)
            yield return tutorial.WaitForCompletion();
        PushCapture(path: UICaptureImage3DScene.AssetPathMyRoomLiveMenu);
        Dispatcher.Dispatch(LiveMenuController.ReceiveEvent.Show, new UILiveMenuParam { OnBack = BackHome });
    }

    [EventHandler(UIHome.Event.Map)]
    public void OnMapEvent(Action? onSuccess)
    {
        if (m_Leaving is not { IsRunning: true })
            m_Leaving = MyRoomManager.I.Run(UpdateLocation(onSuccess));
    }

    [EventHandler(UIHome.Event.Letter)]
    public void OnLetterEvent() =>
        Dispatcher.Dispatch(
            HeaderController.ReceiveEvent.AGiftMessage,
            new HeaderController.AGiftMessageParam { OnClose = BackHome }
        );

    [EventHandler(UIHome.Event.Menu)]
    public void OnMenuEvent()
    {
        PushCapture();
        Dispatcher.Dispatch(
            MenuController.ReceiveEvent.ShowMenu,
            new MenuController.ShowMenuParam
            {
                UIStacker = OutGameStacker,
                MenuParam = new UIMenu.Param { Dispatcher = Dispatcher, OnBack = BackHome },
            }
        );
    }

    [EventHandler(UIHome.Event.LockToast)]
    public void OnLockToastEvent() =>
        OutGameStacker.Push<UIHomeMyRoomLockedToast>(UIHomeMyRoomLockedToast.AssetPath, new UIStacker.DefaultParam());

    [EventHandler(UIHome.Event.Ranking)]
    public void OnRankingEvent()
    {
        PushCapture();
        UIRankingInfo.RequestRankingInfo(
            Dispatcher,
            OutGameStacker,
            SaveData.I.Live.RankingPellomaId.ToString(),
            false,
            () =>
            {
                Dispatcher.Dispatch(
                    UICaptureImage3DScene.ReceiveEvent.PopWithCaptureImageOFF,
                    new UICaptureImage3DScene.PopParam(null, false, true, CaptureFadeSeconds, null)
                );
                BackHome();
            }
        );
    }

    [EventHandler(UIHome.Event.News)]
    public void OnNewsEvent()
    {
        PushCapture(isHide: false);
        Dispatcher.Dispatch(MenuController.ReceiveEvent.ShowNewsList, (Action?)(() => OutGameStacker.Pop()));
    }

    /// <summary>A story presses the live's button.</summary>
    [EventHandler(FixedDispatch.DispatchEvent.MessageEvent)]
    public void OnMessageEvent(string message)
    {
        if (message == "PushLive")
            Dispatcher.Dispatch(UIHome.ReceiveEvent.PushLive);
    }

    /// <summary>The town begins where the robot is, or at first where the player is. He stays at home when the server refuses it.</summary>
    IEnumerator UpdateLocation(Action? onSuccess)
    {
        // A new day would otherwise begin the home anew between two steps.
        using var block = Owner.BlockUI();
        var location = new SceneObject("Location", MyRoomManager.I.Object).Add<LocationManager>();
        location.Init();
        yield return location.StartLocation();
        location.Object.Destroy();
        if (location.IsError)
            yield break;
        location.StopLocation();
        MapInitResponse? town = null;
        yield return MapManager.AskInitialState(location.CurrentLatLng, answer => town = answer);
        if (town is null)
            yield break;
        onSuccess?.Invoke();
        OutGameStacker.AllPop();
        Owner.Change<MapScene>(new MapSceneParam { MapInitResponse = town });
    }
}
