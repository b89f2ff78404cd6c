/*
 * Reveals one row of the vote's result in two beats: first the name and share, then, half a second
 * later, the mark for its kind. MinorityResult yields on Play, so the next slice of the circle
 * waits until this row has finished.
 */
using System.Collections;
using Brevant.Net;

namespace Brevant.Live.Service;

/// <summary>An answer in the result of a vote, with its share, and whether it was one of the small ones.</summary>
public class MinorityResultDetailItem : Component
{
    const float MarkSeconds = .5f;

    public string PercentageFormat = "{0}<size=24>.{1}%</size>";
    Image m_Bg;
    Text m_SelectedText,
        m_PercentageText;
    SceneObject m_SuccessObj,
        m_FailureObj,
        m_NoneObj;

    public IEnumerator Play(Sprite background, string name, string share, LiveGameMinorityStatusType type)
    {
        m_Bg.Sprite = background;
        m_SelectedText.Value = name;
        // "12.5" is split into 12 and a smaller .5%; "12" has no second part and is shown as
        // 12.0%.
        var parts = share.Split('.');
        m_PercentageText.Value = string.Format(PercentageFormat, parts[0], parts.ElementAtOrDefault(1) ?? "0");
        m_SuccessObj.ActiveSelf = m_FailureObj.ActiveSelf = m_NoneObj.ActiveSelf = false;
        Object.ActiveSelf = true;
        SoundManager.I.PlaySe(SoundId.SE.ShoothingBulletFire);
        yield return WaitFor.Seconds(MarkSeconds);
        var isSmall = type == LiveGameMinorityStatusType.Abnomal;
        // A type that is neither Abnomal nor Nomal shows m_NoneObj but shares its sound with
        // Nomal.
        SoundManager.I.PlaySe(isSmall ? SoundId.SE.LiveAddPoint : SoundId.SE.LiveTapBomb);
        (
            isSmall ? m_SuccessObj
            : type == LiveGameMinorityStatusType.Nomal ? m_FailureObj
            : m_NoneObj
        ).ActiveSelf = true;
        yield return WaitFor.Seconds(MarkSeconds);
    }
}
