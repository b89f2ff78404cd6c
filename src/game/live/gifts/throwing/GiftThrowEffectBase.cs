/*
 * Takes one gift from loading to the end of its flight. `SetupThrow` loads the stage, then the
 * model, and waits for input; `Throw` starts the flight, during which the subclass calls
 * `TellThrow` and at last `Finish`. `ChangeState` holds the sounds, the hooks and the end of the
 * model's life. A gift that is hidden while it waits goes through `OnCancelled`, from which the
 * subclass gets to `Finish` too.
 */
using Brevant.Net;
using Quorix;

namespace Brevant;

/// <summary>Base of the effects for a gift that is thrown with a flick upwards. Subclasses know the flick, the look and the flight.</summary>
public abstract class GiftThrowEffectBase : Component, IGiftThrowEffect
{
    const float AutoThrowDelay = 0.8f;

    /// <summary>
    /// A size that isn't listed counts as 1.
    /// </summary>
    static readonly Dictionary<GiftItemObjectSize, float> m_PreviewSizeMap = new()
    {
        [GiftItemObjectSize.ExtraSmall] = 0.6f,
        [GiftItemObjectSize.Small] = 0.7f,
        [GiftItemObjectSize.Medium] = 0.8f,
        [GiftItemObjectSize.Large] = 0.9f,
    };

    Action? m_onThrow,
        m_onThrowFinish;
    SceneObject? m_giftInstance;
    bool m_isInputtable = true,
        m_isWanted;

    public ThrowState Current { get; private set; }

    /// <summary>Whether a flick throws the gift now.</summary>
    protected bool CanThrow => m_isInputtable && Current == ThrowState.WaitInput;

    public virtual void Initialize() { }

    public IFuture SetupThrow(GiftItem gift, Action onThrow, Action onThrowFinish)
    {
        m_onThrow = onThrow;
        m_onThrowFinish = onThrowFinish;
        // Both are set again, as `Throw` and `Hide` cleared them for the gift before.
        m_isInputtable = m_isWanted = true;
        var ready = new Future();
        LoadStage()
            .Observe(
                (place, error) =>
                {
                    if (error is not null)
                        ready.Fail(error);
                    else
                        ShowGift(gift, place, ready);
                }
            );
        return ready;
    }

    public void ChangeIputtable(bool isInputtable) => m_isInputtable = isInputtable;

    /// <summary>Hides the gift, also while it is loading, or is flying and `onThrow` hasn't been called yet.</summary>
    public void Hide()
    {
        // While the gift is loading there is no model to destroy yet; this flag makes `ShowGift`
        // drop it on arrival.
        m_isWanted = false;
        ChangeState(ThrowState.None);
    }

    public void AutoThrow() => Tween.Call(AutoThrowDelay, Throw, this, inRealTime: true);

    public void Throw()
    {
        // Stays off until the next `SetupThrow` or `ChangeIputtable`.
        m_isInputtable = false;
        ChangeState(ThrowState.Throwing);
    }

    /// <summary>The place in which the gift hangs.</summary>
    protected abstract IFuture<Transform> LoadStage();

    /// <summary>`size` is 1 for the largest gifts.</summary>
    protected abstract void OnShown(SceneObject gift, float size);

    protected abstract void OnThrowing(SceneObject? gift);

    /// <summary>Called when the gift wasn't thrown.</summary>
    protected abstract void OnCancelled();

    protected virtual void OnFinished() { }

    /// <summary>Call it when the gift has left. One that was taken back meanwhile hasn't.</summary>
    protected void TellThrow()
    {
        // After `Hide` the state is `None`, so a late call from the flight reports no throw.
        if (Current == ThrowState.Throwing)
            m_onThrow?.Invoke();
    }

    protected void Finish() => ChangeState(ThrowState.Finish);

    void ShowGift(GiftItem gift, Transform place, Future ready) =>
        ThrowGiftUtil
            .CreateModel(gift.Id, gift.PreviewType == GiftItemPreviewType.Preview, place)
            .Observe(
                (model, error) =>
                {
                    if (error is not null)
                    {
                        ready.Fail(error);
                        return;
                    }
                    if (!m_isWanted)
                    {
                        model.Destroy();
                        OnCancelled();
                        // Still a success: whoever waits goes on, though there is no gift to
                        // throw.
                        ready.Success();
                        return;
                    }
                    m_giftInstance = model;
                    foreach (var part in model.GetAllInChildren<Transform>(inactiveToo: true))
                        part.Object.Layer = (int)Layer.TransparentFX;
                    OnShown(model, m_PreviewSizeMap.GetValueOrDefault(gift.ObjectSize, 1));
                    // Assigned directly, because `ChangeState` destroys the model in any state but
                    // `Throwing` and would remove the gift just shown.
                    Current = ThrowState.WaitInput;
                    ready.Success();
                }
            );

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
            OnThrowing(m_giftInstance);
        }
        // `OnCancelled` may call `Finish` and so enter this method again. The state is then
        // `Finish`, and the outer call returns below, as its own `state` is `None`.
        if (state == ThrowState.None && before == ThrowState.WaitInput)
            OnCancelled();
        if (state != ThrowState.Finish)
            return;
        // Also reached by a cancelled gift, which gets this call without `onThrow`.
        m_onThrowFinish?.Invoke();
        OnFinished();
    }
}
