/*
 * Holds a set of colours and icon positions for each performer and hands out single values through
 * getters. Each getter uses the performer's id directly as the index into `m_SettingSets`, so the
 * order of the array matters and there must be an entry for each id that is asked for.
 */
namespace Brevant;

/// <summary>The colours of each performer's ranking, and where she stands in it.</summary>
public class FavoriteRankingUISetting : DataAsset
{
    [Serializable]
    public class SettingSet
    {
        public Vector2 MainHeaderCastIconPosition;
        public Vector2 SubHeaderCastIconPosition;
        public Color RankingTermBackGroundColor;
        public Color LeftBottomBackGroundLongColor;
        public Color LeftBottomBackGroundShortColor;
        public Color RightBottomBackGroundColor;
        public Color LeftBottomDotColor;
    }

    /// <summary>Settings by the performer's id.</summary>
    public SettingSet[] m_SettingSets = [];

    /// <summary>
    /// Nothing is searched: id 3 reads the fourth entry, and an id outside the array throws.
    /// </summary>
    public Vector2 GetMainHeaderIconPosition(int pellomaId) => m_SettingSets[pellomaId].MainHeaderCastIconPosition;

    public Vector2 GetSubHeaderIconPosition(int pellomaId) => m_SettingSets[pellomaId].SubHeaderCastIconPosition;

    public Color GetTermBackGroundColor(int pellomaId) => m_SettingSets[pellomaId].RankingTermBackGroundColor;

    public Color GetLeftBottomBackGroundLongColor(int pellomaId) =>
        m_SettingSets[pellomaId].LeftBottomBackGroundLongColor;

    public Color GetLeftBottomBackGroundShortColor(int pellomaId) =>
        m_SettingSets[pellomaId].LeftBottomBackGroundShortColor;

    /// <summary>
    /// `RankingHeaderSet` paints the background of its header with this colour.
    /// </summary>
    public Color GetRightBottomBackGroundColor(int pellomaId) => m_SettingSets[pellomaId].RightBottomBackGroundColor;

    public Color GetLeftBottomDotColor(int pellomaId) => m_SettingSets[pellomaId].LeftBottomDotColor;
}
