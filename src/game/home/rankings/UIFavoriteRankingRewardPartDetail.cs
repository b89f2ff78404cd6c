/*
 * Shows a reward's explanation while a long press lasts: UIFavoriteRankingRewardItem calls Show
 * with the pressed icon's position, and Hide when the press ends.
 */
using Brevant.Net;

namespace Brevant;

/// <summary>Explains a reward, above the finger that rests on it.</summary>
public class UIFavoriteRankingRewardPartDetail : Component
{
    Box m_DetailRoot;
    UILiveRankingRewardListItem m_Part;

    public void Show(RankingRewardItem reward, Vector3 place)
    {
        SoundManager.I.PlaySe(SoundId.SE.ButtonOk);
        Object.ActiveSelf = true;
        // Just the height follows the icon; X and Z stay.
        m_DetailRoot.Position = m_DetailRoot.Position with { Y = place.Y };
        m_Part.Setup(reward);
    }

    public void Hide() => Object.ActiveSelf = false;
}
