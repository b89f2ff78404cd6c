/*
 * Runs the two screens that close an episode. UIEventEndCard copies a loaded card into its root,
 * accepts a tap after a short wait, plays "Out" and calls OnEnd when the animation sends its
 * "OnEnd" trigger. UIEventEndNoise loads an animation that starts with StartAnim and goes out on
 * the LoadScene event. In both, m_Animator is null until loading is done, and the methods that
 * play it do nothing before that.
 */
using System.Collections;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>The card at an episode's end. It leaves with a tap.</summary>
public class UIEventEndCard : AppStackableUI<UIEventEndCard.Param>
{
    public const string AssetPath = "UI/UIEventEndCard";
    const string CardPath = "Tutorial/UI/00000010/ui_storyEndCard_toBeContinued";
    static readonly NameId OutState = "Out";

    public class Param : UIStacker.DefaultParam
    {
        /// <summary>
        /// OnButton runs as soon as a tap is accepted; OnEnd follows when the animation reports its
        /// end, or at once if the card could not be loaded.
        /// </summary>
        public Action? OnButton,
            OnEnd;
    }

    /// <summary>Seconds in which taps are ignored, since they were meant for the line before.</summary>
    const float Glance = 0.8f;

    Box m_Root;
    Button m_Button;
    Animator? m_Animator;
    float m_SeenFrom;

    protected override IEnumerator OnOpen(Param? param)
    {
        var card = EventAssets.Load<SceneObject>(CardPath);
        yield return card.WaitForCompletion();
        // Without a card there is nothing to tap, so the end is reported here and the caller is
        // not left waiting.
        if (card.Value is null)
        {
            End();
            yield break;
        }
        var shown = card.Value.Copy(m_Root.Object);
        m_Animator = shown.Get<Animator>();
        shown
            .Get<AnimEventReceiver>()!
            .SetTrigger(name =>
            {
                if (name == "OnEnd")
                    End();
            });
        // Counted from the moment the card is there, not from the start of loading: shown at 12.0,
        // it takes taps from 12.8.
        m_SeenFrom = Clock.Time + Glance;
    }

    void OnClickCard()
    {
        if (m_Animator is null || Clock.Time < m_SeenFrom)
            return;
        // Locked before the animation starts, so that a second tap on the leaving card does not
        // report OnButton again.
        m_Button.Interactable = false;
        m_Animator.Play(OutState);
        m_Param?.OnButton?.Invoke();
    }

    void End()
    {
        m_Button.Object.ActiveSelf = false;
        m_Param?.OnEnd?.Invoke();
    }

    protected override void OnBackKey() => m_Button.Click();
}

/// <summary>Covers the change from an episode to whatever is shown next. Dialogs stand over it.</summary>
public class UIEventEndNoise : AppStackableUI<UIEventEndNoise.Param>
{
    public const string AssetPath = "UI/UIEventEndNoise";
    const string NoisePath = "Tutorial/UI/00000010/ui_storyEndCard_noise";
    const int DialogOrder = 3005;
    static readonly NameId InState = "In",
        OutState = "Out";

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher? Dispatcher;
    }

    Box m_Root;
    Animator? m_Animator;

    protected override IEnumerator OnOpen(Param? param)
    {
        param?.Dispatcher?.Bind(this);
        SetDialogOrder(DialogOrder);
        var noise = EventAssets.Load<SceneObject>(NoisePath);
        yield return noise.WaitForCompletion();
        m_Animator = noise.Value?.Copy(m_Root.Object).GetInChildren<Animator>();
    }

    protected override void OnDestroyed() => SetDialogOrder(-1);

    static void SetDialogOrder(int order)
    {
        // The screen may be destroyed when the manager is already gone, as at shutdown.
        if (UIManager.IsValid())
            UIManager.I.SetSystemUIOrder(order);
    }

    public void StartAnim()
    {
        if (m_Animator is null)
            return;
        m_Animator.Play(InState);
        SoundManager.I.PlaySe(SoundId.SE.StoryEDNoise);
    }

    [EventHandler(SequenceStart.Event.LoadScene)]
    void EndAnim() => m_Animator?.Play(OutState);

    protected override void OnBackKey() { }
}

/// <summary>Marks the object of such a card in its template.</summary>
public class EventEndCardShow : Component;
