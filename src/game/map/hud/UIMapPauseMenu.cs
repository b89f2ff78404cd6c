/*
 * Runs the map's pause menu, whose buttons mostly send events through the dispatcher in `m_Param`
 * and leave the work to the receivers. `OnOpen` wires the buttons, decides which entries are
 * locked and fills in the player's amounts; locks and amounts keep their values from that moment.
 * The live button is redrawn later through `ShowLive`, by heartbeats or by the action handed over
 * with `OpenLiveMenu`. Further screens go onto `MapUIStacker`, and `Close` pops the menu from the
 * same stack.
 */
using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>The map's menu: the player equips the robot, opens the bag, watches a live, goes home, or changes the settings.</summary>
public class UIMapPauseMenu : AppStackableUI<UIMapPauseMenuParam>
{
    public const string AssetPath = "UI/UIMapPauseMenu";

    public enum Event
    {
        /// <summary>Sent for a tap on the room while the story hasn't reached it.</summary>
        ClickLockRoom = 0,

        /// <summary>Sent for a tap on the steps' record while the story hasn't reached it.</summary>
        ClickLockMileage = 1,
    }

    public enum ReceiveEvent
    {
        /// <summary>Closes the menu after an item from the bag was used.</summary>
        OnClose = 0,
    }

    static readonly Color LiveButtonDefaultColor = "#EBE9CE".ToColor(),
        LiveButtonOnAirColor = "#FF3BBD".ToColor(),
        LiveButtonIconDefaultColor = "#333333".ToColor(),
        LiveButtonIconOnAirColor = "#FFFFFF".ToColor();

    /// <summary>What is paid with besides coins and gold.</summary>
    static readonly int[] s_Marbles =
    [
        CommonItem.REDSPARK_ITEM_ID,
        CommonItem.GREENSPARK_ITEM_ID,
        CommonItem.BLUESPARK_ITEM_ID,
    ];

    UIHeader m_Header;
    Button m_CustomButton;
    Button m_ItemButton;
    Button m_HomeButton;
    Button m_LiveButton;
    Button m_MyRoomButton;
    Button m_OptionButton;
    Button m_MenuButton;
    Button m_StoryButton;
    Button m_MileageButton;
    Button m_YellButton;
    Button m_CloseButton;
    UIAGiftMessageButton m_LetterButton;
    UIMapKizunaButton m_KizunaButton;
    UIMapPauseUserItem[] m_UserItems;
    SceneObject m_FishingIcon;
    Image m_LiveButtonBase;
    Image m_LiveButtonIcon;
    Text m_LiveButtonLabel;
    SceneObject m_OnAirObject;
    SceneObject m_MyRoomLock;
    SceneObject m_MileageLock;

    /// <summary>
    /// `m_IsMyRoom` is settled in `OnOpen` and picks what a tap on the room does; `m_IsSavingWalk`
    /// is true from the request to save until its callback.
    /// </summary>
    bool m_IsMyRoom,
        m_IsSavingWalk;

    /// <summary>
    /// Has no wait in it, so everything is set up in the coroutine's first step. Handlers are added
    /// with `+=`, so a second run on the same object would make each tap act twice.
    /// </summary>
    protected override IEnumerator OnOpen(UIMapPauseMenuParam? param)
    {
        m_Param.Dispatcher.Bind(this);
        m_Header.Initialize(new UIHeaderParam { Dispatcher = m_Param.Dispatcher });
        m_CustomButton.Clicked += () =>
            Tell(
                MapPlayerManager.ReceiveEvent.OnClickCustom,
                new MapStateMainCustom.Param
                {
                    MapUIStacker = m_Param.MapUIStacker,
                    MapUICreator = m_Param.MapUICreator,
                }
            );
        m_ItemButton.Clicked += () => Tell(UIMapMain.Event.OnClickItem, m_Param.ItemParam);
        m_HomeButton.Clicked += () => m_Param.Dispatcher.Dispatch(OutGameUIManager.ReceiveEvent.GoToMain);
        m_MyRoomButton.Clicked += OnClickMyRoom;
        m_MenuButton.Clicked += () => m_Param.Dispatcher.Dispatch(MapUIManager.ReceiveEvent.OpenMenu);
        m_OptionButton.Clicked += () => m_Param.Dispatcher.Dispatch(MapUIManager.ReceiveEvent.OpenOption);
        // The cast is needed: `ShowLive` is overloaded, and a method group gives the compiler no
        // type for `T`. The receiver gets the version without parameters, which reads the stored
        // lives anew when called.
        m_LiveButton.Clicked += () => Tell(MapUIManager.ReceiveEvent.OpenLiveMenu, (Action)ShowLive);
        m_StoryButton.Clicked += () => m_Param.Dispatcher.Dispatch(MapEpisodeManager.ReceiveEvent.ShowEpisodeList);
        m_MileageButton.Clicked += OpenMileage;
        m_MileageButton.Object.ActiveSelf = MasterDataManager.I.IsActiveMileage;
        // Locked while the newest episode is below the start number: with a start of 5, episode 4
        // locks and 5 doesn't. With no episode at all the lock stays off.
        m_MileageLock.ActiveSelf =
            m_Param.SelectedEpisode is { } episode
            && episode.EpisodeNum < (int)MasterDataManager.I.GetTmpDataFromKey("MileageStartEpisodeNum");
        m_YellButton.Clicked += () => m_Param.Dispatcher.Dispatch(MapUIManager.ReceiveEvent.OpenYellBook);
        m_CloseButton.Clicked += Close;
        // Missing user data counts as 0 points. The tap's handler captures this number, so the
        // bond screen gets the same points as the button.
        var bond = UserManager.I.UserDataSet?.UserKizunaPoint?.Point ?? 0;
        m_LetterButton.Initialize(m_Param.Dispatcher);
        m_KizunaButton.Init(bond, () => ShowBond(bond));
        // Paired by position, so `m_UserItems` must be in the order red, green, blue; `Zip`
        // ignores what is left over in the longer list.
        foreach (var (marble, item) in s_Marbles.Zip(m_UserItems))
            item.Initialize(new UserItem { ItemId = marble, Amount = UserManager.I.GetItemAmount(marble) });
        m_FishingIcon.ActiveSelf = m_Param.ItemParam.CanFishing;
        // No episode counts as reached, as with the lock on the steps' record.
        m_IsMyRoom = m_Param.SelectedEpisode is null || m_Param.IsMyRoomReached;
        m_MyRoomLock.ActiveSelf = !m_IsMyRoom;
        ShowLive();
        if (HeartbeatManager.IsValid())
            HeartbeatManager.I.RegisterReceiveEvent(OnHeartbeat);
        yield break;
    }

    void Tell<TEvent, T>(TEvent happening, T argument)
        where TEvent : struct, Enum => m_Param.Dispatcher.Dispatch(happening, argument);

    protected override void OnDestroyed()
    {
        // Undoes the registration from `OnOpen`, so that heartbeats don't reach a destroyed menu;
        // the manager may itself be gone by now.
        if (HeartbeatManager.IsValid())
            HeartbeatManager.I.UnregisterReceiveEvent(OnHeartbeat);
    }

    void OnHeartbeat(GameUpdateGameInfoResponse response)
    {
        // A response without lives leaves the button as it was. The lives it brings are drawn, not
        // stored here.
        if (response.LiveList is not null)
            ShowLive(response.ListTopBannerLiveId, response.LiveList);
    }

    /// <summary>
    /// Without a manager or a list of lives the button is drawn as off the air.
    /// </summary>
    void ShowLive() => ShowLive(MasterDataManager.I?.TopLiveId, MasterDataManager.I?.Lives);

    /// <summary>Shows that a live is on the air, also one that is interrupted by a trouble.</summary>
    void ShowLive(int? topLiveId, LiveForUser[]? lives) =>
        SetActiveOnAir(lives?.Any(live => live.Id == topLiveId && (live.IsOnAired || live.IsTrouble)) == true);

    void SetActiveOnAir(bool isOnAir)
    {
        m_OnAirObject.ActiveSelf = isOnAir;
        m_LiveButtonBase.Color = isOnAir ? LiveButtonOnAirColor : LiveButtonDefaultColor;
        m_LiveButtonIcon.Color = m_LiveButtonLabel.Color = isOnAir
            ? LiveButtonIconOnAirColor
            : LiveButtonIconDefaultColor;
    }

    void ShowBond(int points) =>
        m_Param.MapUIStacker.Push<UIStoryKizuna>(
            UIStoryKizuna.AssetPath,
            new UIStoryKizunaParam { KizunaPoint = points, OnClose = () => m_Param.MapUIStacker.Pop() }
        );

    /// <summary>Opens the week's steps. The server counts them, so the latest ones are sent first. Whoever has gone on meanwhile isn't called back.</summary>
    void OpenMileage()
    {
        // The lock's visibility is itself the state: `OnOpen` sets it, and no other field records
        // whether the steps are open.
        if (m_MileageLock.ActiveSelf)
        {
            m_Param.Dispatcher.Dispatch(Event.ClickLockMileage);
            return;
        }
        // Further taps during a save are dropped, so that a single request is under way.
        if (m_IsSavingWalk)
            return;
        m_IsSavingWalk = true;
        var screens = m_Param.MapUIStacker;
        Tell(
            MiniMapManager.Event.MapSave,
            new MiniMapManager.MapSaveParam(() =>
            {
                // Cleared before the check of the stack, so the button works again even if no
                // screen is pushed.
                m_IsSavingWalk = false;
                if (screens.Peak == this)
                    screens.Push<UIMapMileage>(
                        UIMapMileage.AssetPath,
                        new UIMapMileageParam { OnBack = () => screens.Pop() }
                    );
            })
        );
    }

    void OnClickMyRoom()
    {
        // The parameter carries the map scene and this menu's type along, as the place that the
        // player came from.
        if (m_IsMyRoom)
            AppGameSceneManager.Dispatch(
                AppGameScene.AbstractEvent.ChangeScene,
                new ChangeSceneParam
                {
                    Change = typeof(MyRoomScene),
                    Param = new MyRoomScene.SceneParam
                    {
                        ToState = MyRoomState.Transition.Edit,
                        PrevUseType = MyRoomScene.SceneParam.PrevUse.Room,
                        PrevSceneType = typeof(MapScene),
                        ReOpenUI = new() { UIStacks = [new() { Type = typeof(UIMapPauseMenu) }] },
                    },
                }
            );
        else
            m_Param.Dispatcher.Dispatch(Event.ClickLockRoom);
    }

    /// <summary>
    /// Calls the owner's callback and pops nothing itself, whereas `Close` hands the same callback
    /// to `Pop`.
    /// </summary>
    [EventHandler(ReceiveEvent.OnClose)]
    void OnUsed() => m_Param.OnClose?.Invoke();

    protected override void OnBackKey() => Close();

    void Close() => m_Param.MapUIStacker.Pop(m_Param.OnClose);
}

public class UIMapPauseMenuParam : UIStacker.DefaultParam
{
    public IDispatcher Dispatcher;
    public IMapUIStacker MapUIStacker;
    public IMapUICreator MapUICreator;
    public MapStateMain.ItemParam ItemParam;

    /// <summary>The newest episode; null at the very beginning.</summary>
    public MainEpisode? SelectedEpisode;

    /// <summary>True when the story has come as far as the player's room.</summary>
    public bool IsMyRoomReached;

    /// <summary>Called when the menu has closed.</summary>
    public Action? OnClose;
}
