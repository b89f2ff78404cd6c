using Brevant.Net;
using Quorix;

namespace Brevant;

/// <summary>The plate that a user has won in a ranking.</summary>
public class UIRankingPlate : Component
{
    public const string AssetPath = "Textures/Profile/RankingPlate/{0}";

    ImageBundleHelper m_IconImageHelper;

    /// <summary>Completes when the plate shows, or at once without one.</summary>
    public IFuture Setup(UserRankingPlate? rankingPlate, bool isNormal)
    {
        var future = new Future();
        m_IconImageHelper.Object.ActiveSelf = rankingPlate is not null;
        if (rankingPlate is null)
        {
            future.Success();
            return future;
        }
        m_IconImageHelper.SetOnLoadedAction(future.Success);
        m_IconImageHelper.Load(string.Format(AssetPath, rankingPlate.AssetPath), isNormal ? "Icon" : "IconSmall");
        return future;
    }
}
