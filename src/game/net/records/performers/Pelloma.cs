namespace Brevant.Net;

/// A performer. Colours are hexadecimal, without a number sign.
[Serializable]
public class Pelloma
{
    public int PellomaId;
    public string Name;
    public string ShortName;
    public string AccountName;
    public string Description;
    public string ThemeColor;
    public string BgThemeColor;
    public string AchiveTextMainColor;
    public string AchiveTextSubColor;
    public string ButtonDisableColor;
    public string ButtonImageColor;
    public string LastRankingLineColor;
    public string RankingId;
    public SideEpisode[] SideEpisodeList;
    public PellomaProfile PellomaProfile;
    public PellomaActionState PellomaActionState;
    public PellomaAchievement[] PellomaAchievements;
    public RankingUser RankingUser;
    public RankingUser LatestRankingUser;
}

public enum PellomaActionState { None = 0, Normal = 1, Live = 2 }
