using Brevant;
using Brevant.Net;

/// <summary>The sign with the name of the place where the robot stands. It hangs there while the robot rests outdoors, unless somebody speaks or news is told in its place.</summary>
public class UIMapMunicipality : Component
{
    Text m_PrefectureName;
    Text m_CityName;
    Box m_SliderRoot;
    UIMapSlide m_Slide;

    [NonSerialized]
    MapManager? m_Map;

    bool m_CanShowState =>
        m_Map!.PlayerManager is { IsCurrentDefault: true, IsTerrainMap: true, IsStanding: true }
        && !m_Map.EpisodeManager.IsChatting
        && !m_Map.NoticeManager.IsShowing;

    public void Init(MapManager map)
    {
        m_Map = map;
        var away = new Vector3(m_SliderRoot.Size.X, 0, 0);
        m_Slide = new UIMapSlide(m_SliderRoot, m_SliderRoot.LocalPosition, m_SliderRoot.LocalPosition - away);
        m_Slide.Park();
    }

    protected override void OnFrame()
    {
        if (m_Map is null)
            return;
        var place = UserManager.I.UserDataSet?.UserLocation;
        var isShown =
            m_CanShowState && place is { PrefectureNameJapanese: not (null or "") } or { CityName: not (null or "") };
        if (isShown)
            SetNames(place!);
        if (isShown != m_Slide.IsVisible)
            m_Slide.Slide(isShown);
    }

    void SetNames(UserLocation place)
    {
        m_PrefectureName.Value = place.PrefectureNameJapanese ?? "";
        m_CityName.Value = place.CityName ?? "";
    }
}
