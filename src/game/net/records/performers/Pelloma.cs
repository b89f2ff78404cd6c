/*
 * Describes a performer with colours, profile and achievements, turns the theme colour into a
 * Color and marks achievements as unlocked.
 */
namespace Brevant.Net;

/// <summary>A performer. Colours are hexadecimal, without a number sign.</summary>
[Serializable]
[InTable("performers", "PellomaId")]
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

    /// <summary>
    /// Each byte of the number becomes a channel from 0 to 1: "FF8000" gives 1, 128/255 (about 0.5)
    /// and 0. Null, empty text or a leading number sign fails to parse and throws.
    /// </summary>
    public Color ConvertThemeColor()
    {
        if (!uint.TryParse(ThemeColor, System.Globalization.NumberStyles.HexNumber, null, out var value))
            throw new FormatException($"no colour: {ThemeColor}");
        return new Color((byte)(value >> 16) / 255f, (byte)(value >> 8) / 255f, (byte)value / 255f);
    }

    /// <summary>
    /// Only ever unlocks: achievements missing from the received list keep their state, and
    /// received ids this performer lacks are skipped. Null on either side changes nothing.
    /// </summary>
    public void UpdateAchievement(ReceiveAchievement[]? received)
    {
        foreach (var achievement in received ?? [])
            if (PellomaAchievements?.FirstOrDefault(own => own.Id == achievement.Id) is { } found)
                found.Unlocked = true;
    }
}

public enum PellomaActionState
{
    None = 0,
    Normal = 1,
    Live = 2,
}
