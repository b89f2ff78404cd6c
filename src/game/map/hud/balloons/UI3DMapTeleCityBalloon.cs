using Brevant;

/// <summary>The name of a town, which shows from afar, with a medal once the player has been there.</summary>
public class UI3DMapTeleCityBalloon : UI3DMapBalloon
{
    public const string AssetPath = "UI3D/UI3DMapTeleCityBalloon";

    const float FarDistance = 700,
        SmallestScale = 0.35f,
        Height = 20;

    Text m_CityNameText;
    SceneObject m_Medal;

    [NonSerialized]
    MapCity m_City;

    /// <summary>The height of the town's ground, which isn't loaded so far away.</summary>
    float m_Ground;

    public override Vector3 Position => m_City.Transform.Position + Vector3.UnitY * (m_Ground + Height);

    /// <summary>Close to a town its shops and its station speak for themselves.</summary>
    protected override bool IsShownFrom(bool isNear) => !isNear;

    public void SetupTeleCity(MapCity city)
    {
        m_City = city;
        m_Ground = (float)MapData.Atlas.Ground.Height(city.Data.LatLng.ToSpot()) * GoogleMapManager.MapScale_y;
        m_FarDistance = FarDistance;
        m_MinScale = SmallestScale;
        Setup(city, city.Data.Id);
        m_CityNameText.Value = city.Data.Name;
        UpdateMedal();
    }

    public void UpdateMedal() => m_Medal.ActiveSelf = m_City.HasMedal;
}
