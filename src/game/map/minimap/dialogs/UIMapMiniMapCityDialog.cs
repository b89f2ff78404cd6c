/*
 * Fills the dialog of a town with its icon, name, visited medal and shops, the shops split into
 * pages of text. The base class calls Fill while the dialog opens, and Fill makes one text and one
 * dot for each page. After that, OnFrame colours the dots by the page that the scroll view
 * reports, so dots and pages must be added in the same order.
 */
using Brevant.Net;

namespace Brevant;

/// <summary>Lists what there is in a town that the robot knows.</summary>
public class UIMapMiniMapCityDialog : MiniMapPlaceDialog<UIMapMiniMapCityDialog.Param>
{
    public const string AssetPath = "UI/UIMapMiniMapCityDialog";

    public class Param : MiniMapPlaceParam
    {
        public City City;
    }

    /// <summary>Says what a shop sells where its name doesn't.</summary>
    static readonly Dictionary<FacilityType, string> s_Kinds = new()
    {
        [FacilityType.ConvenienceStore] = "コンビニ",
        [FacilityType.GameCenter] = "ゲームセンター",
        [FacilityType.HomeCenter] = "ホームセンター",
        [FacilityType.Garage] = "ロボットのパーツ",
        [FacilityType.VarietyStore] = "ざっか屋",
        [FacilityType.Casino] = "ルーレット",
    };

    /// <summary>What a town of each type looks like.</summary>
    const string IconPathFormat = "Textures/Map/MiniMap/Dungeons/{0}";
    const int ShopsOfPage = 4;

    ImageBundleHelper m_CityIcon;
    Text m_Name;

    /// <summary>The shops, so many on a page.</summary>
    UIMapMiniMapScrollView m_ShopPages;
    Text m_Description;
    SceneObject m_DotRoot;
    Image m_DotRef;
    Color m_SelectColor,
        m_DotColor;
    SceneObject m_Medal;

    [NonSerialized]
    List<Image> m_Dots = [];

    protected override void Fill()
    {
        var city = m_Param.City;
        m_CityIcon.Load(string.Format(IconPathFormat, (int)city.CityType));
        m_Name.Value = city.FullName;
        m_Medal.ActiveSelf = MiniMapIconManager.IsVisited(city.ID);
        // An id without a facility comes as null, which OfType drops, so it leaves no blank line
        // on a page.
        var shops = city.FacilityIds.Select(MasterDataManager.I.FindFacility).OfType<Facility>().Select(Describe);
        // Nine shops give three pages with 4, 4 and 1 lines; a town without shops gives no page
        // and no dot.
        foreach (var page in shops.Chunk(ShopsOfPage))
        {
            m_Description.Copy(m_ShopPages.Content.Object).Value = string.Join("\n", page);
            m_Dots.Add(m_DotRef.Copy(m_DotRoot));
        }
        // With one page or none there is nothing to turn, so the dots are hidden.
        m_DotRoot.ActiveSelf = m_Dots.Count > 1;
    }

    protected override void OnFrame()
    {
        for (var i = 0; i < m_Dots.Count; i++)
            m_Dots[i].Color = i == m_ShopPages.Page ? m_SelectColor : m_DotColor;
    }

    static string Describe(Facility shop) =>
        s_Kinds.TryGetValue(shop.FacilityType, out var kind) ? $"{shop.Name}（{kind}）" : shop.Name;
}
