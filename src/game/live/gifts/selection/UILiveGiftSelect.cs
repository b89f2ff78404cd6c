/*
 * Runs the gift screen from set-up to removal. Initialize binds it to the dispatcher, prepares the
 * displays, builds the first tabs and registers the listeners; OnDestroyed ends those
 * registrations. In between, events drive Open and Close. While an API response is awaited or an
 * ornament loads, Open only keeps its param in m_Wish, and each change of these two flags tries it
 * again. Notices about user data refresh the held gifts and the memory pieces, even while the
 * screen is hidden.
 */
using System.Collections;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live;

/// <summary>The gift screen, with tabs for the player's own gifts, the yell book and the live's shop.</summary>
public partial class UILiveGiftSelect : Component, IUserDataSetListener, IUserItemListener
{
    public const string AssetPath = "UI/Gift/UILiveGiftSelect";

    /// <summary>
    /// Sent to the parts of the screen: cells bound to the same dispatcher turn their buttons on or
    /// off at ChangeInteractive, and unbind at Dispose.
    /// </summary>
    public enum Event
    {
        AllClear = 0,
        ChangeInteractive = 1,
        ChangeFavorite = 2,
        Dispose = 3,
    }

    public enum RecieveEvent
    {
        Open = 0,
        Close = 1,
        Update = 2,
        UpdateDefault = 3,
        ApplyDefault = 4,
        ApplyShopList = 5,
        OrnamentLoadState = 7,
        WaitingApiResopnce = 8,
        UpdateItemBadgeFlag = 9,
        AddCheckedNewItem = 10,
        AddCheckedNewUserItem = 11,
    }

    /// <summary>The performer and the tab to select; -1 keeps the current one.</summary>
    public record OpenParam(int TargetId, int DefaultTabType);

    /// <summary>Without used ornaments the lists of things to wear stay as they are.</summary>
    public record DisplayParam(
        UsedOrnamentItem[]? UsedOrnament,
        UsedOrnamentItemSet[]? UsedOrnamentSet,
        int[] LiveShopCategoryList
    );

    /// <summary>
    /// A new value also needs a set in GiftBadgeFlags and a field in the request that it sends.
    /// </summary>
    public enum UserItemType
    {
        GiftItem = 0,
        Ornament = 1,
        OrnamentSet = 2,
    }

    public record UserItemPram(UserItemType ItemType, int Id);

    SceneObject m_Root;
    Transform m_TabsRoot;
    UILiveGiftSelectTab m_TabTemplate;
    UILiveGiftSelectDisplay m_GiftDisplay;
    UILiveOrnamentSelectDisplay m_OrnamentDisplay;
    UILiveUserGiftSelectDisplay m_UserGiftDisplay;
    Button m_CloseButton;
    SceneObject m_EmptyObj;
    Text m_EmptyText;
    Text m_UserMemoryPieceText;

    /// <summary>The opening lives cost nothing.</summary>
    SceneObject m_GoldTextObject,
        m_MemoryPieceObject;
    GiftRenderCamera m_RenderCameraTemplate;
    UITransitionBase m_UITransition;

    /// <summary>The performers to choose from, above the lists of costumes and accessories.</summary>
    SceneObject m_WearersRoot;
    Transform m_WearersRow;
    UILiveWearer m_WearerTemplate;
    readonly List<UILiveWearer> m_Wearers = [];
    int m_LiveId,
        m_TargetPellomaId;

    /// <summary>The yell with which giving is taught.</summary>
    int m_FirstYell;

    [NonSerialized]
    GiftRenderCamera? m_RenderCamera;

    [NonSerialized]
    IDispatcher m_Dispatcher;
    LiveGiftApiManager? m_GiftApimanager;
    ThrowGiftController? m_throwGiftDispatcher;
    bool m_isOrnamentLoad,
        m_isWaitApiResponce;

    /// <summary>What the player wanted to open while a performer was being dressed. It opens afterwards.</summary>
    OpenParam? m_Wish;

    public IEnumerator Initialize(LiveInfo liveInfo, IDispatcher dispatcher, Dictionary<int, float> tabScrollPositions)
    {
        m_LiveId = liveInfo.LiveData.GetLiveId();
        m_TargetPellomaId = liveInfo.LiveData.GetPellomaId();
        m_Dispatcher = dispatcher;
        // Shares the caller's dictionary, so positions saved here are found by the next screen
        // that is given the same one.
        m_TabScrollPositions = tabScrollPositions;
        dispatcher.Bind(this);
        foreach (var performer in liveInfo.LiveData.GetPellomaIds())
            AddWearer(performer);
        m_GiftDisplay.SetUp(dispatcher);
        m_OrnamentDisplay.Setup(dispatcher, m_LiveId);
        m_UserGiftDisplay.Setup(dispatcher);
        m_RenderCamera = m_RenderCameraTemplate.Copy();
        m_RenderCamera.Setup();
        m_CloseButton.Clicked += () => dispatcher.Dispatch(RecieveEvent.Close);
        // Needed only until the lesson is done, and loaded before Rebuild because the order of the
        // book tab depends on it. If loading fails, m_FirstYell is 0 and the set-up goes on.
        if (!UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.HowToUseGiftItem))
        {
            var lesson = ResourceManager
                .I.Load<LiveTutorialData>(LiveTutorialData.AssetPath)
                .AddOwner(this)
                .ManualHandling();
            yield return lesson.WaitForCompletion();
            m_FirstYell = lesson.Error is null ? lesson.Value.FirstYell : 0;
        }

        var data = liveInfo.DataSet;
        // Without a data set the lists are empty, and no tab is made.
        m_LiveGameShopDatas = data?.LiveShopDataList ?? [];
        m_DefaultShopList = m_CurrentShopList = data?.LiveShopCategoryList ?? [];
        m_GoldTextObject.ActiveSelf = m_MemoryPieceObject.ActiveSelf = !SaveData.I.Live.IsOpeningLive;
        // The root is active while the first tab is built and shown; afterwards the screen stays
        // hidden until Open.
        m_Root.ActiveSelf = true;
        // Calls Rebuild directly, since Apply leaves it out in an opening live, where the tabs
        // have to be made once as well.
        Rebuild(
            new DisplayParam(data?.UsedOrnamentItemList ?? [], data?.UsedOrnamentItemSetList ?? [], m_DefaultShopList)
        );
        ShowTab();
        m_Root.ActiveSelf = false;
        // Listening starts after the first build, so that a notice is compared with a filled
        // m_UserGiftCache.
        UserManager.I.RegisterUserDataSetListener(this);
        UserManager.I.RegisterUserItemListener(CommonItem.MEMORY_PIECE_ID, this);

        m_GiftApimanager = new LiveGiftApiManager(liveInfo, dispatcher);
        MultiTouchBlockObject.Observe(m_Root);
        // Both creations are started before the first wait, so the second needn't begin only when
        // the first has ended.
        var gate = UIThrowGiftGate.Create(Object.Parent!.Transform, dispatcher);
        var room = UIThrowGift.Create(Object.Parent.Transform, dispatcher);
        yield return gate.WaitForCompletion();
        yield return room.WaitForCompletion();
        m_throwGiftDispatcher = new ThrowGiftController(dispatcher, gate.Value, room.Value, m_RenderCamera);
    }

    protected override void OnDestroyed()
    {
        // Initialize sets the dispatcher, so without one it never ran and there is nothing to
        // undo.
        if (m_Dispatcher is null)
            return;
        SaveScrollPosition();
        UpdateItemBadgeFlag();
        RegisterEscape(false);
        if (UserManager.IsValid())
        {
            UserManager.I.UnRegisterUserDataSetListener(this);
            UserManager.I.UnRegisterUserItemListener(CommonItem.MEMORY_PIECE_ID, this);
        }
        m_Dispatcher.Dispatch(Event.Dispose);
        // Both are null if the object is destroyed before Initialize has got that far.
        m_GiftApimanager?.Dispose();
        m_throwGiftDispatcher?.Dispose();
        if (m_RenderCamera.Exists())
            m_RenderCamera.Object.Destroy();
    }

    [EventHandler(RecieveEvent.Open)]
    void Open(OpenParam param)
    {
        // A newer wish replaces the older one. When the screen can open, the null removes a wish
        // that would otherwise open it again at the next change of a flag.
        m_Wish = m_isWaitApiResponce || m_isOrnamentLoad ? param : null;
        if (m_Wish is not null)
            return;
        ShowMemoryPieces();
        if (param.TargetId != -1)
            m_TargetPellomaId = param.TargetId;
        // Comes after the performer is set, because the displays are filled for m_TargetPellomaId.
        Apply(new DisplayParam(null, null, m_CurrentShopList));
        // Searches after Apply, which may have replaced the tabs. If no tab has this type, the one
        // that Apply selected stays.
        if (param.DefaultTabType != -1 && m_Tabs.Find(tab => (int)tab.CategoryType == param.DefaultTabType) is { } tab)
            m_Dispatcher.Dispatch(UILiveGiftSelectTab.Event.OnClick, tab);
        // Sent after Apply, whose ShowBadge may have lit the badge, so that it is off once the
        // screen opens.
        m_Dispatcher.Dispatch(UILiveFooter.ReceivedEvent.SetGiftBadge, false);
        m_Root.ActiveSelf = true;
        // The cells take clicks only when the transition has ended.
        m_UITransition.Show(() => m_Dispatcher.Dispatch(Event.ChangeInteractive, true));
        m_CloseButton.Interactable = true;
        RegisterEscape(true);
    }

    [EventHandler(RecieveEvent.Close)]
    void Close()
    {
        // Close comes from several places, some of them while the screen is hidden, so a call that
        // finds nothing to hide must have no effect.
        if (!m_Root.ActiveSelf || !m_UITransition.CanHide)
            return;
        m_CloseButton.Interactable = false;
        RegisterEscape(false);
        // Turns the cells off before hiding begins, so that no tap reaches them during the
        // transition; the root stays active until it ends.
        m_Dispatcher.Dispatch(Event.ChangeInteractive, false);
        UpdateItemBadgeFlag();
        m_UITransition.Hide(() => m_Root.ActiveSelf = false);
        m_Dispatcher.Dispatch(LiveTutorialController.ReceiveEvent.CloseYellTutorial);
    }

    void RegisterEscape(bool isOpen) => m_Dispatcher.HandleBackKey(OnEscape, isOpen);

    /// <summary>The back key doesn't end the lesson on giving.</summary>
    bool OnEscape()
    {
        if (!LiveTutorials.IsYellTutorial)
            Close();
        return true;
    }

    [EventHandler(LiveTrack.Event.ChangeState)]
    void OnLiveClose(LiveStatus state)
    {
        if (state is LiveStatus.After or LiveStatus.Wait or LiveStatus.End)
            CloseForGood();
    }

    [EventHandler(TransitionTrack.Event.CancelGift)]
    void OnCancelGift() => CloseForGood();

    void CloseForGood()
    {
        // Otherwise the end of a load or a response would open the screen again after the live has
        // moved on.
        m_Wish = null;
        Close();
    }

    void OpenIfWished()
    {
        // Open tests both flags again: if a response arrives while an ornament still loads, the
        // wish is stored once more and waits for the second flag.
        if (m_Wish is { } wish)
            Open(wish);
    }

    [EventHandler(RecieveEvent.OrnamentLoadState)]
    void OnOrnamentLoadState(bool isLoading)
    {
        m_isOrnamentLoad = isLoading;
        m_Dispatcher.Dispatch(UILiveHeader.ReceivedEvent.SetInteractiveARButton, !isLoading);
        OpenIfWished();
    }

    [EventHandler(RecieveEvent.WaitingApiResopnce)]
    void OnWaitApiRespoce(bool isWaiting)
    {
        m_isWaitApiResponce = isWaiting;
        OpenIfWished();
    }

    void ShowMemoryPieces() =>
        m_UserMemoryPieceText.Value = $"{UserManager.I.GetItemAmount(CommonItem.MEMORY_PIECE_ID)}";

    /// <summary>
    /// The item may be null; the amount is read from UserManager instead.
    /// </summary>
    void IUserItemListener.InitializeNotify(UserItem? item) => ShowMemoryPieces();

    void IUserItemListener.Notify(UserItem? item) => ShowMemoryPieces();

    void IUserItemListener.AddAmount(int amount) { }

    void IUserDataSetListener.InitializeNotify(UserDataSet? dataSet) { }

    void IUserDataSetListener.Notify(UserDataSet dataSet) => UpdateHeldGifts();
}
