/*
 * Keeps a row of channel buttons through several lives and plays the effects between them. A click
 * goes to OpeningLiveController, whose OnButtonAnim event starts the button's animation; the
 * trigger in that animation then requests the change. At the end of a live, OnNext stores the
 * ChangeParam and starts a motion whose triggers run its Action and light the next button. After
 * the last live, the noise effect hides the row, waits for Resume and then destroys the object.
 * LoadEffect runs once, Setup again for each live.
 */
using System.Collections;
using Brevant.Live.Service;
using Brevant.UI;
using Quorix;
using Quorix.Plugins;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The channels of a new user's first lives. One after another lights up; the bar stays from one to the next.</summary>
public class UIOpeningLive : Component
{
    public const string AssetPath = "UI/UIOpeningLive";

    [Serializable]
    public class ButtonInfo
    {
        public Button Button;
        public Animator Animator;
        public AnimEventReceiver Receiver;
    }

    /// <summary>The seconds in which a channel flies into its button, and how large it is then.</summary>
    const float StillTime = .8f,
        StillSize = .12f;

    /// <summary>`Count` channels are open then; `Action` changes to the new one.</summary>
    public record ChangeParam(int Count, int Index, Action Action);

    SceneObject m_ButtonRootObj;
    ButtonInfo[] m_ButtonInfo = [];

    /// <summary>Its motion covers the change from one channel to another.</summary>
    Animator m_ChangeAnimator;
    AnimEventReceiver m_ChangeReceiver;

    /// <summary>The channel as it was last seen.</summary>
    Picture m_Still;
    SceneObject m_NoiseEffect;
    Animator m_NoiseAnimator;
    AnimEventReceiver m_NoiseAnimEventReceiver;

    [NonSerialized]
    IDispatcher? m_Dispatcher;

    [NonSerialized]
    ChangeParam? m_Param;
    /// <summary>
    /// Kept from the click until the animation's trigger, which does not say which button it
    /// belongs to.
    /// </summary>
    int m_ClickIndex;

    public static IFuture<UIOpeningLive> Create(Transform parent) =>
        UIManager.I.CreateUI<UIOpeningLive>(AssetPath, parent);

    public IEnumerator LoadEffect()
    {
        m_ButtonRootObj.ActiveSelf = false;
        m_ChangeReceiver.SetTrigger(OnChangeEffect);
        for (var i = 0; i < m_ButtonInfo.Length; i++)
        {
            // The lambda needs its own copy: it would otherwise share i, and each click would
            // report the array's length.
            var index = i;
            m_ButtonInfo[i].Button.Clicked += () => Click(index);
            m_ButtonInfo[i].Receiver.SetTrigger(_ => OnTriggerOpen());
        }
        yield break;
    }

    /// <summary>Must be called for each live.</summary>
    public void Setup(IDispatcher dispatcher)
    {
        // The component outlives a live, so it must first leave the previous live's dispatcher.
        m_Dispatcher?.Unbind(this);
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
        m_NoiseEffect.ActiveSelf = false;
        SetAbove(false);
    }

    /// <summary>The channels lie below what the player opens, the effects above all.</summary>
    void SetAbove(bool isAbove) =>
        Object
            .Get<CanvasController>()!
            .SetSortingOrder(isAbove ? CanvasSortingOrder.SceneTop : CanvasSortingOrder.Scene, isAbove ? 50 : 39);

    /// <summary>
    /// One channel before the first change, then one more than Count, up to the number of buttons:
    /// with three of them, Count 1 gives 2 and Count 3 gives 3.
    /// </summary>
    int OpenCount => m_Param is null ? 1 : Math.Min(m_Param.Count + 1, m_ButtonInfo.Length);

    [EventHandler(LiveScene.Event.ShowOpeningLiveUI)]
    void OnShowOpeningLiveUI()
    {
        // In later lives the row is already visible, and the sound stays out.
        if (!m_ButtonRootObj.ActiveSelf)
            SoundManager.I.PlaySe(SoundId.SE.OPLive_TrackUpSE);
        m_ButtonRootObj.ActiveSelf = true;
        // Only the newest comment has room below the channels.
        m_Dispatcher!.Dispatch(UILiveChat.ReceiveEvent.ChangeScrollViewHeight, UILiveChat.LeastHeight);
    }

    [EventHandler(UIOpeningLiveBegin.Event.End)]
    void OnBeginEffectEnd() => OpenFirst(0);

    void OpenFirst(int index)
    {
        SoundManager.I.PlaySe(SoundId.SE.OPLive_GlowIcon);
        m_ButtonInfo[index].Button.Interactable = true;
        m_ButtonInfo[index].Animator.Play("OpenFirst");
        // Before the first change m_Param is null, the comparison is false and nothing is closed.
        // With Count 2 and index 2, buttons 0 and 1 close.
        for (var i = 0; i < m_Param?.Count; i++)
            if (i != index)
                m_ButtonInfo[i].Animator.Play("Close");
    }

    void Click(int index)
    {
        m_ClickIndex = index;
        m_Dispatcher?.Dispatch(OpeningLiveController.ReceiveEvent.ClickButton, index);
    }

    [EventHandler(OpeningLiveController.Event.OnButtonAnim)]
    void OnButtonAnim()
    {
        // Locked until OnTriggerOpen, so that no second click changes m_ClickIndex while the
        // animation runs.
        SetInteractable(false);
        for (var i = 0; i < OpenCount; i++)
            m_ButtonInfo[i].Animator.Play(i == m_ClickIndex ? "Open" : "Close");
    }

    void OnTriggerOpen()
    {
        m_Dispatcher?.Dispatch(OpeningLiveController.ReceiveEvent.Change, m_ClickIndex);
        SetInteractable(true);
    }

    void SetInteractable(bool isInteractable)
    {
        for (var i = 0; i < OpenCount; i++)
            m_ButtonInfo[i].Button.Interactable = isInteractable;
    }

    [EventHandler(OpeningLiveController.Event.OnNext)]
    void OnNext(ChangeParam param)
    {
        m_Param = param;
        SoundManager.I.PlaySe(SoundId.SE.OPLive_TheScreenDisappears);
        SetAbove(true);
        ShowStill(m_ButtonInfo[param.Index].Button.Transform);
        m_ChangeAnimator.Play("In");
    }

    /// <summary>The live that ends here flies into its button, which brings it back.</summary>
    void ShowStill(Transform button)
    {
        // Taken now, while the camera still shows the ending live; the Action that changes it
        // comes only with TransitionOn.
        var still = ImageUtility.Capture(LiveCameraManager.I.MainCamera);
        m_Still.Texture = still;
        m_Still.Object.ActiveSelf = true;
        m_Still.Transform.LocalPosition = Vector3.Zero;
        m_Still.Transform.LocalScale = Vector3.One;
        m_Still.Transform.ScaleTo(new Vector3(StillSize, StillSize, 1), StillTime).Ease(Easing.InOutSine);
        m_Still
            .Transform.MoveTo(button.Position, StillTime, inWorld: true)
            .Ease(Easing.InOutSine)
            .OnKill(() =>
            {
                m_Still.Object.ActiveSelf = false;
                m_Still.Texture = null;
                // The captured texture belongs to this flight alone and is freed after the picture
                // has let go of it.
                still.Free();
            });
    }

    void OnChangeEffect(string name)
    {
        if (name == "TransitionOn")
            m_Param!.Action();
        // Channels count from 0, so Count is also the index of the new one: with one open, button
        // 1 lights up.
        if (name == "ChannelButtonOn")
            OpenFirst(m_Param!.Count);
    }

    [EventHandler(OpeningLiveController.Event.EndAnimation)]
    void EndAnimation(OpeningLiveController.EndAnimParam param)
    {
        SetAbove(true);
        // In place before the effect becomes active, so that its first trigger is heard.
        m_NoiseAnimEventReceiver.UpdateTrigger(name => OnNoise(name, param.OnComplete));
        m_NoiseEffect.ActiveSelf = true;
    }

    /// <summary>The noise goes, which has covered everything since the lives' end.</summary>
    public void Resume() => m_NoiseAnimator.Speed = 1;

    void OnNoise(string name, Action onComplete)
    {
        switch (name)
        {
            case "begin":
                SoundManager.I.PlaySe(SoundId.SE.OPLive_Noise);
                m_Dispatcher?.Dispatch(TransitionTrack.Event.CancelGift, false);
                break;
            case "voiceFade":
                SoundManager.I.SetMuteVoiceOnOpening(1);
                break;
            case "hide":
                m_ButtonRootObj.ActiveSelf = false;
                // Stopped before the callback, since a Resume from inside it would otherwise be
                // undone and the noise would stay.
                m_NoiseAnimator.Speed = 0;
                onComplete();
                break;
            case "end":
                Object.Destroy();
                break;
        }
    }
}
