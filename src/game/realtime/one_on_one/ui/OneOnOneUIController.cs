using System.Collections;
using Brevant.Live;
using Brevant.Live.Service;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.OneOnOne;

/// <summary>The screens of a called player's scene: comments and gifts as in the live, the game's own screen, and the lever when it is his turn.</summary>
public abstract class OneOnOneUIController : Component
{
    /// <summary>How much lower room the lever takes from comments and gifts, and the lever with the line that explains it.</summary>
    const float ControllerHeight = 200,
        HeightWithHint = 320;

    AppUIStacker? m_Stacker;
    SceneObject? m_UIRoot;
    UILiveChat? m_Chat;
    UILiveGiftCutIn? m_Gifts;
    bool m_HasUsedLever;
    readonly List<Func<bool>> m_EscapeFunctions_LiveUI = [];

    public AppUIStacker? Stacker => m_Stacker;
    protected IDispatcher? Dispatcher { get; private set; }

    /// <summary>The offset of the remaining time from its usual position.</summary>
    protected virtual Vector2 RemainTimePositionOffset => default;

    /// <summary>The text that explains the lever in this game.</summary>
    protected abstract string LeverHint { get; }

    protected abstract IFuture PushScreen(int pellomaId);

    protected IFuture<bool> Open(
        IDispatcher dispatcher,
        Transform parent,
        int pellomaId,
        int liveId,
        CutInBannerSetting? banner
    )
    {
        if (Dispatcher is null)
        {
            Dispatcher = dispatcher;
            dispatcher.Bind(this);
        }
        m_UIRoot = new SceneObject("UIRoot", parent.Object);
        m_Stacker = new SceneObject("UIStacker", m_UIRoot).Add<AppUIStacker>();
        var opened = new Future<bool>();
        Run(Setup(pellomaId, liveId, banner, opened));
        return opened;
    }

    IEnumerator Setup(int pellomaId, int liveId, CutInBannerSetting? banner, Future<bool> opened)
    {
        var root = m_UIRoot!.Transform;
        yield return UILiveOption.Create(root, Dispatcher!, liveId, isRealtime: false).WaitForCompletion();
        var effects = UIManager.I.CreateUI<UILiveEffect>("UI/UILiveEffect", root);
        yield return effects.WaitForCompletion();
        effects.Value?.Setup(Dispatcher!);
        UIEffectPlayer.Initialize(Dispatcher!);
        yield return UIEffectPlayer.CommonEffectRegister().WaitForCompletion();
        var chat = UIManager.I.CreateUI<UILiveChat>(UILiveChat.RealTimeGameAssetPath, root);
        yield return chat.WaitForCompletion();
        m_Chat = chat.Value;
        yield return m_Chat?.Initialize(Dispatcher!, liveId, isRealtime: true);
        var gifts = UIManager.I.CreateUI<UILiveGiftCutIn>(UILiveGiftCutIn.RealTimeGameAssetPath, root);
        yield return gifts.WaitForCompletion();
        m_Gifts = gifts.Value;
        yield return m_Gifts?.Initialize(Dispatcher!, liveId, banner);
        Dispatcher!.Dispatch(UILiveChat.ReceiveEvent.SetOrderFront, true);
        PushScreen(pellomaId).ObserveComplete(() => opened.Success(true));
    }

    /// <summary>Shows the lever and the button for so many seconds.</summary>
    protected void PushController(int remainTime)
    {
        LeaveRoomBelow(m_HasUsedLever ? ControllerHeight : HeightWithHint);
        m_Stacker?.Push<OneOnOneControllerUI>(
            OneOnOneControllerUI.AssetPath,
            new OneOnOneControllerUI.Param
            {
                Dispatcher = Dispatcher!,
                RemainTime = remainTime,
                RemainTimePositionOffset = RemainTimePositionOffset,
                Hint = m_HasUsedLever ? "" : LeverHint,
            }
        );
    }

    [EventHandler(OneOnOneControllerEvent.ClickButton)]
    void OnClickButton() => LeaveRoomBelow(0);

    void LeaveRoomBelow(float height)
    {
        m_Chat?.LeaveRoomBelow(height);
        m_Gifts?.LeaveRoomBelow(MathF.Max(0, height - UILiveChat.LeastHeight));
    }

    [EventHandler(OneOnOneControllerEvent.StartInput)]
    void OnUseLever(OneOnOneControllerInputParam _) => m_HasUsedLever = true;

    [EventHandler(LiveUIController.ReceiveEvent.EscapeRegist_LiveUI)]
    void OnEscapeRegist_LiveUI(LiveUIController.EscapeParam param)
    {
        m_EscapeFunctions_LiveUI.Remove(param.func);
        if (param.isRegist)
            m_EscapeFunctions_LiveUI.Add(param.func);
    }

    /// <summary>Passes the back key to the topmost screen, or to the panel that was opened last.</summary>
    public bool Escape()
    {
        var isTaken = false;
        m_Stacker?.Peek()?.OnEscape(() => isTaken = true);
        return isTaken || m_EscapeFunctions_LiveUI is [.., var last] && last();
    }

    public void Dispose()
    {
        m_EscapeFunctions_LiveUI.Clear();
        Dispatcher?.Dispatch(UILiveChat.ReceiveEvent.SetOrderFront, false);
        Dispatcher?.Unbind(this);
        UIEffectPlayer.CommonEffectUnregister();
        UIEffectPlayer.Abort();
        m_UIRoot?.Destroy();
        m_Stacker = null;
        m_UIRoot = null;
    }
}
