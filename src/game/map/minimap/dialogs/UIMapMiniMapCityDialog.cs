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

    Text m_Name;
    Text m_Description;
    SceneObject m_Medal;

    protected override void Fill()
    {
        var city = m_Param.City;
        m_Name.Value = city.FullName;
        m_Medal.ActiveSelf = MiniMapIconManager.IsVisited(city.ID);
        m_Description.Value = string.Join(
            "\n",
            city.FacilityIds.Select(MasterDataManager.I.FindFacility).OfType<Facility>().Select(Describe)
        );
    }

    static string Describe(Facility shop) =>
        s_Kinds.TryGetValue(shop.FacilityType, out var kind) ? $"{shop.Name}（{kind}）" : shop.Name;
}
