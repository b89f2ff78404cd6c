namespace Brevant.Net;

/// Rewards that are thrown about.
[Serializable]
public class ScatterPresent
{
    public int ScatterId;
    public int BoxId;
    public CommonItem[] Rewards;

    public bool IsExistGiftItem() => Rewards?.Any(reward => reward.IsGiftItem()) ?? false;
}
