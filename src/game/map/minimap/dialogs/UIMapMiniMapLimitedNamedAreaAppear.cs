/*
 * Shows which kind of boss has come and how long it stays, between an opening and a closing
 * animation. OnOpen fills the screen once and plays the first; a click or the back key plays the
 * second. The screen is taken from the stack by the animation event `Closed`, not by the click.
 */
using System.Collections;
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Announces time-limited BOSSES, once, when the folding map opens.</summary>
public class UIMapMiniMapLimitedNamedAreaAppear : AppStackableUI<UIMapMiniMapLimitedNamedAreaAppear.Param>
{
    public const string AssetPath = "UI/UIMapMiniMapLimitedNamedAreaAppear";
    static readonly NameId InState = "IN",
        OutState = "OUT";

    public class Param : UIStacker.DefaultParam
    {
        /// <summary>True when the rare BOSS waits for this player too.</summary>
        public bool IsSpecialBoss;

        /// <summary>Holds the time until which the BOSSES stay.</summary>
        public TimeLimitedNamedArea? Area;
    }

    Animator m_Animator;
    AnimEventReceiver m_AnimEventReceiver;
    SceneObject m_BossIconNormal;
    SceneObject m_BossIconSpecial;
    Text m_TimeText;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_BossIconNormal.ActiveSelf = !param!.IsSpecialBoss;
        m_BossIconSpecial.ActiveSelf = param.IsSpecialBoss;
        // Without an area the parent of the text is hidden too, so no empty time box remains.
        m_TimeText.Object.Parent!.ActiveSelf = param.Area is not null;
        m_TimeText.Value = param.Area?.TimeLeft(TimeManager.I.CurrentTime) ?? "";
        // Registered before the animation starts, so that none of its events is missed.
        m_AnimEventReceiver.UpdateTrigger(name =>
        {
            if (name == "Closed")
                Stacker.Pop();
        });
        m_Animator.Play(InState);
        yield break;
    }

    /// <summary>
    /// Starts the closing animation only; the pop follows when `Closed` arrives.
    /// </summary>
    public void OnClickClose() => m_Animator.Play(OutState);

    protected override void OnBackKey() => OnClickClose();
}
