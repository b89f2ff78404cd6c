using Brevant.Net;

namespace Brevant;

/// A town that the robot knows: what there is in it.
public class UIMapMiniMapCityDialog : MiniMapPlaceDialog<UIMapMiniMapCityDialog.Param>
{
    public const string AssetPath = "UI/UIMapMiniMapCityDialog";

    public class Param : MiniMapPlaceParam
    {
        public City City;
    }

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
            city.FacilityIds.Select(MasterDataManager.I.FindFacility).OfType<Facility>().Select(shop => shop.Name)
        );
    }
}
