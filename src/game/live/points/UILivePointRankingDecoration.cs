namespace Brevant.Live;

/// <summary>Shows the performer whose live it is above its ranking.</summary>
public class UILivePointRankingDecoration : Component
{
    const string BannerName = "Live_Ranking_Chara";

    ImageBundleHelper m_PellomaBannerImage;
    Image m_BottomDot;
    FavoriteRankingUISetting m_Setting;

    public void Apply(int pellomaId)
    {
        m_PellomaBannerImage.Load(PellomaUtil.GetTexturePath(pellomaId, BannerName));
        m_BottomDot.Color = m_Setting.GetLeftBottomDotColor(pellomaId);
    }
}
