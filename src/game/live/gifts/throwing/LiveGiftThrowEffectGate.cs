using Brevant.Net;
using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// A gift before its gate. A flick upwards sends it through.
public class LiveGiftThrowEffectGate : Component, IInputHandler
{
    const string EffectPathGate = "Live/Effect/ThrowGift/GiftThrow_Materialization",
        PointTriggerName = "LivePointInhale",
        ThrowEndTriggerName = "ThrowEnd",
        CancelEndTriggerName = "CancelEnd";

    /// Before what is left of it by `m_PreviewSizeMap`.
    const float ModelSize = 1.6f,
        ModelHeight = 0.8f;

    static readonly NameId ThrowHash = "Throw",
        CancelHash = "Cancel",
        PlayHash = "Play";

    static readonly Dictionary<GiftItemObjectSize, float> m_PreviewSizeMap = new()
    {
        [GiftItemObjectSize.ExtraSmall] = 0.6f,
        [GiftItemObjectSize.Small] = 0.7f,
        [GiftItemObjectSize.Medium] = 0.8f,
        [GiftItemObjectSize.Large] = 0.9f,
    };

    /// Stays from one gift to the next.
    GiftThrowEffectGateReference? m_effect;
    SceneObject? m_giftInstance;
    Action? m_onThrow,
        m_onThrowFinish;
    bool m_isInputtable = true;

    /// With the picture of the gate, once.
    public event Action<RenderTexture>? OnEffectCreate;
    public event Action? OnAnimationEnd;

    public ThrowState Current { get; private set; }
    public bool IgnoreUITouch => false;
    public float DoubleSwipeThleshold => 0;

    public void Initialize()
    {
        if (InputManager.IsValid())
            InputManager.I.InputHandleCtrl.AddHandler(this);
    }

    protected override void OnDestroyed()
    {
        if (InputManager.IsValid())
            InputManager.I.InputHandleCtrl.RemoveHandler(this);
        if (m_effect.Exists())
            m_effect.Object.Destroy();
    }

    /// Completes when the gift waits for its flick. `onThrow` comes when it has gone through, `onThrowFinish` when nothing of it is left.
    public IFuture SetupThrow(GiftItem gift, Action onThrow, Action onThrowFinish)
    {
        (m_onThrow, m_onThrowFinish) = (onThrow, onThrowFinish);
        var ready = new Future();
        Load()
            .Observe(
                (_, error) =>
                {
                    if (error != null)
                        ready.Fail(error);
                    else
                        ShowGift(gift, ready);
                }
            );
        return ready;
    }

    IFuture<GiftThrowEffectGateReference> Load() =>
        m_effect.Exists()
            ? FutureHelper.Success(m_effect)
            : ResourceManager
                .I.Load<SceneObject>(EffectPathGate)
                .AddOwner(this)
                .ToFuture()
                .Concat(template =>
                {
                    m_effect = template.Copy().Get<GiftThrowEffectGateReference>()!;
                    OnEffectCreate?.Invoke(m_effect.SetupCamera());
                    m_effect.Receiver.SetTrigger(OnAnimTrigger);
                    return m_effect;
                });

    void ShowGift(GiftItem gift, Future ready)
    {
        m_effect!.Animator.SetTrigger(PlayHash);
        ThrowGiftUtil
            .CreateModel(gift.Id, gift.PreviewType == GiftItemPreviewType.Preview, m_effect.YellRoot)
            .Observe(
                (model, error) =>
                {
                    if (error != null)
                    {
                        ready.Fail(error);
                        return;
                    }
                    m_giftInstance = model;
                    foreach (var part in model!.GetAllInChildren<Transform>(inactiveToo: true))
                        part.Object.Layer = (int)Layer.TransparentFX;
                    ThrowGiftUtil.Fit(model, ModelSize, ModelHeight);
                    m_effect.ThrowRoot.LocalScale = new Vector3(m_PreviewSizeMap.GetValueOrDefault(gift.ObjectSize, 1));
                    (Current, m_isInputtable) = (ThrowState.WaitInput, true);
                    ready.Success();
                }
            );
    }

    public void ChangeIputtable(bool isInputtable) => m_isInputtable = isInputtable;

    public void Hide() => ChangeState(ThrowState.None);

    /// Without a flick, for stories.
    public void AutoThrow() => Tween.Call(0.8f, Throw, this, inRealTime: true);

    public void Throw()
    {
        m_isInputtable = false;
        ChangeState(ThrowState.Throwing);
    }

    public void OnFlick(Vector2 direction)
    {
        if (m_isInputtable && Current == ThrowState.WaitInput && direction.Y >= Math.Max(direction.X, 0))
            Throw();
    }

    public void OnSwipe(InputInfo info) { }

    public void OnPinch(InputInfo info) { }

    public void OnDoubleSwipe(InputInfo info) { }

    void OnAnimTrigger(string name)
    {
        if (name == PointTriggerName)
            m_onThrow?.Invoke();
        if (name is ThrowEndTriggerName or CancelEndTriggerName)
            ChangeState(ThrowState.Finish);
    }

    void ChangeState(ThrowState state)
    {
        var before = Current;
        Current = state;
        if (state != ThrowState.Throwing && m_giftInstance.Exists())
            m_giftInstance.Destroy();
        if (state == ThrowState.Throwing)
        {
            SoundManager.I.PlaySe(SoundId.SE.GiftThrowTap);
            SoundManager.I.PlaySe(SoundId.SE.GiftThrowFly);
            m_effect?.Animator.SetTrigger(ThrowHash);
        }
        if (state == ThrowState.None && before == ThrowState.WaitInput)
            m_effect?.Animator.SetTrigger(CancelHash);
        if (state != ThrowState.Finish)
            return;
        m_onThrowFinish?.Invoke();
        OnAnimationEnd?.Invoke();
    }
}
