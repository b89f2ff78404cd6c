using Brevant;
using Brevant.Net;

/// <summary>What an episode asks for: a gift made whole, somebody to meet, or a BOSS.</summary>
public class UIMapEpisodeDetailMissionItem : Component
{
    /// <summary>The first that is set decides.</summary>
    public class Param
    {
        public ItemSet? CollectItemSet;
        public Enemy? Boss;
        public string? PellomaName;
    }

    const string COMPLETE_AMOUNT_FORMAT = "<color=#0ccd35>{0}</color>",
        MISSION_NAME_FORMAT_YELL = "{0}を復元する",
        MISSION_NAME_FORMAT_DEST = "{0}に会う",
        MISSION_NAME_FORMAT_BOSS = "{0}を倒す";

    SceneObject m_CheckIcon;
    Text m_MissionText;
    SceneObject? m_ProgressRoot;
    Text? m_ProgressCount;

    public void Setup(Param param)
    {
        m_CheckIcon.ActiveSelf = false;
        ShowProgress(null);
        if (param.CollectItemSet is { } gift)
            ShowGift(gift);
        else if (param.Boss is { } boss)
        {
            ShowProgress("0/1");
            m_MissionText.Value = string.Format(MISSION_NAME_FORMAT_BOSS, boss.Name);
        }
        else
            m_MissionText.Value = string.Format(MISSION_NAME_FORMAT_DEST, param.PellomaName);
    }

    void ShowGift(ItemSet gift)
    {
        if (!UserManager.IsValid())
            return;
        // Owning the gift isn't enough, since it may have been a present: the story asks for one that was put together from pieces.
        var percent = UIMapMissionInfo.WholeShare((int)gift.ItemId);
        var isWhole = percent >= UserGiftItemBook.FULL_PERCENT_VALUE;
        var share = $"{percent:0}%";
        m_CheckIcon.ActiveSelf = isWhole;
        ShowProgress(isWhole ? string.Format(COMPLETE_AMOUNT_FORMAT, share) : share);
        m_MissionText.Value = string.Format(
            MISSION_NAME_FORMAT_YELL,
            MasterDataManager.I.FindGiftItem((int)gift.ItemId)?.Name
        );
    }

    void ShowProgress(string? count)
    {
        m_ProgressRoot?.ActiveSelf = count is not null;
        m_ProgressCount?.Value = count ?? "";
    }
}
