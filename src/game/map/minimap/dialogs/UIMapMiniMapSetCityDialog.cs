namespace Brevant;

/// <summary>Shows how far a town is, and asks whether the robot shall go there.</summary>
public class UIMapMiniMapSetCityDialog : MiniMapPlaceDialog<UIMapMiniMapSetCityDialog.Param>
{
    public const string AssetPath = "UI/UIMapMiniMapSetCityDialog";

    public class Param : MiniMapPlaceParam
    {
        public string Name = "";

        /// <summary>True when the robot has been there.</summary>
        public bool IsArrival;
        public LatLng PlayerLatlng;

        /// <summary>Opens the list of what the robot has found in the town.</summary>
        public Action OnShowCity;
    }

    Text m_NameText;
    Text m_HeaderText;
    Text m_TimerText;
    Text m_DistanceText;
    Text m_DescriptionText;
    Image m_CityImage;
    Image m_HeaderImage;
    SceneObject m_TimerRoot;
    SceneObject m_CityButton;
    Color m_EnableColor,
        m_DisableColor;

    protected override void Fill()
    {
        m_NameText.Value = m_Param.Name;
        m_HeaderText.Value = m_Param.IsArrival ? "到達済" : "未到達";
        m_CityImage.Color = m_HeaderImage.Color = m_Param.IsArrival ? m_EnableColor : m_DisableColor;
        m_CityButton.ActiveSelf = m_Param.IsArrival;
        m_TimerRoot.ActiveSelf = !m_Param.IsTarget;
        m_DescriptionText.Value = m_Param.IsTarget ? "目的地に設定されています" : "目的地に設定しますか？";
        m_DistanceText.Value = MapMathUtil.GetDistanceByUnit(
            (float)MapMathUtil.CalculateDistance(m_Param.PlayerLatlng, m_Param.LatLng, out _, out _)
        );
        m_TimerText.Value = ArriveTime.Text(m_Param.PlayerLatlng, m_Param.LatLng);
    }

    public void OnClickCity() => m_Param.OnShowCity();
}
