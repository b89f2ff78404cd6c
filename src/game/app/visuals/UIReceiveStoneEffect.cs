/*
 * Shows a gain of gold in three parts that overlap: a sliding panel, a flying copy of an effect
 * and a running count. `Init` must come first, since it measures the panel and loads the template
 * for which `StartReceive` waits. `StartReceive` then starts the slide and the flight, and an
 * animation event of the copy starts the count, which `OnFrame` carries on. Slide, count and loop
 * sound live in fields, so a new start takes them over, while each flight has its own copy.
 */
using System.Collections;
using Brevant.UI;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;

namespace Brevant;

/// <summary>Gold that the user got: a panel slides in, coins fly to it, and the amount counts up.</summary>
public class UIReceiveStoneEffect : Component
{
    const string EffectPath = "Common/Effect/UIJemAcceptance";
    const float ProfileShowDuration = 0.5f;
    const float CountUpDuration = 0.3f;
    const float ShowInterval = 2;
    const float FlyDuration = 0.5f;

    /// <summary>What slides, and its part that shows.</summary>
    Box m_SliderRoot;
    Box m_ProfileRect;
    Text m_UserGoldAmount;
    Transform m_TrailGoal;

    [NonSerialized]
    SceneObject? m_ReceivedEffect;
    Tween? m_SliderSequence;
    /// <summary>
    /// X at which the panel is hidden; `Init` sets it to minus the panel's width, and X 0 is the
    /// shown place.
    /// </summary>
    float m_HideMovePosX = -1000;
    bool m_IsCountStart;
    float m_Timer;
    int m_PrevAmount;
    int m_DestAmount;
    ISoundPlayContext? m_JemLoopSE;

    float SlidePosition
    {
        get => m_SliderRoot.LocalPosition.X;
        set => m_SliderRoot.LocalPosition = m_SliderRoot.LocalPosition with { X = value };
    }

    /// <summary>Call it once, before the first time.</summary>
    public void Init()
    {
        if (m_UserGoldAmount.Object.TryGet<UIUserGold>(out var gold))
            gold.Enabled = false;
        m_HideMovePosX = -m_ProfileRect.Size.X;
        SlidePosition = m_HideMovePosX;
        // The field stays null until the load succeeds, which holds back each `StartReceive`.
        ResourcesUtility.LoadAsync<SceneObject>(EffectPath).ObserveSuccess(template => m_ReceivedEffect = template);
    }

    /// <summary>Counts up to what the user has now.</summary>
    public IEnumerator StartReceive(Vector3 trailStartPos, int startAmount, Action? onComp = null) =>
        StartReceive(trailStartPos, startAmount, UserManager.I.GetCurrentTotalGoldCount(), onComp);

    /// <summary>The coins start at a place in the world, once this object is active. In a screen's `OnShow` it isn't yet: run this on the screen's stack there.</summary>
    public IEnumerator StartReceive(Vector3 trailStartPos, int startAmount, int endAmount, Action? onComp = null)
    {
        while (m_ReceivedEffect is null || !Object.Active)
            yield return null;
        m_UserGoldAmount.Value = startAmount.ToString();
        m_PrevAmount = startAmount;
        m_DestAmount = endAmount;
        Slide(onComp);
        Fly(trailStartPos);
    }

    protected override void OnFrame()
    {
        if (!m_IsCountStart)
            return;
        m_Timer += Clock.Delta;
        // Capped at 1 so that the last step lands on the goal: from 100 to 200, 0.15 of 0.3
        // seconds shows 150, and any longer time shows 200.
        var part = Math.Min(m_Timer / CountUpDuration, 1);
        m_UserGoldAmount.Value = ((int)double.Lerp(m_PrevAmount, m_DestAmount, part)).ToString();
        if (part < 1)
            return;
        m_IsCountStart = false;
        if (m_JemLoopSE is null)
            SoundManager.I.PlaySe(SoundId.SE.JemCountLoopLast);
        StopSound();
    }

    protected override void OnDestroyed()
    {
        m_SliderSequence?.Kill();
        // No frame will end the count any more, so the loop has to be stopped here.
        StopSound();
    }

    void Slide(Action? onComp)
    {
        // An older slide would go on writing the same position, so it ends before the panel
        // returns to its hidden place.
        m_SliderSequence?.Kill();
        SlidePosition = m_HideMovePosX;
        // Takes 0.5 + 2 + 0.5 = 3 seconds, so `onComp` runs once the panel is hidden again, not
        // when the count ends.
        m_SliderSequence = new TweenChain(this)
            .Append(Tween.To(() => SlidePosition, x => SlidePosition = x, 0, ProfileShowDuration, this))
            .Wait(ShowInterval)
            .Append(Tween.To(() => SlidePosition, x => SlidePosition = x, m_HideMovePosX, ProfileShowDuration, this))
            .OnComplete(() => onComp?.Invoke());
    }

    void Fly(Vector3 from)
    {
        var effect = m_ReceivedEffect!.Copy(m_TrailGoal);
        // The canvas's camera draws the effect.
        effect.SetLayer(Object.GetInParents<Canvas>(inactiveToo: true)!.Object.Layer, true);
        // Only this part of the copy flies; the template must contain it under this path.
        var trail = effect.Find("Root/TrailRoot")!.Transform;
        trail.Position = from;
        // The tween reads its progress from here, and `MoveTo` writes it back.
        var way = 0f;
        Tween.To(() => way, MoveTo, 1, FlyDuration, trail).Ease(Easing.InQuad);
        SoundManager.I.PlaySe(SoundId.SE.GetJem);
        // The animation sets the pace: the count waits for its "CountStart", and the copy lives
        // until its "end".
        effect
            .Get<AnimEventReceiver>()!
            .SetTrigger(name =>
            {
                if (name == "CountStart")
                    StartCount();
                if (name == "end")
                    effect.Destroy();
            });

        // The panel with the goal is still on its way, too.
        void MoveTo(float share)
        {
            way = share;
            var panel = m_SliderRoot.Object.Parent!.Transform;
            // The way that the panel still has to slide, as a world vector. At local X -300 it
            // spans 300 units of the parent, at X 0 it is zero. Added to the goal's present place,
            // it aims the coins at where the goal will come to rest.
            var left =
                panel.PointToWorld(m_SliderRoot.LocalPosition with { X = 0 })
                - panel.PointToWorld(m_SliderRoot.LocalPosition);
            trail.Position = Vector3.Lerp(from, m_TrailGoal.Position + left, share);
        }
    }

    void StartCount()
    {
        m_Timer = 0;
        m_IsCountStart = true;
        // A loop that already plays is kept, so that a restarted count doesn't leave a second one
        // that nothing can stop.
        m_JemLoopSE ??= SoundManager.I.PlaySe(SoundId.SE.JemCountLoop, loop: true);
    }

    void StopSound()
    {
        m_JemLoopSE?.Stop();
        // Cleared so that the next count plays the loop again.
        m_JemLoopSE = null;
    }
}
