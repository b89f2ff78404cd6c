using Brevant.Net;

namespace Brevant;

/// <summary>The picture of what the story asks for at a place: a gift, a BOSS's gift or a performer.</summary>
public class UIMiniMapCollectListItem : Component
{
    /// <summary>The first that is set decides.</summary>
    public class Param
    {
        public ItemSet? CollectItemSet;
        public Enemy? Boss;
        public int PellomaId;
    }

    const float SILHOUETTE_ALPHA = 0.6f;

    ImageBundleHelper m_Icon;
    SceneObject m_ProgressRoot;
    Text m_ProgressCount;
    SceneObject m_CheckIcon;
    SceneObject m_BossIcon;

    public void Setup(Param param)
    {
        if (param.CollectItemSet is { } gift)
            ShowGift(gift);
        else if (param.Boss is { } boss)
        {
            Load(boss.GiftItemId, isThere: false);
            m_BossIcon.ActiveSelf = true;
        }
        else
        {
            m_Icon.Load(PellomaUtil.GetIconPath(param.PellomaId));
            ShowProgress("0", 1);
        }
    }

    /// <summary>Only one that was put together from pieces counts, as in the line that asks for it.</summary>
    void ShowGift(ItemSet gift)
    {
        var isWhole = UIMapMissionInfo.WholeShare((int)gift.ItemId) >= UserGiftItemBook.FULL_PERCENT_VALUE;
        Load((int)gift.ItemId, isWhole);
        m_CheckIcon.ActiveSelf = isWhole;
        ShowProgress(
            isWhole
                ? MessageDataManager.I.GetMessage(MessageId.MapData.Minimap_Collect_Complete_Amount_Format, gift.Amount)
                : "0",
            gift.Amount
        );
    }

    void Load(int giftId, bool isThere)
    {
        m_Icon.Load(AssetPathUtility.GetGiftPath(giftId), "IconSmall");
        m_Icon.Image.Color = isThere ? Color.White : Color.Black.WithAlpha(SILHOUETTE_ALPHA);
    }

    void ShowProgress(string done, long all)
    {
        m_ProgressRoot.ActiveSelf = true;
        m_ProgressCount.Value = $"{done}/{all}";
    }
}
