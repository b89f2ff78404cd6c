namespace Brevant.Net;

/// <summary>Rewards that are thrown about.</summary>
[Serializable]
public class ScatterPresent
{
    public int ScatterId;
    public int BoxId;
    public CommonItem[] Rewards;

    public bool IsExistGiftItem() => Rewards?.Any(reward => reward.IsGiftItem()) ?? false;
}
