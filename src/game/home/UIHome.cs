using System.Collections;
using Brevant.Net;
using Brevant.UI;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>The home over the room: what is on, and the ways into the other worlds. It only tells which one was chosen; the room's entrance state goes there.</summary>
public partial class UIHome : AppStackableUI<UIHome.Param>
{
    public const string AssetPath = "UI/UIHome";

    public enum Event
    {
        Live = 0,
        MyRoom = 1,

        /// <summary>With an action that plays the home's closing animation; it runs when the way to the town is free.</summary>
        Map = 2,
        Letter = 3,
        Menu = 4,

        /// <summary>The room isn't open yet.</summary>
        LockToast = 5,
        Ranking = 6,
        News = 7,
    }

    public enum ReceiveEvent
    {
        /// <summary>With one of `AnimationName`.</summary>
        ChangeState = 0,

        /// <summary>The player is home again.</summary>
        Enter = 1,

        /// <summary>With a bool.</summary>
        Show = 2,

        /// <summary>With a bool.</summary>
        HeaderShow = 3,

        /// <summary>As if the live's button were pressed.</summary>
        PushLive = 4,
    }

    public static class AnimationName
    {
        public const string None = "None",
            Live = "LiveOn",
            Ranking = "RankingOn",
            Map = "MapOn",
            MyRoom = "RoomOn",
            Letter = "LetterOn",
            Menu = "MenuOn",
            Others = "OthersOn",
            Enter = "In";
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public bool IsOpenMyRoom;
        public bool IsMapBadgeForceEnable;

        /// <summary>Pictures of the story; only the first entry shows.</summary>
        public HomeMapThumbnail[]? GameThumbList;
        public HomeLiveThumbnail? LiveThumb;
    }

    CanvasGroup m_Group;
    Animator m_Animator;
    UIHeader m_Header;
    UIUsedItemList m_UsedItemList;

    /// <summary>Behind the header.</summary>
    ImageBundleHelper m_RoomImageHelper;
    SceneObject m_UpperRoot;

    /// <summary>Shows a new player where the story continues: in a live, or in the town.</summary>
    SceneObject m_LiveIsNext;
    SceneObject m_MapIsNext;
    SceneObject m_RankingBadge;
    SceneObject m_MapBadgeImageRoot;
    SceneObject m_MyRoomBadgeImageRoot;
    SceneObject m_MyRoomLockBadge;
    Button m_MyRoomButton;
    UIBadge m_MyRoomBadge;
    Transform m_StoryThumbRoot;
    SceneObject m_StoryThumbPrefab;

    [NonSerialized]
    IDispatcher? m_Dispatcher;
    bool m_IsOpenMyRoom;

    protected override IEnumerator OnOpen(Param? param)
    {
        HeartbeatManager.I.RegisterReceiveEvent(OnHeartbeatReceive);
        Initialize(param!);
        yield break;
    }

    protected override void OnDestroyed()
    {
        if (HeartbeatManager.IsValid())
            HeartbeatManager.I.UnregisterReceiveEvent(OnHeartbeatReceive);
        DisposeContext();
        m_ThumbTexture?.Free();
    }

    protected override void OnFrame() => m_UsedItemList.RemoveExpired();

    void Initialize(Param param)
    {
        m_Dispatcher = param.Dispatcher;
        m_Dispatcher.Bind(this);
        m_Header.Initialize(new UIHeaderParam { Dispatcher = m_Dispatcher });
        m_UsedItemList.Initialize(m_Dispatcher, []);
        m_RoomImageHelper.Load("Textures/Common/DefalutHeader");
        var story = param.GameThumbList?.FirstOrDefault()?.ThumbnailAssetPathList ?? [];
        ShowStory(story);
        // The gift that was put together in the town waits to be given.
        m_LiveIsNext.ActiveSelf = story.Length == 0 && UserManager.I.MainEpisode?.IsClearCompleteGiftItem == true;
        m_MapIsNext.ActiveSelf =
            story.Length > 0 && !UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.ClearEpisodeChapter1);
        m_LiveThumbImage.Object.ActiveSelf = m_LiveBadge.ActiveSelf = false;
        ApplyLiveThumb(param.LiveThumb);

        m_IsOpenMyRoom = param.IsOpenMyRoom;
        m_MyRoomLockBadge.ActiveSelf = !m_IsOpenMyRoom;
        m_MyRoomBadgeImageRoot.ActiveSelf = m_IsOpenMyRoom;
        m_MyRoomBadge.Enabled = m_IsOpenMyRoom;
        if (!m_IsOpenMyRoom)
            m_MyRoomBadge.ActivateBadge(false);
        // The room's button is grey, but it can be pressed and says why.
        if (!m_IsOpenMyRoom)
            m_MyRoomButton.Colors = m_MyRoomButton.Colors with { Normal = m_MyRoomButton.Colors.Disabled };
        m_RankingBadge.ActiveSelf = false;
        if (param.IsMapBadgeForceEnable)
            m_MapBadgeImageRoot.ActiveSelf = true;
    }

    void ShowStory(string[] pictures)
    {
        foreach (var path in pictures)
            m_StoryThumbPrefab.Copy(m_StoryThumbRoot).GetInChildren<ImageBundleHelper>()!.Load(path);
    }

    [EventHandler(ReceiveEvent.PushLive)]
    public void OnClickLive() => Leave(AnimationName.Live, Event.Live);

    public void OnClickRanking() => Leave(AnimationName.Ranking, Event.Ranking);

    public void OnClickMap() => m_Dispatcher?.Dispatch(Event.Map, () => m_Animator.Play(AnimationName.Map));

    public void OnClickMyRoom()
    {
        if (m_IsOpenMyRoom)
            Leave(AnimationName.MyRoom, Event.MyRoom);
        else
            m_Dispatcher?.Dispatch(Event.LockToast);
    }

    public void OnClickLetter() => Leave(AnimationName.Letter, Event.Letter);

    public void OnClickMenu() => Leave(AnimationName.Menu, Event.Menu);

    public void OnClickNews() => m_Dispatcher?.Dispatch(Event.News);

    void Leave(string state, Event to)
    {
        m_Animator.Play(state);
        m_Dispatcher?.Dispatch(to);
    }

    [EventHandler(ReceiveEvent.ChangeState)]
    void OnChangeStateEvent(string state) => m_Animator.Play(state);

    [EventHandler(ReceiveEvent.Enter)]
    void OnEnterEvent()
    {
        m_UpperRoot.ActiveSelf = true;
        m_Animator.Play(AnimationName.Enter);
    }

    [EventHandler(ReceiveEvent.Show)]
    void OnShowEvent(bool isShown)
    {
        m_Group.Alpha = isShown ? 1 : 0;
        m_Group.Interactable = isShown;
    }

    [EventHandler(ReceiveEvent.HeaderShow)]
    void OnHeaderShowEvent(bool isShown) => m_UpperRoot.ActiveSelf = isShown;

    [EventHandler(UIHeader.Event.Profile)]
    void OnHeaderProfile() => m_Animator.Play(AnimationName.Others);

    [EventHandler(FixedDispatch.DispatchEvent.HomeUIInitialize)]
    void OnHomeUIInitialize() => m_Animator.Play(AnimationName.None);

    [EventHandler(FixedDispatch.DispatchEvent.HomeUISwitch)]
    void OnHomeUISwitch(bool isShown) => m_Animator.Play(isShown ? AnimationName.Enter : AnimationName.Others);

    protected override void OnBackKey() => m_Dispatcher?.Dispatch(MenuController.ReceiveEvent.Title);
}
