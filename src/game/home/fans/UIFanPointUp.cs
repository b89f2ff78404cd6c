using System.Collections;
using Quorix;
using Quorix.FutureEx;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>What the player has become to a performer: his new points, and the ranks that they bring.</summary>
public class UIFanPointUp : AppStackableUI<UIFanPointUp.Param>
{
    public const string AssetPath = "UI/UIFanPointUp";
    static readonly NameId GaugeFullHash = "GaugeFull",
        PtResultHash = "PtResult",
        RankUpHash = "RankUp",
        CloseHash = "Close";

    public class Param : UIStacker.DefaultParam
    {
        /// <summary>Completes when its opener should close it; false when there was nothing to show.</summary>
        public Future<bool> Process { get; } = new();
        public required UIFanPointUpImpl.Param InnerParam;
    }

    Transform m_root;

    [NonSerialized]
    Param m_param;

    [NonSerialized]
    UIFanPointUpImpl m_impl;

    [NonSerialized]
    Animator m_effectAnimator;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_param = param!;
        var loading = ResourceManager.I.Load<SceneObject>(UIFanPointUpImpl.AssetPath).AddOwner(this).ManualHandling();
        yield return loading.WaitForCompletion();
        var layout = loading.Succeeded ? loading.Value!.Copy(m_root) : null;
        if (
            layout?.Get<Animator>() is not { } inOut
            || layout.Get<UIFanPointUpImpl>() is not { } impl
            || layout.Find("Root")?.Get<Animator>() is not { } effect
        )
        {
            m_param.Process.Success(false);
            yield break;
        }
        m_impl = impl;
        m_effectAnimator = effect;
        layout.ActiveSelf = false;
        yield return m_impl.Setup(m_param.InnerParam, () => inOut.Play(CloseHash));
        layout.ActiveSelf = true;
        layout.Get<AnimEventReceiver>()!.SetTrigger(OnReceivedInOut);
    }

    void OnReceivedInOut(string name)
    {
        if (name == "fire")
            m_impl
                .PlayMeter(() => m_effectAnimator.Play(GaugeFullHash, from: 0))
                .ObserveSuccess(isRankUp => m_effectAnimator.Play(isRankUp ? RankUpHash : PtResultHash));
        else if (name == "end")
            m_param.Process.Success(true);
    }

    /// <summary>The back key does nothing: the screen has a button for its end.</summary>
    protected override void OnBackKey() { }
}
