using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>A viewer in the ranking of a recording. Every rank has its icon.</summary>
public class UILiveCheerRankingItem : UILivePointRankingItem
{
    /// <summary>From the fourth rank on.</summary>
    Color m_OtherColor;

    protected override void Show(RankingUser user, bool isCalculating, IDispatcher dispatcher)
    {
        base.Show(user, isCalculating, dispatcher);
        m_Point.Value = $"{user.Score}";
        if (user.Rank <= RankingTop3)
            return;
        m_RankInRoot.Object.ActiveSelf = true;
        m_RankInRoot.Color = m_OtherColor;
    }
}
