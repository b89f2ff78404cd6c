using Brevant.Net;

/// <summary>Lets others show a campaign's banner.</summary>
public interface IMapBoostCampaignListener
{
    void Setup(BoostCampaign campaign);
    void Show();
    void Hide();
    void SetActive(bool isActive);
}
