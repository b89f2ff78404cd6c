/*
 * Opens and closes the screens over a live in answer to dispatcher events. Create loads the
 * stacker and calls Setup, which stores the dispatcher and live info and binds the handlers;
 * Dispose ends that. Each handler pushes its screen on one of three stacks, so the choice of stack
 * decides what Pop, PopTutorial and the back key can reach. Profiles go through ProfileController,
 * which is given the main stack.
 */
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Manages the screens over a live. Most are on one stack; the end of an archive is below the header, and lessons have their own stack.</summary>
public partial class UILiveStacker : Component
{
    public const string AssetPath = "UI/UILiveStacker";

    public enum ReceiveEvent
    {
        Pop = 0,
        PopTutorial = 1,
        OpenProfile = 2,
        OpenArchiveResult = 3,
        OpenGiftResult = 4,
        OpenGiftConfirm = 5,
        OpenOrnamentConfirm = 6,

        /// <summary>Unused: the home screen shows the rewards of a live.</summary>
        OpenRewardList = 7,
        OpenAnnouncement = 8,
        ReOpenUI = 9,
        OpenTutorial = 10,
        OpenWorldSettingTutorial = 11,
    }

    /// <summary>The archive that has just ended.</summary>
    public class ArchiveResultParam
    {
        public required LiveArchiveInfo ArchiveInfo;
        public Action? OnNext;
        public Action? OnBack;
    }

    /// <summary>
    /// Takes the archive result. Pop events don't touch it, but Escape falls back to it when the
    /// main stack is empty.
    /// </summary>
    AppUIStacker m_UnderHeaderStacker;
    AppUIStacker m_Stacker;
    /// <summary>
    /// Only PopTutorial takes screens off this stack, so a lesson stays when a screen of the main
    /// stack is popped.
    /// </summary>
    AppUIStacker m_TutorialUIStacker;
    /// <summary>
    /// Null before Setup and after Dispose. Handlers run only while bound, but a coroutine can
    /// outlive the binding and must check it.
    /// </summary>
    IDispatcher? m_Dispatcher;

    /// <summary>Null in a realtime game, which has its own scene.</summary>
    [NonSerialized]
    LiveInfo? m_LiveInfo;

    /// <summary>
    /// Setup is attached to the load here, so callers needn't call it themselves. If the load
    /// fails, nothing is bound.
    /// </summary>
    public static IFuture<UILiveStacker> Create(Transform parent, IDispatcher dispatcher, LiveInfo? liveInfo) =>
        UIManager
            .I.CreateUI<UILiveStacker>(AssetPath, parent)
            .ObserveSuccess(stacker => stacker.Setup(dispatcher, liveInfo));

    public void Setup(IDispatcher dispatcher, LiveInfo? liveInfo)
    {
        // Both fields are set before Bind, so that a handler finds them from the first event on.
        m_Dispatcher = dispatcher;
        m_LiveInfo = liveInfo;
        dispatcher.Bind(this);
    }

    protected override void OnDestroyed() => Dispose();

    /// <summary>
    /// Can be called early and again from OnDestroyed: the cleared field turns the second call into
    /// nothing.
    /// </summary>
    public void Dispose()
    {
        m_Dispatcher?.Unbind(this);
        m_Dispatcher = null;
    }

    /// <summary>Lessons don't handle the back key.</summary>
    public bool Escape()
    {
        // The main stack goes first, as its screens lie above the archive result. With a profile
        // open over that result, the profile gets the key; with both stacks empty, false tells the
        // caller that nobody took it.
        if ((m_Stacker.Peek() ?? m_UnderHeaderStacker.Peek()) is not { } top)
            return false;
        // The screen itself decides what the key does. The result is true even if it ignores the
        // key.
        top.OnEscape(() => { });
        return true;
    }

    [EventHandler(ReceiveEvent.Pop)]
    void OnPop() => m_Stacker.Pop();

    [EventHandler(ReceiveEvent.PopTutorial)]
    void OnPopTutorial() => m_TutorialUIStacker.Pop();

    /// <summary>
    /// Pushes nothing itself; the controller gets the main stack, so a profile counts there for Pop
    /// and Escape.
    /// </summary>
    [EventHandler(ReceiveEvent.OpenProfile)]
    void OpenProfile(string userId) =>
        ProfileController.Setup(new ProfileController.Param { UserId = userId, Stacker = m_Stacker });

    /// <summary>
    /// The result lies on the lower stack but receives the main one as `Screens`, which gives it
    /// access to the stack above it.
    /// </summary>
    [EventHandler(ReceiveEvent.OpenArchiveResult)]
    void OpenArchiveResult(ArchiveResultParam param) =>
        m_UnderHeaderStacker.Push<UILiveArchiveResult>(
            UILiveArchiveResult.AssetPath,
            new UILiveArchiveResult.Param(m_Dispatcher!, param.ArchiveInfo, param.OnNext, param.OnBack)
            {
                Screens = m_Stacker,
            }
        );

    [EventHandler(ReceiveEvent.OpenGiftConfirm)]
    void OpenGiftConfirm(UILiveGiftConfirm.Param param) => m_Stacker.Push<UILiveGiftConfirm>(param.AssetPath, param);

    /// <summary>
    /// The asset path comes from the parameter, not from a constant, so the sender chooses which
    /// layout is loaded.
    /// </summary>
    [EventHandler(ReceiveEvent.OpenOrnamentConfirm)]
    void OpenOrnamentConfirm(UILiveOrnamentConfirm.Param param) =>
        m_Stacker.Push<UILiveOrnamentConfirm>(param.AssetPath, param);

    /// <summary>
    /// Goes on the lessons' own stack, with the main stack passed along. Without live info, as in a
    /// realtime game, the live's id is -1.
    /// </summary>
    [EventHandler(ReceiveEvent.OpenTutorial)]
    void OpenTutorial(UILiveTutorial.TutorialType type) =>
        m_TutorialUIStacker.Push<UILiveTutorial>(
            UILiveTutorial.AssetPath,
            new UILiveTutorial.Param
            {
                Dispatcher = m_Dispatcher!,
                Screens = m_Stacker,
                TutorialType = type,
                LiveId = m_LiveInfo?.LiveData.GetLiveId() ?? -1,
            }
        );

    /// <summary>Opens the profile again from which the player came here, with the ranking behind it.</summary>
    [EventHandler(ReceiveEvent.ReOpenUI)]
    void ReOpenUI(MyRoomScene.ReOpenUIParam? reopenUI)
    {
        // Comparing with true covers two cases at once: no parameter at all, which gives null, and
        // one without a profile that is still to be reopened, which gives false.
        if (reopenUI?.HasUIStack(typeof(UIProfileDialog), isNotReOpenedOnly: true) != true)
            return;
        // The point information is hidden before the profile is opened again.
        m_Dispatcher!.Dispatch(UILivePoint.ReceiveEvent.LivePointInfoHide);
        ProfileController.ReOpen(reopenUI, m_Dispatcher, m_Stacker, null);
    }
}
