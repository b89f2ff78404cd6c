using System.Collections;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant;

public enum MyRoomTutorial
{
    None = 0,
    OpenLive = 1,
    OpenMyRoom = 2,
    FirstWatchedLive = 3,
}

public enum MyRoomInnerTutorial
{
    None = 0,
    EditRoom = 1,
    LiveArchive = 2,
    LiveArchiveForce = 3,
}

// Stories that explain the home: one as the player comes in, when something has opened for him; others when he first tries a thing.
public partial class MyRoomScene
{
    const string TutorialPath = "Tutorial/Scripts/";

    /// <summary>The stories that can play when the player comes in, each once its flag is set. Of several new flags the first counts.</summary>
    static readonly (DividedTutorialFlag Flag, MyRoomTutorial Tutorial, string Script)[] BootTutorials =
    [
        (DividedTutorialFlag.OpenLive, MyRoomTutorial.OpenLive, "Tutorial_OpenLive"),
        (DividedTutorialFlag.OpenMyRoom, MyRoomTutorial.OpenMyRoom, "Tutorial_OpenMyRoom"),
        (DividedTutorialFlag.FirstWatchedLive, MyRoomTutorial.FirstWatchedLive, "Tutorial_FirstWatchedLive"),
    ];

    /// <summary>The flags as they were before this visit.</summary>
    bool[] m_KnownFlags = [];
    MyRoomTutorial m_Tutorial,
        m_PlayedTutorial;
    MyRoomInnerTutorial m_InnerTutorial;
    bool m_IsPlayingTutorial;

    /// <summary>`None` once it is over.</summary>
    public MyRoomTutorial Tutorial => m_Tutorial;
    public bool IsPlayingBootTutorial =>
        m_Tutorial != MyRoomTutorial.None || m_InnerTutorial == MyRoomInnerTutorial.LiveArchiveForce;
    public bool IsEditRoomTutorial => m_InnerTutorial == MyRoomInnerTutorial.EditRoom;

    void RememberFlags() => m_KnownFlags = ReadFlags();

    static bool[] ReadFlags() => Array.ConvertAll(BootTutorials, one => UserManager.I.IsEndDividedTutorial(one.Flag));

    IEnumerator SetupTutorial()
    {
        var chosen = ReadFlags().Zip(m_KnownFlags).ToList().FindIndex(flag => flag.First != flag.Second);
        if (chosen < 0 || m_OtherUserId is not null)
            yield break;
        m_Tutorial = m_PlayedTutorial = BootTutorials[chosen].Tutorial;
        var isWhole = m_Tutorial == MyRoomTutorial.FirstWatchedLive;
        m_dispatcher.Dispatch(isWhole ? UIHome.ReceiveEvent.Show : UIHome.ReceiveEvent.HeaderShow, false);
        var loading = CreateBootTutorialEvent(BootTutorials[chosen].Script, () =>
        {
            TutorialDividedUpdate(BootTutorials[chosen].Flag);
            m_dispatcher.Dispatch(isWhole ? UIHome.ReceiveEvent.Show : UIHome.ReceiveEvent.HeaderShow, true);
        });
        yield return loading.WaitForCompletion();
    }

    IFuture<EventContext> CreateBootTutorialEvent(string assetName, Action? onComplete) =>
        CreateTutorialEventImpl(assetName, () =>
        {
            m_Tutorial = MyRoomTutorial.None;
            onComplete?.Invoke();
        });

    /// <summary>The future completes when the story has loaded, not at its end. One that can't be loaded counts as told.</summary>
    IFuture<EventContext> CreateTutorialEventImpl(string assetName, Action? onComplete)
    {
        m_IsPlayingTutorial = true;
        m_dispatcher.Dispatch(NoticeController.ReceiveEvent.Pause);
        var manager = EventManager.CreateInstance(m_dispatcher);
        var loading = manager.Load(TutorialPath + assetName, isOperationUICamera: true);
        loading
            .ObserveSuccess(context =>
            {
                // the story brings its own robot
                MyRoomAvatarManager.I.Avatar.SetShow(false);
                manager.Run(context).ObserveComplete(End);
            })
            .ObserveFail(_ => End());
        return loading;

        void End()
        {
            if (!manager.Exists())
                return;
            manager.Object.Destroy();
            m_IsPlayingTutorial = false;
            MyRoomAvatarManager.I.Avatar.SetShow(true);
            m_dispatcher.Dispatch(NoticeController.ReceiveEvent.Resume);
            onComplete?.Invoke();
        }
    }

    /// <summary>Returns null when there is nothing to explain.</summary>
    public IFuture<EventContext>? CheckInnerTutorialEvent(MyRoomInnerTutorial tutorial)
    {
        var script = tutorial switch
        {
            MyRoomInnerTutorial.EditRoom => FindRoomLesson(),
            MyRoomInnerTutorial.LiveArchive
                when m_InnerTutorial == MyRoomInnerTutorial.None
                    && IsNew(DividedTutorialFlag.FirstShowLiveList)
                    // The player sees a live himself first.
                    && !IsNew(DividedTutorialFlag.FirstWatchedLive) => "Tutorial_OpenLiveArchive",
            MyRoomInnerTutorial.LiveArchiveForce
                when m_PlayedTutorial == MyRoomTutorial.OpenLive
                    && MasterDataManager.I.Lives?.Any(live => live.IsOnAired) != true =>
                "Tutorial_OpenLiveArchiveForce",
            _ => null,
        };
        if (script is null)
            return null;
        m_InnerTutorial = tutorial;
        if (IsEditRoomTutorial)
            MyRoomInputManager.I.SetIsEditRoomTutorial(true);
        return CreateTutorialEventImpl(script, () =>
        {
            if (IsEditRoomTutorial)
                EndRoomLesson();
            else if (tutorial == MyRoomInnerTutorial.LiveArchive)
                TutorialDividedUpdate(DividedTutorialFlag.FirstShowLiveList);
            MyRoomInputManager.I.SetIsEditRoomTutorial(false);
            m_InnerTutorial = MyRoomInnerTutorial.None;
            m_dispatcher.Dispatch(Event.EndLesson);
        });
    }

    /// <summary>Who has placed the piece isn't taught again, whether he hears the last words or not.</summary>
    [EventHandler(BgFocusButton.Event.Push)]
    public void OnFocusPush(FocusButton button)
    {
        if (button == FocusButton.RoomStore)
            EndRoomLesson();
    }

    static void EndRoomLesson()
    {
        SaveData.I.MyRoom.SetLessonLeft(false);
        SaveData.I.Save();
        TutorialDividedUpdate(DividedTutorialFlag.EnterMyRoom);
    }

    /// <summary>Who can't buy anything yet comes into his room without the lesson, and has it later.</summary>
    string? FindRoomLesson()
    {
        var isFirstVisit = IsNew(DividedTutorialFlag.EnterMyRoom);
        if (IsEditRoomTutorial || !isFirstVisit && !SaveData.I.MyRoom.IsLessonLeft)
            return null;
        if (CanFurnish)
            return "Tutorial_EditMyRoom_v130";
        SaveData.I.MyRoom.SetLessonLeft(true);
        if (isFirstVisit)
            TutorialDividedUpdate(DividedTutorialFlag.EnterMyRoom);
        return null;
    }

    /// <summary>True when the shop has something that the player can buy, as the first lesson about the room needs.</summary>
    static bool CanFurnish =>
        MasterDataManager.I.MyRoomShopItemList?.Any(item =>
            MyRoomEditShopListState.IsSold(item) && UIMyRoomShopList.CanBuy(item)
        ) == true;

    static bool IsNew(DividedTutorialFlag flag) => !UserManager.I.IsEndDividedTutorial(flag);

    public static void TutorialDividedUpdate(
        DividedTutorialFlag flag,
        Action<TutorialDividedFlagUpResponse>? onSuccess = null
    ) => TutorialDividedFlagUp.Request(new() { Flag = flag, OnSuccess = onSuccess });
}
