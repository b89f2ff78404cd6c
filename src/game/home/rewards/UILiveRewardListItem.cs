using Brevant.Net;

namespace Brevant;

/// <summary>A reward of a live: a medal with its deed, a thing, or something that only has a name.</summary>
public class UILiveRewardListItemParam
{
    /// <summary>With whom a medal was won.</summary>
    public int[] PellomaIds { get; set; } = [];
    public AchievementData? AchieveData { get; }
    public AchievementDetail? AchieveDetail { get; }
    public CommonItem? Item { get; }
    public string RewardName { get; }
    public string RewardDesc { get; init; } = "";

    public bool IsItem => Item is not null;
    public bool IsAchieve => AchieveData is not null;
    public bool IsSpecialBoss => !IsItem && !IsAchieve;

    public UILiveRewardListItemParam(int pellomaId, AchievementData data, AchievementDetail detail)
    {
        PellomaIds = [pellomaId];
        AchieveData = data;
        AchieveDetail = detail;
        RewardName = data.Title;
        RewardDesc = detail.Title;
    }

    public UILiveRewardListItemParam(CommonItem item)
    {
        Item = item;
        RewardName = item.Name;
    }

    public UILiveRewardListItemParam(string name) => RewardName = name;
}

public class UILiveRewardListItem : Component
{
    const string ACHIEVE_PATH = "Textures/Pelloma/Achieve";

    ImageBundleHelper m_ItemIcon;
    ImageBundleHelper m_MedalImageHelper;

    /// <summary>How rare the medal is, with a badge for each step.</summary>
    Image m_RarityIcon;
    Sprite[] m_RarityBadgeSprites = [];
    SceneObject m_SpecialBossIcon;

    /// <summary>How many, or that it is a medal.</summary>
    Text m_AmountText;
    Text m_RewardName;

    /// <summary>For a medal its deed, and with whom.</summary>
    Text m_RewardDesc;

    /// <summary>Null leaves the row empty.</summary>
    public void Setup(UILiveRewardListItemParam? param)
    {
        Object.ActiveSelf = param is not null;
        if (param is null)
            return;
        m_RewardName.Value = param.RewardName;
        m_RewardDesc.Value = param.RewardDesc;
        if (param.IsAchieve)
            m_RewardDesc.Value +=
                $"（{string.Join('、', param.PellomaIds.Select(id => MasterDataManager.I.FindPelloma(id)?.ShortName))}）";
        m_AmountText.Value =
            param.Item is { } item
                ? MessageDataManager.I.GetMessage(MessageId.CommonData.AmountCrossFormat, item.Amount)
            : param.PellomaIds.Length > 1 ? $"メダル×{param.PellomaIds.Length}"
            : param.IsAchieve ? "メダル"
            : "";
        m_ItemIcon.Object.ActiveSelf = param.IsItem;
        m_MedalImageHelper.Object.ActiveSelf = param.IsAchieve;
        m_SpecialBossIcon.ActiveSelf = param.IsSpecialBoss;
        if (param.Item is not null)
            m_ItemIcon.LoadItem(param.Item);
        m_RarityIcon.Sprite = m_RarityBadgeSprites.ElementAtOrDefault((param.AchieveDetail?.Rarity ?? 0) - 1);
        m_RarityIcon.Object.ActiveSelf = m_RarityIcon.Sprite is not null;
        if (param.AchieveData is not null)
            m_MedalImageHelper.Load($"{ACHIEVE_PATH}/{param.AchieveData.ThumbnailId}");
    }
}
