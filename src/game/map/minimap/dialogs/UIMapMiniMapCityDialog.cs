using Brevant.Net;

namespace Brevant;

/// <summary>A town that the robot knows: what there is in it.</summary>
public class UIMapMiniMapCityDialog : MiniMapPlaceDialog<UIMapMiniMapCityDialog.Param>
{
    public const string AssetPath = "UI/UIMapMiniMapCityDialog";

    public class Param : MiniMapPlaceParam
    {
        public City City;
    }

    /// <summary>What a shop sells whose name doesn't say so.</summary>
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
