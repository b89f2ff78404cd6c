/*
 * Shows a letter that has just come and leads the player through opening or leaving it. A click on
 * open locks the group and calls `OnButtonOpen`, and the answer comes back through the dispatcher:
 * `Play` starts the animation, `CancelDownload` unlocks the group. When the animation reports
 * `GoToMessage`, that event is dispatched for the scene to change. Leaving sends a skip request,
 * pops the screen and only then tells the `NoticeController` to close.
 */
using System.Collections;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live;

/// <summary>A letter has come: it lies there, sealed, until the player opens it or leaves it for later.</summary>
public class UIAGiftMessageNotice : AppStackableUI<UIAGiftMessageNotice.Param>
{
    public const string AssetPath = "UI/UIAGiftMessageNotice";
    const string OpenState = "Message_open",
        EffectAssetPathFormat = "Message/Effect/{0}";
    static readonly string[] s_Effects = ["Opne_BG_Effect", "Opne_Effect"];

    public enum Event
    {
        /// <summary>The letter is open: play it.</summary>
        GoToMessage = 0,
    }

    public enum ReceiveEvent
    {
        Play = 0,
        CancelDownload = 1,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public UserGiftMessage Message;
        public Action OnButtonOpen;
    }

    /// <summary>What shines and flies as the letter opens; switched on by that motion.</summary>
    Transform m_Root;
    CanvasGroup m_Group;
    Animator m_Animator;
    AnimEventReceiver m_AnimationReceiver;
    Text m_UserName;
    Text m_SenderName;
    Text m_Title;
    ImageBundleHelper m_SenderIcon;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_Param.Dispatcher.Bind(this);
        m_UserName.Value =
            m_Param.Message.Category == GiftMessageCategory.Public ? "みなさま" : $"{UserManager.I.CallingName}さま";
        m_SenderName.Value = $"{MasterDataManager.I.FindPelloma(m_Param.Message.PellomaId)?.ShortName}からおたよりです";
        m_Title.Value = m_Param.Message.Title;
        m_SenderIcon.Load(PellomaUtil.GetTexturePath(m_Param.Message.PellomaId, "CastIcon"));
        // The name has to match the one that the animation sends; other names are ignored. Without
        // this trigger the letter would open but never start to play.
        m_AnimationReceiver.SetTrigger(name =>
        {
            if (name == "GoToMessage")
                m_Param.Dispatcher.Dispatch(Event.GoToMessage);
        });
        SoundManager.I.PlaySe(SoundId.SE.AsystemMessageReach);
        // They come while the player looks at the letter. It also opens without them.
        foreach (var name in s_Effects)
            ResourceManager
                .I.Load<SceneObject>(string.Format(EffectAssetPathFormat, name))
                .AddOwner(this)
                .ManualHandling()
                .ObserveSuccess(effect => effect.Copy(m_Root).Name = name);
        yield break;
    }

    public void OnClickOpen()
    {
        // The lock also serves as a flag that `OnClickBack` reads, so the player can't leave while
        // the letter is being prepared. Only `CancelDownload` lifts it.
        m_Group.Interactable = false;
        m_Param.OnButtonOpen();
    }

    [EventHandler(ReceiveEvent.Play)]
    void Play()
    {
        SoundManager.I.PlaySe(SoundId.SE.AsystemMessageOpen);
        m_Animator.Play(OpenState);
    }

    [EventHandler(ReceiveEvent.CancelDownload)]
    void CancelDownload() => m_Group.Interactable = true;

    /// <summary>Closes the notice; the letter stays in the list.</summary>
    public void OnClickBack()
    {
        // The back key calls this method directly, past the group, so the lock must be checked
        // here as well. It also stops a second press from popping another screen.
        if (!m_Group.Interactable)
            return;
        m_Group.Interactable = false;
        // The answer is not waited for; the screen is popped right after the request is made.
        NetworkManager.I.Request(
            new GiftMessageSkipApi { Param = { UserGiftMessageId = m_Param.Message.UserGiftMessageId } },
            isBlockUI: false
        );
        Stacker.Pop().ObserveComplete(() => m_Param.Dispatcher.Dispatch(NoticeController.ReceiveEvent.Close));
    }

    protected override void OnBackKey() => OnClickBack();
}
