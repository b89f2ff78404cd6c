using Brevant.Net;

/// Lets others show a campaign's banner.
public interface IMapBoostCampaignListener
{
    void Setup(BoostCampaign campaign);
    void Show();
    void Hide();
    void SetActive(bool isActive);
}
