using Brevant.Net;
using PostProcess;
using Quorix.SimpleEvent;
using Rendering;

namespace Brevant;

// Handles the events of screens and the back key that concern the scene itself.
public partial class MyRoomScene
{
    /// <summary>What a finger does on the room, and what goes on in it.</summary>
    public enum Event
    {
        TouchDown = 0,
        TouchRelease = 1,

        /// <summary>The lesson about furniture is over, wherever the player has skipped it.</summary>
        EndLesson = 2,
    }

    static MyRoomCameraManager Cameras => MyRoomCameraManager.I;

    [EventHandler(UIAGiftMessage.Event.Open)]
    public void OnOpenGiftMessageEvent(Profile profile)
    {
        ShowThrough(profile);
        m_dispatcher.Dispatch(UIAGiftMessage.RecieveEvent.SetCaptureImageCamera, Cameras.MainCamera);
    }

    [EventHandler(UIAGiftMessage.Event.Close)]
    public void OnCloseGiftMessageEvent() => Cameras.Resume();

    [EventHandler(UICaptureImage3DScene.Event.PostProcessProfileSet)]
    public void OnPostProcessProfileSetEvent(Profile profile)
    {
        ShowThrough(profile);
        SendCaptureCamera();
    }

    [EventHandler(UICaptureImage3DScene.Event.PostProcessProfileResume)]
    public void OnPostProcessProfileResumeEvent() => Cameras.Resume();

    static void ShowThrough(Profile profile)
    {
        Cameras.Pause();
        Cameras.SetPostEffectProfile(profile);
    }

    void SendCaptureCamera() =>
        m_dispatcher.Dispatch(UICaptureImage3DScene.ReceiveEvent.SetCaptureImageCamera, Cameras.MainCamera);

    /// <summary>The picture behind menus has another size now.</summary>
    public void OnChangeQualitySetting(GraphicsSettings.Quality quality) => SendCaptureCamera();

    /// <summary>A present for the room goes straight into its storage.</summary>
    [EventHandler(MenuController.Event.ReceivePresent)]
    public void OnReceivePresentEvent(UserDataSet? changes) =>
        MyRoomManager.I.GenerateStoreList(changes?.UserMyRoomStorageList ?? []);

    /// <summary>What works for a time on walks is shown at home too.</summary>
    [EventHandler(UIUsedItem.Event.OnClick)]
    public void OnClickUsedItem(IRoboUsedItem item)
    {
        var stacker = OutGameUIManager.I.UIStacker;
        stacker.Push<UIUsedItemDetail>(
            UIUsedItemDetail.AssetPath,
            new UIUsedItemDetail.Param { UsedItem = item, OnClose = () => stacker.Pop() }
        );
    }

    protected override void OnAppResume() => m_dispatcher.Dispatch(MessageController.ReceiveEvent.UpdateGift);

    protected override bool Escape()
    {
        if (m_IsPlayingTutorial)
            return true;
        if (m_ARController is { } controller)
        {
            if (controller.IsActiveShareDialog)
                m_dispatcher.Dispatch(UIARShareDialog.Event.OnClickCancel);
            else
                m_dispatcher.Dispatch(UIARCommon.Event.ChangeOff);
        }
        else if (!OutGameUIManager.I.UIStacker.IsEmpty)
            OutGameUIManager.I.UIStacker.Peek()!.OnEscape(() => { });
        else if (ActiveState?.CheckEscape() == true)
            ActiveState.OnEscape();
        else if (MyRoomUIManager.I.UIStacker.Peek() is { } screen)
            screen.OnEscape(() => { });
        else
            return base.Escape();
        return true;
    }
}
